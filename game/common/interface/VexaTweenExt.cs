namespace Mollips;

public static class VexaTweenExt
{
    /// <summary>Softly gives a text another colour.</summary>
    public static TweenHandle TweenColorText(this Text text, Colour to, float time) => Tween.Colour(text, to, time);
}
