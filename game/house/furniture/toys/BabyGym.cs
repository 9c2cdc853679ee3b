namespace Mollips;

/// <summary>A mat with hanging toys for a kid. An adult may come and play along; then both stop together.</summary>
public sealed class BabyGym : MultiSlotItem, IClickable
{
    /// <summary>Seconds of a game with the toys, and how many a kid plays at least.</summary>
    const float GameTime = 3.5f;

    const int LeastGames = 6;

    const float MatSize = 2.6f;

    /// <summary>What the toys do, and the kid with them.</summary>
    static readonly (string Toys, string Body)[] games =
    [
        ("babyPlay01", "interactions/bodyFrontBabyPlay01"), ("babyPlay02", "interactions/bodyFrontBabyPlay02"),
        ("babyPlay03", "interactions/bodyFrontBabyPlay03"), ("babyPlay04", "interactions/bodyFrontBabyPlay04"),
    ];

    /// <summary>Side by side: the adult at a place plays with the kid at the place of the same number.</summary>
    public required List<Slot> adultSlots, kidSlots;

    /// <summary>Over the mat: others walk round it while somebody plays.</summary>
    public required WalkObstacle interactionZoneObstacle;

    public SoundItem? adultPlay01, playerTap, sunSFX, rocketSFX, planetSFX;

    /// <summary>What is heard during each game.</summary>
    public required SoundItem[] babyPlay;

    SoundObject? gymPlaySO, playerTapSO;

    protected override IEnumerable<Slot> AllSlots => adultSlots.Concat(kidSlots);

    protected override bool AttractsDragged => HouseController.Instance is { } house
        && ((house.isKidBeingDragged && kidSlots.Exists(static slot => slot.activeAnimal is null))
            || (house.isAdultBeingDragged && IsKidInterracting));

    protected override bool IsAtWork => IsKidInterracting;

    bool IsKidInterracting => kidSlots.Exists(static slot => slot.activeAnimal is not null);

    AnimationState Figure => skeletonAnimation!.Skeleton.State;

    public void ActivateKidInteraction(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateKidInteraction));
        Use(slot, animal, onComplete, stop => Run(PlayAsKid(slot!, animal, stop)));
    }

    public void ActivateAdultInteraction(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateAdultInteraction));
        Use(slot, animal, onComplete, stop =>
        {
            // The kid may have gone meanwhile. Else its end is the end for both.
            if (PartnerOf(slot!) is not { leave: not null })
            {
                stop(false);
                return;
            }

            animal.PlayAnimation("interactions/bodyLeftAdultPlay01", loop: true, AnimationTrack.TrackBody);
            Play("adultPlay01", adultPlay01);
        });
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal switch
    {
        Kid when target == nameof(ActivateKidInteraction) => kidSlots,
        Adult when target == nameof(ActivateAdultInteraction) => adultSlots.Where(slot => PartnerOf(slot).activeAnimal is not null),
        _ => [],
    };

    protected override void Start() => Figure.EventReached += (_, e) => SoundManager.Play(Transform, e.Text switch
    {
        "sun" => sunSFX,
        "rocket" => rocketSFX,
        "planet" => planetSFX,
        _ => null,
    });

    protected override void Update()
    {
        base.Update();
        foreach (Slot slot in kidSlots)
        {
            // Something else has taken the kid without a word.
            if (slot.activeAnimal is { } kid && kid.interactingItem != this) slot.leave?.Invoke(false);
        }
    }

    protected override void MarkPlaces()
    {
        HouseController house = HouseController.Instance!;
        foreach (Slot slot in AllSlots.Where(static slot => slot.activeAnimal is null))
        {
            bool isForKid = kidSlots.Contains(slot);
            if (isForKid ? house.isKidBeingDragged : house.isAdultBeingDragged && PartnerOf(slot).activeAnimal is not null) Mark(slot);
        }
    }

    /// <summary>One walks onto the mat, and is put down there from a hand.</summary>
    protected override void MoveIn(Slot slot, GrownAnimal animal, Action<bool> arrive)
    {
        Vector3 place = PlaceOf(slot);
        place.Y = Floor.HeightAt(place.Z);
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging) animal.DropInto(place, arrive, DropSpeed);
        else animal.WalkTo(place, arrive);
    }

    protected override void OnLeaving(Slot slot, bool success)
    {
        if (!kidSlots.Contains(slot)) return;
        Slot partner = PartnerOf(slot);
        GrownAnimal? adult = partner.activeAnimal;
        partner.leave?.Invoke(success);

        // It may still have been on its way.
        if (adult is { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Moving }) adult.GetInterrupted(instant: false, null);
        Figure.Set(0, "idle01", loop: false);
        if (gymPlaySO != null) gymPlaySO.Stop();
        interactionZoneObstacle.Enabled = false;
    }

    protected override bool CountsWhenInterrupted(Slot slot) => kidSlots.Contains(slot);

    protected override void OnTap()
    {
        Figure.Set(0, "player tap", loop: false);
        if (playerTapSO != null) playerTapSO.Stop();
        playerTapSO = SoundManager.Play(Transform, playerTap);
    }

    Slot PartnerOf(Slot slot) => kidSlots.IndexOf(slot) is var index && index >= 0 ? adultSlots[index] : kidSlots[adultSlots.IndexOf(slot)];

    IEnumerator<Wait> PlayAsKid(Slot slot, GrownAnimal kid, Action<bool> stop)
    {
        kid.Transform.Position = kid.Transform.Position with { X = PlaceOf(slot).X };
        bool isTogether = false;
        for (int game = 0; !isTogether && (game < LeastGames || Chance.Range(0, 2) == 1); game++)
        {
            interactionZoneObstacle.Enabled |= !HouseController.Instance!.IsAnybodyNear(kid, MatSize);
            isTogether = PartnerOf(slot).activeAnimal is { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Animating };
            if (isTogether)
            {
                kid.PlayAnimation("interactions/bodyFrontAdultPlay01", loop: true, AnimationTrack.TrackBody);
            }
            else
            {
                int which = Chance.Range(0, games.Length);
                Play(games[which].Toys, babyPlay[which]);
                kid.PlayAnimation(games[which].Body, loop: true, AnimationTrack.TrackBody);
            }

            yield return Wait.Seconds(GameTime);

            // It has gone, and may even be back already.
            if (slot.leave != stop) yield break;
        }

        stop(true);
    }

    void Play(string animation, SoundItem? sound)
    {
        Figure.Set(0, animation, loop: true);
        if (gymPlaySO != null) gymPlaySO.Stop();
        gymPlaySO = SoundManager.Play(Transform, sound, loop: true);
    }
}
