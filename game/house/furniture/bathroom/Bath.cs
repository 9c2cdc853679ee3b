namespace Mollips;

/// <summary>
/// An adult whom the player drops into it stays as long as it is scrubbed or showered, and a little longer. A tap runs the shower.
/// </summary>
public sealed class Bath : MultiSlotItem, IClickable
{
    const float BATH_WAIT_TIME = 5, SHOWER_TIME = 4, ShakeTime = 3;

    /// <summary>What whoever bathes does, and the faces it makes, left alone, under the sponge and under the shower.</summary>
    static readonly string[] idleBodies = ["idle/bodyFrontIdle01", "idle/bodyFrontIdle02"],
        idleFaces = ["emotions/facePositive01", "emotions/facePositive02"],
        scrubbedBodies = ["idle/bodyRightIdle01", "idle/bodyRightIdle02"],
        scrubbedFaces = ["emotions/facePositive01", "emotions/facePositive02", "emotions/facePositive03", "emotions/faceSing01"],
        showeredBodies = ["idle/bodyRightIdle05"],
        showeredFaces = ["emotions/facePositive03"];

    public required Slot bathSlot;
    public required BathSponge sponge;
    public required BathroomDuck duck;

    /// <summary>Its time is how much foam is on a creature.</summary>
    public required SkeletonAnimation? foamAnimationRef;

    /// <summary>Where the sponge reaches whoever bathes.</summary>
    public required Collider2D spongeInteractionCollider;

    public required Effect particleSystem;

    /// <summary>Foam for a second of scrubbing, and what a second of water or shaking takes off.</summary>
    public float foamingSpeedIn, foamingSpeedOut;

    public SoundItem? showerSFX, spongeSFX, landingSFX;

    SoundObject? showerSO, spongeSO;
    float showerTimer;
    BathState state;

    /// <summary>What whoever bathes is doing.</summary>
    public enum BathState
    {
        INACTIVE = 0,
        IDLE = 1,
        SPONGE_ANIMAL = 2,
        SPONGE_NOTHING = 3,
        SHOWER_ONLY = 4,
    }

    /// <summary>The player holds the sponge.</summary>
    public bool spongePickedUp { get; set; }

    public bool IsItemInUse => bathSlot.activeAnimal is not null;

    public bool showerActive { get; private set; }

