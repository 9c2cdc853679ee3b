namespace Mollips.Showroom;

/// <summary>Stars and balls fall, jump, roll and come to rest. A tap lets more of them fall.</summary>
static class PickupShowroom
{
    static readonly string[] pictures =
    [
        "ui/star/star", "ui/star/star", "house/furniture/ball-pit-ball/ball", "house/furniture/ball-pit-ball/ball.teal",
        "house/food/food/apple",
    ];

    public static void Build()
    {
        Room.Build();
        new SceneObject("hand").Add(new Dropper());
    }

    static void Drop(Vector3 from, Vector3 speed)
    {
        SceneObject pickup = new("pickup");
        Sprite picture = Resources.Sprite(Chance.Pick(pictures))!.Centred;
        float radius = MathF.Min(picture.Size.X, picture.Size.Y) / 2;
        pickup.Transform.Position = from;
        pickup.Add(new SphereCollider { Radius = radius });
        pickup.Add(new Body { Velocity = speed, Bounce = 0.45f, Friction = 0.2f });
        ShadowController.OfSize(radius * 1.3f * CreatureParts.AdultSize).Copy().Get<ShadowController>()!.Init(pickup.Transform, pickup.Name);
        pickup.Add(new SpriteRenderer { Sprite = picture });
        pickup.Add(new Wheel(radius));
    }

    /// <summary>Lets a handful fall at the start and wherever somebody taps.</summary>
    sealed class Dropper : Component
    {
        protected override void Start()
        {
            for (int i = 0; i < 8; i++) Throw(new Vector3(Chance.Range(-5f, 5f), Chance.Range(4f, 7f), 0));
        }

        protected override void Update()
        {
            if (!Input.Pointer.IsPressed) return;
            Vector3 finger = Camera.Main!.FromScreen(Input.Pointer.Position.At(0));
            for (int i = 0; i < 3; i++) Throw(finger);
        }

        static void Throw(Vector3 place) =>
            Drop(place with { Z = Chance.Range(-6f, 0f) }, new Vector3(Chance.Range(-3f, 3f), Chance.Range(1f, 4f), 0));
    }

    /// <summary>Turns as it goes, as round things do.</summary>
    sealed class Wheel(float radius) : Component
    {
        float before;

        protected override void Start() => before = Transform.Position.X;

        protected override void Update()
        {
            float x = Transform.Position.X;
            if (x != before) Transform.LocalAngle -= float.RadiansToDegrees((x - before) / radius);
            before = x;
        }
    }
}
