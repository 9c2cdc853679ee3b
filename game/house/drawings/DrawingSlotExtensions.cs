namespace Mollips;

public static class DrawingSlotExtensions
{
    public static void SaveSlot(this DrawingSlot slot) => HouseDrawingsController.Instance?.SaveDrawingSlot(slot);
}
