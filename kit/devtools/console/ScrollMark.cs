namespace Quillotar.Utils.Debug.Console;

/// <summary>Shows beside a list which part of it is seen.</summary>
sealed class ScrollMark : Component
{
    public required ScrollView View { get; init; }

    public required RectTransform Thumb { get; init; }

    protected override void LateUpdate()
    {
        float room = Owner.RectTransform.Size.Y, all = View.Content.Size.Y;
        bool isNeeded = all > room + 1;
        if (Thumb.Owner.IsActive != isNeeded) Thumb.Owner.SetActive(isNeeded);
        if (!isNeeded) return;
        float height = MathF.Max(24, room * room / all);
        Thumb.Anchor = Thumb.Pivot = Vector2.UnitX;
        Thumb.OwnSize = new Vector2(6, height);
        Thumb.AnchoredPosition = new Vector2(0, (room - height) * Math.Clamp(View.NormalizedPosition.Y, 0, 1));
    }
}
