namespace Engine;

/// <summary>
/// Tells the frontmost thing in the world that a finger or the mouse went down on it, and that it was let go there, with no element of the
/// interface between.
/// </summary>
static class Presses
{
    const int Mouse = -1;

    static readonly List<Graphic> elements = [];

    /// <summary>What each finger went down on.</summary>
    static readonly Dictionary<int, SceneObject?> pressed = [];

    public static void Tell()
    {
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) Press(touch.FingerId, touch.Position);
            else if (touch.Phase == TouchPhase.Ended) Release(touch.FingerId, touch.Position);
        }

        if (Input.IsPressed(MouseButton.Left)) Press(Mouse, Input.MousePosition);
        else if (Input.IsReleased(MouseButton.Left) && !Input.IsMouseLost) Release(Mouse, Input.MousePosition);
    }

    static void Press(int finger, Vector2 position)
    {
        SceneObject? thing = pressed[finger] = Find(position);
        if (thing != null) Tell(thing, static component => component.OnPressed(), nameof(Component.OnPressed));
    }

    static void Release(int finger, Vector2 position)
    {
        if (!pressed.Remove(finger, out SceneObject? thing) || thing == null || Find(position) != thing) return;
        Tell(thing, static component => component.OnTapped(), nameof(Component.OnTapped));
    }

    static void Tell(SceneObject thing, Action<Component> call, string name)
    {
        for (int i = 0; i < thing.Components.Count; i++)
        {
            Component component = thing.Components[i];
            if (!component.IsActiveAndEnabled) continue;
            try { call(component); }
            catch (Exception e) { Log.Exception(e, component, name); }
        }
    }

    static SceneObject? Find(Vector2 position)
    {
        RayCaster.FindHits(position, elements);
        if (elements.Count > 0 || Camera.Main is not { } camera) return null;
        Vector3 from = camera.FromScreen(position.At(0));
        Collider2D? flat = Query2D.Point(from.XY(), Layers.DefaultMask);
        if (!Query.Ray(from, Vector3.UnitZ, camera.Far, Layers.DefaultMask, triggers: true, out Hit hit)) return flat?.Owner;
        return flat is not null && flat.WorldBounds.Min.Z < hit.Point.Z ? flat.Owner : hit.Collider.Owner;
    }
}
