namespace Mollips.DecorateMode;

/// <summary>A wall or a floor: the player picks it by one of its buttons, as long as its room is open.</summary>
public abstract class MainDecoratable<TOption> : Decoratable<TOption> where TOption : DecorationParameterSO
{
    /// <summary>The share of its width that has to lie in the light.</summary>
    const float MIN_ACTIVE_AREA_OVERLAP = 0.1f;

    /// <summary>None in a showroom.</summary>
    public RoomData? roomData;

    /// <summary>How it looks until the player chooses something.</summary>
    public required TOption firstLook;
    public required CustomMeshFilter customMeshFilter;

    /// <summary>Where its buttons may stand; those in the dusk are left out.</summary>
    public Vector2[] buttonLocalPositions = [];

    readonly List<DecoratableButton> buttons = [];

    bool IsInActiveRoom => roomData is { isActive: true } && HouseController.Instance is { } house
        && house.activeAreaConfinerController.CheckAreaWithinConfiner(mainRenderer.WorldBounds) > MIN_ACTIVE_AREA_OVERLAP;

    public override bool ApplyNewDecoration(DecorationParameterSO parameters, Vector2 startPos, float time) =>
        IsInActiveRoom && base.ApplyNewDecoration(parameters, startPos, time);

    public override void ApplyOverlayColor(Colour color)
    {
        if (IsInActiveRoom) base.ApplyOverlayColor(color);
    }

    public override void EnableButtons(bool enable)
    {
        foreach (DecoratableButton button in buttons) button.Owner.SetActive(false);
        if (!enable || !IsInActiveRoom || DecorationController.Instance is not { } controller) return;
        int shown = 0;
        foreach (Vector2 place in buttonLocalPositions)
        {
            Vector3 at = Transform.ToWorld(place.At(0));
            if (!HouseController.Instance!.activeAreaConfinerController.CheckPointWithinConfiner(at.XY())) continue;
            if (shown == buttons.Count) buttons.Add(controller.decoratableButtonPrefab.Copy(Owner).Get<DecoratableButton>()!);
            DecoratableButton button = buttons[shown++];
            button.StandAt(at);
            button.Transform.Rotation = Quaternion.Identity;
            button.Owner.SetActive(true);
            button.RegisterDecoratable(this);
        }
    }

    protected override void Wake()
    {
        DecorationController.Instance?.RegisterDecoratable(this);
        Finish(firstLook);
    }

    protected override void Start() => AdjustToResolution();
}
