namespace Mollips;

/// <summary>What a drawing was made for: it only hangs where such a thing belongs. The numbers are saved.</summary>
public enum TemplateType
{
    Picture = 0,
    Book = 1,
    Canvas = 2,
}
