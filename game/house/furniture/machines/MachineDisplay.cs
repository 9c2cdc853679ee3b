using System.Globalization;

namespace Mollips;

/// <summary>The figures on a machine's countdown display; they go up and down with it.</summary>
public sealed class MachineDisplay : Component
{
    static readonly Colour glow = new(1, 0.94f, 0.66f), dark = new(0.5f, 0.5f, 0.5f);

    static readonly Vector3 folded = new(1, 0, 1);

    readonly TextRenderer minutes, colon, seconds;
    readonly Transform text;
    bool isShown;

    MachineDisplay(SceneObject text)
    {
        const float Apart = 0.06f;
        this.text = text.Transform;
        minutes = Write(-Apart, 1);
        seconds = Write(Apart, 0);
        colon = Write(0, 0.5f);
        colon.Value = ":";

        TextRenderer Write(float x, float alignment)
        {
            SceneObject part = new("figures", text);
            part.Transform.LocalPosition = new Vector3(x, 0, 0);
            return part.Add(new TextRenderer { Size = 30, Alignment = new Vector2(alignment, 0.5f) });
        }
    }

    /// <param name="drawing">Has the mark "time" in the middle of the display.</param>
    public static MachineDisplay Add(SkeletonRenderer machine, string drawing)
    {
        const string Bone = "display";
        const float BeforeMachine = DrawnPiece.Inside / 2;
        SceneObject holder = new("display", machine.Owner), text = new("time", holder, active: false);
        holder.Transform.LocalPosition = new Vector3(0, 0, BeforeMachine);
        holder.Add(new BoneFollower { Skeleton = machine, Bone = Bone, FollowsZ = false, FollowsScale = true });
        Vector3 hinge = machine.BonePosition(Bone) - machine.Transform.Position;
        text.Transform.LocalPosition = ((Resources.Drawing(drawing)?.Mark("time") ?? default) - hinge.XY()).At(0);
        return holder.Add(new MachineDisplay(text));
    }

    /// <summary>The figures stand up when the display has come out.</summary>
    /// <param name="isOver">Nothing is counted any more: they no longer glow.</param>
    public void Show(long time, bool isOver = false)
    {
        minutes.Colour = colon.Colour = seconds.Colour = isOver ? dark : glow;
        minutes.Value = (time / 60).ToString("D2", CultureInfo.InvariantCulture);
        seconds.Value = (time % 60).ToString("D2", CultureInfo.InvariantCulture);
        if (isShown) return;
        isShown = true;
        text.Owner.SetActive(true);
        text.LocalScale = folded;
        Tween.Scale(text, Vector3.One, 0.35f).Ease(Ease.ExponentialIn);
    }

    public void Hide()
    {
        isShown = false;
        Tween.Scale(text, folded, 0.1f).Then(() => text.Owner.SetActive(isShown));
    }
}
