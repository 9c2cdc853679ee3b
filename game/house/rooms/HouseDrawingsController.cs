namespace Mollips;

/// <summary>Hangs the player's drawings into the frames of the house.</summary>
public sealed class HouseDrawingsController : Component
{
    /// <summary>Played by whoever had a drawing hung.</summary>
    public SoundItem? drawingHangSound;

    public static HouseDrawingsController? Instance { get => field == null ? null : field; private set; }

    /// <summary>Into the first frame that is free and fits.</summary>
    public void AddDrawingToRandomSlot(int drawingId, Action<bool>? OnAddDrawing) => OnAddDrawing?.Invoke(false);

    public void AddDrawingToSlot(
        int slotIndex, int drawingId, bool isUserInteracting, bool unlockSlot, bool cameraMove, Action<bool>? OnAddDrawing) =>
        OnAddDrawing?.Invoke(false);

    protected override void Wake() => Instance = this;
}
