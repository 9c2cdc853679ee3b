namespace Bake.Sound;

/// <summary>A word, note or field of a recipe that the synthesiser cannot play.</summary>
public sealed class RecipeError(int line, string text) : FormatException(text)
{
    public int Line => line;
}
