namespace Mollips.HatDecoration;

/// <summary>The hats to choose from on their shelves: four on each of three, or in high windows three on each of four, and larger.</summary>
public sealed class HatRack : Component
{
    const float HighSize = 1.45f;

    public required Transform rack;

    /// <summary>What shows of them: it is as large as its holder, which clips it.</summary>
    public required RectTransform room;
    public required SceneObject wide, high;
    public required GridLayout hats;

    Vector2 fitted;

    protected override void Wake() => LateUpdate();

    protected override void LateUpdate()
    {
        Vector2 window = ((RectTransform)Transform.Parent!).Size;
        if (window == fitted) return;
        fitted = window;
        bool isHigh = ViewShape.IsHigh(window);
        wide.SetActive(!isHigh);
        high.SetActive(isHigh);
        hats.Columns = isHigh ? 3 : 4;
        hats.Owner.RectTransform.Size = hats.CellSize * (isHigh ? new Vector2(3, 4) : new Vector2(4, 3));
        rack.LocalPosition = isHigh ? new Vector3(0, -150, 0) : new Vector3(0, -88, 0);
        rack.LocalScale = new Vector3(isHigh ? HighSize : 1);
        Owner.RectTransform.Size = room.Size = isHigh ? window : new Vector2(1600, 900);
    }
}
