namespace Mollips;

/// <summary>A chest to sleep on, to hide in and to hide behind.</summary>
public sealed class BenchHall : SleepItem
{
    const float TIME_HIDE_BASE = 4;

    const string Open = "Open";

    public required List<Slot> hideInsideSlots, hideBehindSlots;

    /// <summary>Moves the lid.</summary>
    public required Animator animator;

    protected override IEnumerable<Slot> AllSlots => base.AllSlots.Concat(hideInsideSlots).Concat(hideBehindSlots);

    protected override bool AttractsDragged => base.AttractsDragged && !hideInsideSlots.Exists(IsTaken);

    static float HideTime => TIME_HIDE_BASE * Chance.Range(0.8f, 1.2f);

    public void ActivateHideInside(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateHideInside));
        Use(slot, animal, onComplete, getOut => Run(HideInside(slot!, animal, getOut)));
    }

    public void ActivateHideBehind(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateHideBehind));
        Use(slot, animal, onComplete, getOut => Run(HideBehind(slot!, animal, getOut)));
    }

    /// <summary>Who comes first may have it.</summary>
    public override void DeclareIntent(GrownAnimal animal, string target) { }

    /// <summary>Only the player takes somebody off it.</summary>
    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    /// <summary>Nobody sleeps on the lid while somebody is below it, nor the other way round.</summary>
    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => target switch
    {
        nameof(ActivateSleep) when !hideInsideSlots.Exists(IsTaken) => sleepSlots,
        nameof(ActivateHideInside) when !sleepSlots.Exists(IsTaken) => hideInsideSlots,
        nameof(ActivateHideBehind) => hideBehindSlots.Where((_, i) => !IsTaken(sleepSlots[i]) && !IsTaken(hideInsideSlots[i])),
        _ => [],
    };

    /// <summary>Its lid is of wood.</summary>
    protected override bool IsSoft(Slot slot) => false;

    /// <summary>The lid has to be opened before one can get in.</summary>
    protected override void MoveIn(Slot slot, GrownAnimal animal, Action<bool> arrive)
    {
        if (!hideInsideSlots.Contains(slot))
        {
            base.MoveIn(slot, animal, arrive);
            return;
        }

        animator.Set(Open, true);
        animal.PlayAnimation("interactions/bodyBackLeftPickUp01", loop: false, AnimationTrack.TrackBody, () =>
        {
            if (slot.Holds(animal)) base.MoveIn(slot, animal, arrive);
        });
    }

    protected override void OnLeaving(Slot slot, bool success)
    {
        base.OnLeaving(slot, success);
        if (!hideInsideSlots.Contains(slot)) return;
        Show(slot.activeAnimal!, isSeen: true);
        animator.Set(Open, JumpsOut(slot, success));
    }

    protected override void End(Slot slot, bool success)
    {
        if (hideInsideSlots.Contains(slot)) animator.Set(Open, false);
        base.End(slot, success);
    }

    static bool IsTaken(Slot slot) => slot.activeAnimal is not null;

    /// <summary>Also gives it back its size.</summary>
    static void Show(GrownAnimal animal, bool isSeen)
    {
        animal.Get<DepthScaler>()?.Scale();
        animal.Show(isSeen);
    }

    /// <summary>It ducks while the lid comes down, and is gone.</summary>
    IEnumerator<Wait> HideInside(Slot slot, GrownAnimal animal, Action<bool> getOut)
    {
        const float Ducking = 0.25f, Ducked = 0.35f;
        animator.Set(Open, false);
        animal.PlayAnimation("idle/bodyFrontIdle01", loop: true, AnimationTrack.TrackBody);
        float start = Time.Now, end = start + HideTime;
        while (Time.Now < end && slot.Holds(animal))
        {
            float share = MathF.Min((Time.Now - start) / Ducking, 1);
            Show(animal, isSeen: share < 1);
            animal.Transform.LocalScale *= new Vector3(1, float.Lerp(1, Ducked, share), 1);
            yield return Wait.NextFrame;
        }

        if (slot.Holds(animal)) getOut(true);
    }

    /// <summary>Its ears are seen all the same.</summary>
    IEnumerator<Wait> HideBehind(Slot slot, GrownAnimal animal, Action<bool> getOut)
    {
        animal.PlayAnimation("idle/bodyFrontIdle01", loop: true, AnimationTrack.TrackBody);
        float end = Time.Now + HideTime;
        while (Time.Now < end && slot.Holds(animal)) yield return Wait.NextFrame;
        if (slot.Holds(animal)) getOut(true);
    }
}
