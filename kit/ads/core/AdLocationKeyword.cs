namespace Quillotar;

/// <summary>A place in the game where ads may show. Two with the same text are the same place.</summary>
public sealed record AdLocationKeyword(string keyword)
{
    public string getKeyword() => keyword;
}
