namespace Mollips;

/// <summary>The figures on a machine's countdown display; they go up and down with it.</summary>
public static class MachineDisplay
{
    static readonly Colour glow = new(1, 0.94f, 0.66f);

    /// <param name="drawing">Has the mark "time" in the middle of the display.</param>
    public static (Transform Text, TextRenderer Minutes, TextRenderer Seconds) Add(SkeletonRenderer machine, string drawing)
    {
        const string Bone = "display";
        const float Apart = 0.06f, BeforeMachine = MachineFigure.Inside / 2;
        SceneObject holder = new("display", machine.Owner), text = new("time", holder, active: false);
        holder.Transform.LocalPosition = new Vector3(0, 0, BeforeMachine);
        holder.Add(new BoneFollower { Skeleton = machine, Bone = Bone, FollowsZ = false, FollowsScale = true });
        Vector3 hinge = machine.BonePosition(Bone) - machine.Transform.Position;
        text.Transform.LocalPosition = ((Resources.Drawing(drawing)?.Mark("time") ?? default) - hinge.XY()).At(0);
        Write(0, 0.5f).Value = ":";
        return (text.Transform, Write(-Apart, 1), Write(Apart, 0));

        TextRenderer Write(float x, float alignment)
        {
            SceneObject part = new("figures", text);
            part.Transform.LocalPosition = new Vector3(x, 0, 0);
            return part.Add(new TextRenderer { Size = 30, Colour = glow, Alignment = new Vector2(alignment, 0.5f) });
        }
    }
}
