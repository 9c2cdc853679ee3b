namespace Mollips;

/// <summary>Puts a machine into the house as one figure, with room inside for its runner and for what it holds.</summary>
public static class MachineFigure
{
    /// <summary>The place of whoever runs in a figure's wheel.</summary>
    public static MPMSlot MakeWheelPlace() => new()
    {
        bone = "runner",
        positionOffset = new Vector3(0, 0, DrawnPiece.Inside),
        jumpIn = true,
        dropIn = true,
        endSpeechBubble = true,
    };

    /// <param name="drawing">Also the name of the skeleton.</param>
    /// <param name="nearSide">The first slot that lies before whoever is inside.</param>
    public static SkeletonRenderer OnFloor(string drawing, string nearSide, float x, float z)
    {
        SceneObject machine = new(drawing);
        machine.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);
        SkeletonRenderer figure = machine.Add(new SkeletonRenderer(drawing, "default"));
        SceneObject front = new("near side", machine);
        front.Transform.LocalPosition = new Vector3(0, 0, 2 * DrawnPiece.Inside);
        front.Add(new SkeletonFront(figure, nearSide));
        DrawnPiece.Block(machine, Resources.Sprite($"house/furniture/{drawing}/shadow"));
        return figure;
    }
}