    protected override IEnumerable<Slot> AllSlots => [bathSlot];

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true } && !IsItemInUse;

    protected override float WayOut => 2;

    public void ActivateBath(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        bool isDropped = animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging;
        Slot? slot = FindFree(animal, nameof(ActivateBath));
        if (slot is not null && !isDropped)
        {
            Log.Error("Bath - non drop-in interaction not defined/implemented");
            onComplete?.Invoke(animal, false);
            return;
        }

        Use(slot, animal, onComplete, stop => Run(Soak(animal, stop)));
    }

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal is Adult ? [bathSlot] : [];

    protected override void Wake()
    {
        base.Wake();
        sponge.SetBathReference(this);
        duck.SetBathReference(this);
    }

    protected override void MarkPlaces() => Mark(bathSlot);

    protected override void OnTap()
    {
        showerActive = true;
        showerTimer = SHOWER_TIME;
        if (particleSystem.IsPlaying) return;
        particleSystem.Play();
        showerSO = SoundManager.Play(Transform, showerSFX, loop: true);
    }

    protected override void Update()
    {
        base.Update();
        if (!showerActive) return;
        showerTimer -= Time.Delta;
        if (showerTimer >= 0) return;
        showerActive = false;
        particleSystem.Stop();
        if (showerSO != null) showerSO.Stop();
    }

    protected override void OnLanding(Slot slot) => SoundManager.Play(Transform, landingSFX);

    protected override void OnLeaving(Slot slot, bool success)
    {
        state = BathState.INACTIVE;
        Scrub(false);
        EnableSponge(false);
        slot.activeAnimal?.PlayAnimation("emotions/faceEmpty01", loop: false, AnimationTrack.TrackFace);
    }

    /// <summary>Whoever comes out with foam shakes it off first.</summary>
    protected override void End(Slot slot, bool success)
    {
        if (!success || slot.activeAnimal is not { } animal || animal.foamController.GetFoamTime() <= 0)
        {
            slot.End(success);
            return;
        }

        slot.leave = isDry =>
        {
            slot.leave = null;
            slot.End(isDry);
        };
        Run(ShakeFoamOff(slot, animal));
    }

    void EnableSponge(bool enable) => sponge.Enable(enable);

    IEnumerator<Wait> ShakeFoamOff(Slot slot, GrownAnimal animal)
    {
        // It crouches first, each time.
        const float Crouch = 0.3f, Round = 1.5f;
        animal.PlayAnimation("reactions/bodyFrontWin05", loop: true, AnimationTrack.TrackBody);
        animal.PlayAnimation("emotions/faceEmpty01", loop: true, AnimationTrack.TrackFace);
        for (float time = 0, shake = Crouch; time < ShakeTime; time += Time.Delta)
        {
            if (time >= shake && animal.foamController.GetFoamTime() > 0)
            {
                shake += Round;
                Effects.Suds.Copy(animal.Transform.ToWorld(new Vector3(0, CreatureParts.Height / 2, -0.1f))).Destroy(after: 2);
            }

            Foam(animal, -foamingSpeedOut);
            yield return Wait.NextFrame;
            if (!slot.Holds(animal)) yield break;
        }

        slot.leave?.Invoke(true);
    }

    IEnumerator<Wait> Soak(GrownAnimal animal, Action<bool> stop)
    {
        EnableSponge(true);
        animal.ActivateFoamSkin();
        animal.foamController.SetFoamAnimation(foamAnimationRef);
        for (float left = BATH_WAIT_TIME; left > 0; left -= state == BathState.IDLE ? Time.Delta : 0)
        {
            BathState now = FindState();
            if (now != BathState.IDLE) left = BATH_WAIT_TIME;
            if (now == BathState.SPONGE_ANIMAL) Foam(animal, foamingSpeedIn);
            else if (now == BathState.SHOWER_ONLY) Foam(animal, -foamingSpeedOut);
            Scrub(now == BathState.SPONGE_ANIMAL);
            if (now != state)
            {
                bool isNews = state == BathState.INACTIVE || now is BathState.SPONGE_ANIMAL or BathState.SHOWER_ONLY;
                state = now;
                if (isNews) Idle(animal);
            }

            yield return Wait.NextFrame;
            if (!bathSlot.Holds(animal)) yield break;
        }

        stop(true);
    }

    BathState FindState()
    {
        if (!spongePickedUp) return showerActive ? BathState.SHOWER_ONLY : BathState.IDLE;
        Bounds area = spongeInteractionCollider.WorldBounds;
        Vector3 place = sponge.Transform.Position;
        bool isOnAnimal = place.X >= area.Min.X && place.X <= area.Max.X && place.Y >= area.Min.Y && place.Y <= area.Max.Y;
        return isOnAnimal ? BathState.SPONGE_ANIMAL : BathState.SPONGE_NOTHING;
    }

    /// <summary>One small thing after the other, as it suits what is done to it.</summary>
    void Idle(GrownAnimal animal)
    {
        if (!bathSlot.Holds(animal)) return;
        (string[] bodies, string[] faces) = state switch
        {
            BathState.SPONGE_ANIMAL => (scrubbedBodies, scrubbedFaces),
            BathState.SHOWER_ONLY => (showeredBodies, showeredFaces),
            _ => (idleBodies, idleFaces),
        };
        animal.PlayAnimation(Chance.Pick(bodies), loop: false, AnimationTrack.TrackBody, () => Idle(animal));
        animal.PlayAnimation(Chance.Pick(faces), loop: true, AnimationTrack.TrackFace);
    }

    /// <summary>More than all over is not possible.</summary>
    void Foam(GrownAnimal animal, float perSecond)
    {
        float amount = animal.foamController.GetFoamTime() + (perSecond * Time.Delta);
        animal.foamController.SetFoamTime(Math.Clamp(amount, 0, foamAnimationRef?.Duration ?? 1));
    }

    void Scrub(bool on)
    {
        if (on && spongeSO == null) spongeSO = SoundManager.Play(Transform, spongeSFX, loop: true);
        if (on || spongeSO == null) return;
        spongeSO.Stop();
        spongeSO = null;
    }
}
