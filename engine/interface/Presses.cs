namespace Engine;

/// <summary>
/// Tells the frontmost thing in the world that a finger or the mouse went down on it, with no element of the interface between.
/// </summary>
static class Presses
{
    static readonly List<Graphic> elements = [];

    public static void Tell()
    {
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) Tell(touch.Position);
        }

        if (Input.IsPressed(MouseButton.Left)) Tell(Input.MousePosition);
    }

    static void Tell(Vector2 position)
    {
        RayCaster.FindHits(position, elements);
        if (elements.Count > 0 || Find(position) is not { } pressed) return;
        for (int i = 0; i < pressed.Components.Count; i++)
        {
            Component component = pressed.Components[i];
            if (!component.IsActiveAndEnabled) continue;
            try { component.OnPressed(); }
            catch (Exception e) { Log.Exception(e, component, nameof(Component.OnPressed)); }
        }
    }

    static SceneObject? Find(Vector2 position)
    {
        if (Camera.Main is not { } camera) return null;
        Vector3 from = camera.FromScreen(position.At(0));
        Collider2D? flat = Query2D.Point(from.XY(), Layers.DefaultMask);
        if (!Query.Ray(from, Vector3.UnitZ, camera.Far, Layers.DefaultMask, triggers: true, out Hit hit)) return flat?.Owner;
        return flat is not null && flat.WorldBounds.Min.Z < hit.Point.Z ? flat.Owner : hit.Collider.Owner;
    }
}
