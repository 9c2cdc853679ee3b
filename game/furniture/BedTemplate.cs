using Engine;

namespace Mollips;

/// <summary>The bed of two: who comes first lies left.</summary>
public static class BedTemplate
{
    const string Picture = "house/furniture/bed";

    const int Places = 2;

    /// <summary>Farther than any way through the house: tired creatures always come.</summary>
    const int WorthAnyWay = 200;

    /// <summary>Between the pillows and the covers, and before all of the bed.</summary>
    const float UnderCover = -0.00175f, OnTop = -0.01f;

    static readonly StateMachine pillows = new StateMachine()
        .State("rest").To("hop 0").On("Click_0").To("hop 1").On("Click_1")
        .State("hop 0", Hop("pillow-1")).To("rest").AtEnd()
        .State("hop 1", Hop("pillow-2")).To("rest").AtEnd();

    public static Bed Build(float x, float z)
    {
        SceneObject bed = DrawnPiece.OnFloor(Picture, x, z);
        bed.Layer = Layers.ObjectOfInterest;
        bed.Add(new BoxCollider2D { Centre = new Vector2(0, 1.3f), Size = new Vector2(7.2f, 2.6f), IsTrigger = true });
        bed.Add(new BoxCollider { Centre = new Vector3(0, 1.3f, 0), Size = new Vector3(7.2f, 2.6f, 2), IsTrigger = true });
        bed.Add(new WalkObstacle { Outline = [new(-3.8f, -0.7f), new(3.8f, -0.7f), new(3.8f, 1.2f), new(-3.8f, 1.2f)] });
        Bed item = bed.Add(new Bed
        {
            renderer = bed.Child("back")?.Get<SpriteRenderer>(),
            clickAnimType = Bed.ClickAnimationType.PILLOW_BOUNCES,
            pillowCount = Places,
            jumpSound = Sounds.Effect("jump_sofa"),
            landingSound = Sounds.Effect("land_sofa"),
        });
        item.animator = bed.Add(new Animator(pillows) { Receiver = item });
        AddPlaces(item);
        AddUses(item);
        return item;
    }

    static void AddPlaces(Bed item)
    {
        Drawing? drawing = Resources.Drawing(Picture);
        for (int i = 0; i < Places; i++)
        {
            Vector2 place = drawing?.Mark($"sleep-{i + 1}") ?? default;
            item.sleepSlots.Add(new SleepSlot
            {
                ID = i,
                positionOffset = place.At(UnderCover),
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
                canSleepAdult = true,
                canSleepKid = true,
            });
            item.jumpSlots.Add(new JumpSlot { ID = i, positionOffset = place.At(OnTop), jumpIn = true, canJumpAdult = true });
        }

        if (drawing is null) return;
        item.Owner.Add(new BedCovers
        {
            bed = item,
            covers = [.. Names("cover").Select(name => item.Owner.Child(name)!.Get<SpriteRenderer>()!)],
            full = [.. Names("cover").Select(drawing.Sprite)],
            flat = [.. Names("cover").Select(name => drawing.Sprite(name + ".flat"))],
        });
    }

    static void AddUses(Bed item)
    {
        Vector3 beside = new(0, 0, -1.6f);
        item.Owner.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateSleep,
            objectType = OOI_TYPE.SLEEP,
            baseScore = WorthAnyWay,
            moveToObjectOnStart = true,
            pathingOffset = beside,
            parameterChanges = [new(ANIMAL_NEEDS.ENERGY, 100)],
        });
        item.Owner.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateJump,
            baseScore = 10,
            moveToObjectOnStart = true,
            canDropIn = false,
            pathingOffset = beside,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.ENERGY, -10)],
        });
    }

    static IEnumerable<string> Names(string part) => Enumerable.Range(1, Places).Select(number => $"{part}-{number}");

    static Motion Hop(string pillow) => new Motion(0.6f)
        .Move(pillow, (0, 0, 0), (0.2f, 0, 0.5f), (0.4f, 0, 0), (0.5f, 0, 0.08f), (0.6f, 0, 0))
        .Call(0, nameof(Bed.BounceStartEvent))
        .Call(0.4f, nameof(Bed.BounceLandingEvent));
}
