namespace Bake;

/// <summary>
/// One way from text files to what the game loads. It reads the files that its <see cref="Inputs"/> names and writes into the
/// folder <c>artifacts/baked/NAME/</c>, which is its own. It runs again when one of its inputs, its own code,
/// <c>tools/bake/NAME/</c>, or its format has changed, and then writes everything anew. Faults in the assets are thrown as
/// <see cref="BakeError"/>, several at once in an <see cref="AggregateException"/>.
/// </summary>
public abstract class Step
{
    public abstract string Name { get; }

    /// <summary>Files and folders below <c>assets/</c>.</summary>
    public abstract string[] Inputs { get; }

    /// <summary>The engine's source file that writes and reads the output, from the repository's root on.</summary>
    public virtual string? Format => null;

    /// <param name="assets">The folder <c>assets/</c>.</param>
    /// <param name="output">An empty folder, which takes the place of the old one when all went well.</param>
    public abstract void Run(string assets, string output);
}
