namespace Engine;

/// <summary>Lets pointers reach the elements of its canvas. Without one, or while it is disabled, they are dead.</summary>
public sealed class RayCaster : Component
{
    static readonly List<RayCaster> all = [];
    Canvas? canvas;

    Canvas Canvas => canvas ??= Get<Canvas>() ?? throw new InvalidOperationException($"{this} stands beside no canvas.");

    /// <summary>Every element under a screen point that takes pointers, the topmost first.</summary>
    public static void FindHits(Vector2 screenPoint, List<Graphic> into)
    {
        into.Clear();
        foreach (RayCaster caster in all) caster.Collect(caster.Transform, caster.Canvas.FromScreen(screenPoint), into);
        into.Reverse();
    }

    protected internal override void OnEnabled()
    {
        // Kept back to front, as the canvases are drawn.
        int at = all.Count;
        while (at > 0 && Order(all[at - 1].Canvas) > Order(Canvas)) at--;
        all.Insert(at, this);
    }

    protected internal override void OnDisabled() => all.Remove(this);

    static long Order(Canvas canvas) => ((long)(canvas.Overlay + canvas.SortingLayer) << 32) + canvas.SortingOrder;

    void Collect(Transform at, Vector3 point, List<Graphic> into)
    {
        if (!at.Owner.IsActiveInHierarchy) return;
        if (at is RectTransform rect)
        {
            // What is shrunk to nothing cannot be hit.
            ref readonly Matrix4x4 m = ref rect.LocalToWorld;
            if ((m.M11 * m.M22) - (m.M12 * m.M21) == 0) return;
            bool isHit = rect.Rect.Contains(rect.ToLocal(point).XY());
            for (int i = 0; isHit && i < rect.Graphics?.Count; i++)
            {
                if (rect.Graphics[i] is { TakesPointer: true, IsActiveAndEnabled: true } graphic) into.Add(graphic);
            }

            if (rect.ClipsContent && !isHit) return;
        }

        for (int i = 0; i < at.ChildCount; i++) Collect(at[i], point, into);
    }
}
