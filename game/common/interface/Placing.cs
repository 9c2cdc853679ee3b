namespace Mollips;

/// <summary>Says where an element stands in the line that makes it.</summary>
public static class Placing
{
    /// <param name="corner">Where in the parent x and y begin: (0, 1) is the upper left; its middle unless said.</param>
    public static SceneObject At(this SceneObject element, float x, float y, float scale = 1, Vector2? corner = null)
    {
        RectTransform place = element.RectTransform;
        if (corner is { } from) place.Anchor = from;
        place.AnchoredPosition = new Vector2(x, y);
        if (scale != 1) place.LocalScale = new Vector3(scale);
        return element;
    }

    /// <inheritdoc cref="At(SceneObject, float, float, float, Vector2?)"/>
    public static T At<T>(this T element, float x, float y, float scale = 1, Vector2? corner = null) where T : Component
    {
        element.Owner.At(x, y, scale, corner);
        return element;
    }
}
