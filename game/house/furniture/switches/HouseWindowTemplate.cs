namespace Mollips;

/// <summary>A window that adults open and close from the floor on either side of it.</summary>
public static class HouseWindowTemplate
{
    /// <param name="place">The middle of its sill.</param>
    public static HouseWindow Build(Vector3 place)
    {
        SceneObject window = new("house-window");
        window.Transform.Position = place;
        DrawnPiece.MakeUsable(window, new Vector3(2.7f, 2.6f, 0.5f));
        window.Add(new SkeletonRenderer("house-window", "default"));
        HouseWindow item = window.Add(new HouseWindow
        {
            savedataSuffix = "Living_Room_Window",
            openSound = Sounds.Effect("curtain_open"),
            closeSound = Sounds.Effect("curtain_close"),
        });
        SwitchTemplate.AddUse(item, beside: new Vector3(1.8f, 0, -1));
        return item;
    }
}
