namespace Mollips;

/// <summary>The bathroom's bubble machine, with the wheel on its left.</summary>
public static class BubbleMachineTemplate
{
    const string Picture = "house/furniture/bubble-machine";

    static readonly StateMachine bursts = new StateMachine()
        .State("floats").To("bursts").If("Explode")
        .State("bursts", new Motion(0.14f)
            .Scale("film", (0, 1, 1), (0.14f, 1.4f, 1.4f))
            .Fade("film", (0, 1), (0.05f, 1), (0.14f, 0))
            .Call(0.14f, nameof(Bubble.OnExplosionFinished)))
        .To("floats").IfNot("Explode");

    static readonly Template bubble = new("bubble", static () =>
    {
        SceneObject bubble = new("bubble"), film = new("film", bubble);
        Animator animator = bubble.Add(new Animator(bursts));
        Bubble item = bubble.Add(new Bubble
        {
            spriteRenderer = film.Add(new SpriteRenderer { Sprite = Resources.Sprite("house/furniture/small-things/soap-bubble")?.Centred }),
            animator = animator,
            bubbleAppears = Sounds.Effect("bubble_grow"),
            bubblePop = Sounds.Effect("bubble_pop"),
        });
        animator.Receiver = item;
        bubble.Add(new SphereCollider { Radius = 0.7f, IsTrigger = true });
        return bubble;
    });

    static readonly Template coin = new("coin", static () =>
    {
        SceneObject coin = new("coin");
        coin.Transform.LocalPosition = new Vector3(0, 0, 0.001f);
        coin.Add<SpriteRenderer>();
        return coin;
    });

    public static BubbleMachine Build(float x, float z)
    {
        SkeletonRenderer figure = MachineFigure.OnFloor("bubble-machine", "wheel-hull", x, z);
        SceneObject machine = figure.Owner;
        DrawnPiece.MakeUsable(machine, new Vector3(5, 3.4f, 1), middle: -0.3f);
        BubbleMachine item = machine.Add(new BubbleMachine
        {
            _machineKey = "bubble machine",
            MPMSlot = MachineFigure.MakeWheelPlace(),
            givenCurrency = new CurrencyItem(Currencies.Star),
            bubbleReward = new CurrencyItem(Currencies.Star),
            bubblePrefab = bubble,
            helperBubbleSpritePrefab = coin,
            bubbleOffset = (Resources.Drawing(Picture)?.Mark("bubbles") ?? default).At(-0.1f),
            bubblePoolTransform = new SceneObject("bubbles").Transform,
            rewardAfterBubbleMachineTimerEnds = true,
            petCoinTimer = 40,
            playerCoinTimer = 120,
            playerCoinSpawnChance = 0.03f,
            display = MachineDisplay.Add(figure, Picture),
            wheelActive = Sounds.Effect("machine_wheel"),
            wheelStopping = Sounds.Effect("machine_stop"),
            machineJump = Sounds.Effect("machine_hop"),
            machineLand1 = Sounds.Effect("machine_land"),
            machineLand2 = Sounds.Effect("water_splash"),
        });
        machine.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateMPM,
            baseScore = -25,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(-1.5f, 0, -1.5f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.SOCIAL, 30)],
        });
        return item;
    }
}
