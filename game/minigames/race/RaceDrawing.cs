namespace Mollips.PetsRacing;

/// <summary>Puts drawings into the race, and keeps the order in which they lie over each other.</summary>
static class RaceDrawing
{
    /// <summary>Behind the platforms, which have -1 to -3: the lowest lane in front. Everything on land has 0.</summary>
    public const int Water = -20, Shores = -19, Bridge = -10, OnWater = -9;

    /// <summary>How far each part stands before the one behind it.</summary>
    const float PartStep = 0.001f;

    /// <summary>Parts of a drawing, back to front; all that it shows unless they are named.</summary>
    public static void Draw(SceneObject on, string drawing, int order, params ReadOnlySpan<string> parts)
    {
        if (Resources.Drawing("race/" + drawing) is not { } all) return;
        foreach (Sprite sprite in all.Shown)
        {
            if (parts.IsEmpty || parts.Contains(sprite.Name)) Add(on, sprite, order);
        }
    }

    /// <summary>One more picture in front of those that are there.</summary>
    public static SpriteRenderer Add(SceneObject on, Sprite? sprite, int order = 0, Vector2 at = default)
    {
        SceneObject part = new(sprite?.Name ?? "missing", on);
        part.Transform.LocalPosition = at.At(on.Transform.ChildCount * -PartStep);
        return part.Add(new SpriteRenderer { Sprite = sprite, SortingOrder = order });
    }

    public static Transform Mark(SceneObject on, Artwork? drawing, string name)
    {
        SceneObject mark = new(name, on);
        mark.Transform.LocalPosition = (drawing?.Mark(name) ?? default).At(0);
        return mark.Transform;
    }

    public static void SetOrder(SceneObject thing, int order)
    {
        foreach (Renderer part in thing.GetAllInChildren<Renderer>(includeInactive: true)) part.SortingOrder = order;
    }
}
