namespace Mollips;

/// <summary>The bath with its shower; sponge and duck lie on its rim.</summary>
public static class BathTemplate
{
    const string Picture = "house/furniture/bath";

    static readonly StateMachine floats = new StateMachine()
        .State("sits").To("squeaks").If("Click").To("swims").If("InBath")
        .State("squeaks", Squeak()).To("sits").IfNot("Click")
        .State("swims", new Motion(1.6f, loops: true)
            .Move("picture", (0, 0, 0), (0.4f, 0.03f, 0.05f), (0.8f, 0, 0), (1.2f, -0.03f, 0.05f), (1.6f, 0, 0))
            .Turn("picture", (0, -5), (0.8f, 5), (1.6f, -5)))
        .To("dives").If("Click").To("sits").IfNot("InBath").Blend(0.2f)
        .State("dives", Squeak()).To("swims").IfNot("Click");

    public static Bath Build(float x, float z)
    {
        SceneObject bath = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(bath);
        DrawnPiece.MakeUsable(bath, new Vector3(4.1f, 1.6f, 1));
        SceneObject body = DrawnPiece.MakeBody(bath, near: "foam");
        SceneObject reach = new("scrub area", bath) { Layer = Layers.IgnoreRaycast };
        SceneObject water = Effects.Shower.Copy(bath);
        water.Transform.LocalPosition = new Vector3(0.02f, 3.6f, 1.5f * DrawnPiece.Inside);
        SceneObject duck = MakeLoose(body, "duck"), sponge = MakeLoose(body, "sponge");
        Animator animator = duck.Add(new Animator(floats));
        BathroomDuck toy = duck.Add(new BathroomDuck
        {
            spriteRenderer = duck.Child("picture")!.Get<SpriteRenderer>()!,
            collider = duck.Get<Collider2D>()!,
            animator = animator,
            defaultBathLocalPosition = new Vector3(1.05f, 1.35f, (2 * DrawnPiece.Inside) - 0.00175f),
            clickSFX = Sounds.Effect("duck_squeak"),
            bathLandingSFX = Sounds.Effect("water_splash"),
        });
        animator.Receiver = toy;
        Collider2D grip = sponge.Get<Collider2D>()!;
        grip.Enabled = false;
        Bath item = bath.Add(new Bath
        {
            renderer = body.Child("back")?.Get<SpriteRenderer>(),
            bathSlot = new Slot
            {
                positionOffset = (Resources.Drawing(Picture)?.Mark("bath") ?? default).At(DrawnPiece.Inside),
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
            },
            sponge = sponge.Add(new BathSponge
            {
                spriteRenderer = sponge.Child("picture")!.Get<SpriteRenderer>()!,
                collider = grip,
                defaultBathLocalPosition = new Vector3(-1.2f, 1, 3 * DrawnPiece.Inside),
                touchPositionOffset = new Vector2(0, 0.2f),
            }),
            duck = toy,
            foamAnimationRef = Resources.Skeleton("creature")?.FindAnimation("bath/foam01"),
            spongeInteractionCollider = reach.Add(new BoxCollider2D
            {
                Centre = new Vector2(-0.1f, 2),
                Size = new Vector2(2.4f, 2.6f),
                IsTrigger = true,
            }),
            particleSystem = water.Get<Effect>()!,
            foamingSpeedIn = 1.5f,
            foamingSpeedOut = 0.45f,
            showerSFX = Sounds.Effect("water_shower"),
            spongeSFX = Sounds.Effect("sponge_rub"),
            landingSFX = Sounds.Effect("water_splash"),
        });
        bath.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateBath,

            // Nobody bathes unless the player wants it.
            baseScore = -1000,
            weight_distance = ObjectOfInterest.OnlyNearby,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.SOCIAL, 40)],
        });
        return item;
    }

    static Motion Squeak() => new Motion(0.5f)
        .Scale("picture", (0, 1, 1), (0.08f, 1.2f, 0.7f), (0.22f, 0.9f, 1.18f), (0.36f, 1.05f, 0.95f), (0.5f, 1, 1))
        .Call(0.48f, nameof(BathroomDuck.AnimationEndEvent));

    /// <summary>Makes of a drawing's part a thing that fingers find.</summary>
    static SceneObject MakeLoose(SceneObject body, string name)
    {
        SceneObject picture = body.Child(name)!, thing = new(name, body) { Layer = GameLayers.ObjectOfInterest };
        DrawnPiece.TurnRoundMiddle(picture);
        Vector2 size = picture.Get<SpriteRenderer>()!.Sprite!.Size;
        thing.Transform.LocalPosition = picture.Transform.LocalPosition;
        picture.Transform.SetParent(thing.Transform);
        picture.Name = "picture";
        thing.Add(new BoxCollider2D { Size = size * 1.2f, IsTrigger = true });
        thing.Add(new KeptInSight { Area = new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y) });
        return thing;
    }
}
