namespace Engine;

/// <summary>Something that a script can say, and the node that does it.</summary>
/// <param name="Key">"throw", or "camera zoom" for what nobody in the play does.</param>
public sealed record ScriptWord(string Key, string Node, ScriptWord.Detail[] Details)
{
    /// <summary>Whoever stands before the word.</summary>
    public const string Who = "who";

    /// <summary>What follows the word at once.</summary>
    const string First = "-";

    public bool HasWho => Array.Exists(Details, static detail => detail.Word == Who);

    public Detail? FirstDetail => Find(First);

    public Detail? Find(string word) => Array.Find(Details, detail => detail.Word == word);

    /// <summary>One value that the node takes or gives.</summary>
    /// <param name="Word">Stands before the value.</param>
    /// <param name="Kind">What is written there, such as "place" or "sound". A "result" is remembered under the name of who.</param>
    public sealed record Detail(string Word, string Kind, string Port)
    {
        /// <summary>Always this, whatever the script says.</summary>
        public string? Fixed => Word[0] == '=' ? Word[1..] : null;
    }
}
