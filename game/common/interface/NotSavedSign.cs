using Quillotar;

namespace Mollips;

/// <summary>Tells the parents when the disk keeps nothing. The child plays on: the sign takes no touches but on its cross.</summary>
public sealed class NotSavedSign : Component
{
    const float Above = 260, Place = -165, MoveTime = 0.6f;

    /// <summary>None when it is not there, or on its way out.</summary>
    SceneObject? sign;

    internal static NotSavedSign? Instance { get => field.Living(); set; }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        SavedData.Refused += Show;
    }

    protected override void OnDestroyed() => SavedData.Refused -= Show;

    /// <summary>It goes when it is no longer true, and comes back if it becomes so again.</summary>
    protected override void Update()
    {
        if (sign is null || SavedData.is_refused) return;
        Leave();
        SavedData.Refused += Show;
    }

    static TweenHandle Move(SceneObject sign, float height, Ease ease) =>
        Tween.MoveAnchored(sign.RectTransform, new Vector2(0, height), MoveTime).Ease(ease);

    void Show()
    {
        // Whoever has closed it knows: once a run is enough.
        SavedData.Refused -= Show;
        SceneObject over = new("not saved", Owner, rect: true);
        over.Add(new Canvas { Plane = CanvasPlane.Overlay });
        over.Add<RayCaster>();
        sign = Controls.Panel(over, "sign", new Vector2(900, 250), out Image ribbon).At(0, Above, corner: new Vector2(0.5f, 1));
        ribbon.Owner.SetActive(false);
        SceneObject disk = Controls.Element("disk", sign, Vector2.Zero).At(-330, -14, scale: 0.7f);
        foreach (Sprite part in Resources.Drawing("ui/not-saved")?.Shown ?? []) Image.Draw(disk, part);
        Controls.Write(sign, new Vector2(0.75f, 0), "Nothing can be saved:", 38, Controls.Ink);
        Controls.Write(sign, new Vector2(0.75f, -0.55f), "the disk is full or locked.", 38, Controls.Ink);
        Controls.CloseButton(sign, Leave);
        Move(sign, Place, Ease.BackOut);
    }

    void Leave()
    {
        if (sign is not { } leaving) return;
        sign = null;
        Move(leaving, Above, Ease.BackIn).Then(() => leaving.Transform.Parent!.Owner.Destroy());
    }
}
