namespace Mollips;

/// <summary>A step on the way of a first player into the jumper game.</summary>
public sealed class JumperDropEventSO : DataAsset
{
    public string analyticsKey = "";

    /// <summary>The steps that may come right before; none for the first.</summary>
    public List<JumperDropEventSO> parentEvents = [];

    /// <summary>Marks the branch that was taken, in the names of all later steps.</summary>
    public string addsSuffix = "";
}
