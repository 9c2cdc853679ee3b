namespace Quillotar;

/// <summary>One key and its value in the saved-data file.</summary>
public sealed class SavedDataParserPair
{
    public string k = "";
    public string v = "";
}
