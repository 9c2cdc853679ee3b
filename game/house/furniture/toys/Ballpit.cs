namespace Mollips;

/// <summary>A basin full of balls, in which an adult bounces until they fly.</summary>
public sealed class Ballpit : MultiSlotItem
{
    /// <summary>Balls of a row, and from one to the next.</summary>
    const int RowLength = 7;

    const float BallStep = 0.425f;

    /// <summary>From the pit to its lowest balls, and to where strays are put back.</summary>
    static readonly Vector3 firstBall = new(-1, 0.8f, 0), fromAbove = new(0, 1.6f, 0);

    public required List<Slot> ballpitSlots;
    public required int ballCount;
    public required Template ballPrefab;
    public required Transform ballParent;
    public required BallPitAnimalCollider animalCollider;

    public SoundItem? splashSound;

    /// <summary>The looks that a ball can have.</summary>
    public required List<Sprite> ballMaterials;

    readonly List<Body2D> balls = [];

    protected override IEnumerable<Slot> AllSlots => ballpitSlots;

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true };

    protected override float WayOut => 1;

    public void ActivateBallpit(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateBallpit));
        Use(slot, animal, onComplete, getOut =>
        {
            // Fewer bounces are fun too, unless a hand has ended them.
            void Stop(bool success) => getOut(success || !slot!.interruptIsInstant);
            animal.Bounce(Chance.Range(3, 8), speed: 1, height: 2, Stop, delay: 0.5f, null, Splash);
        });
    }

    /// <summary>Only the player takes somebody out of the balls.</summary>
    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal is Adult ? ballpitSlots : [];

    protected override void Wake()
    {
        base.Wake();

        // Out of its box it comes empty.
        if (Owner.IsActiveInHierarchy) CreateBalls();
        else ItemManager.OnUnlockItem += OnItemHatched;
    }

    protected override void OnDestroyed() => ItemManager.OnUnlockItem -= OnItemHatched;

    protected override void Update()
    {
        const float FarAway = 4, Lowest = 0.14f, Highest = 3.3f;
        base.Update();
        foreach (Body2D ball in balls)
        {
            Transform place = ball.Transform;

            // Thrown up by one who already flies, a ball would leave the pit.
            float rise = MathF.Sqrt(2 * -Bodies2D.Gravity.Y * MathF.Max(0, Highest - place.LocalPosition.Y));
            if (ball.Velocity.Y > rise) ball.Velocity = ball.Velocity with { Y = rise };

            // Whoever lands on balls may press one through the bottom.
            if (place.LocalPosition.Y > Lowest && Vector3.Distance(place.Position, Transform.Position) <= FarAway) continue;
            place.LocalPosition = fromAbove with { Z = place.LocalPosition.Z };
            ball.Velocity = default;
        }
    }

    protected override void MarkPlaces()
    {
        foreach (Slot slot in ballpitSlots.Where(static slot => slot.activeAnimal is null)) Mark(slot);
    }

    protected override void OnLanding(Slot slot)
    {
        if (slot.activeAnimal is not { } animal) return;
        animalCollider.StartFollow(animal.skeletonAnimation);
        Splash();
    }

    /// <summary>It jumps past the balls, not through them.</summary>
    protected override void OnLeaving(Slot slot, bool success) => animalCollider.StopFollow();

    void OnItemHatched(string unlockedTag)
    {
        if (unlockedTag != itemTag) return;
        ItemManager.OnUnlockItem -= OnItemHatched;
        CreateBalls();
    }

    /// <summary>Somebody's weight throws the balls up.</summary>
    void Splash()
    {
        const float Up = 5.5f, Aside = 1.2f;
        SoundManager.Play(Transform, splashSound);
        foreach (Body2D ball in balls) ball.Velocity += new Vector2(Chance.Range(-Aside, Aside), Chance.Range(0, Up));
    }

    /// <summary>Every other one lies before whoever is in the pit.</summary>
    void CreateBalls()
    {
        for (int i = balls.Count; i < ballCount; i++)
        {
            SceneObject ball = ballPrefab.Copy(ballParent.Owner);
            float depth = DrawnPiece.Inside * (i % 2 == 0 ? 0.5f : 1.5f);
            ball.Transform.LocalPosition = firstBall + new Vector3(i % RowLength * BallStep, i / RowLength * BallStep, depth - (i * 1e-5f));
            ball.Get<SpriteRenderer>()!.Sprite = Chance.Pick(ballMaterials);
            balls.Add(ball.Get<Body2D>()!);
        }
    }
}
