namespace Mollips;

/// <summary>The bed of two: who comes first lies left.</summary>
public static class BedTemplate
{
    const int Places = 2;

    /// <summary>Between the pillows and the covers, the covers themselves, and before all of the bed.</summary>
    const float UnderCover = -0.01f, Covers = -0.02f, OnTop = -0.03f;

    static readonly StateMachine pillows = new StateMachine()
        .State("rest").To("hop 0").On("Click_0").To("hop 1").On("Click_1")
        .State("hop 0", Hop("pillow 1")).To("rest").AtEnd()
        .State("hop 1", Hop("pillow 2")).To("rest").AtEnd();

    public static Bed Build(float x, float z)
    {
        SceneObject bed = new("bed");
        bed.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);
        DrawnPiece.MakeUsable(bed, new Vector3(7.2f, 2.6f, 2));
        bed.Add(new WalkObstacle { Outline = [new(-3.8f, -0.7f), new(3.8f, -0.7f), new(3.8f, 1.2f), new(-3.8f, 1.2f)] });
        SkeletonRenderer figure = bed.Add(new SkeletonRenderer("bed", "default"));
        SceneObject covers = new("covers", bed);
        covers.Transform.LocalPosition = new Vector3(0, 0, Covers);
        covers.Add(new SkeletonFront(figure, "cover 1"));
        Bed item = bed.Add(new Bed
        {
            clickAnimType = Bed.ClickAnimationType.PILLOW_BOUNCES,
            pillowCount = Places,
            jumpSound = Sounds.Effect("jump_sofa"),
            landingSound = Sounds.Effect("land_sofa"),
        });
        item.animator = bed.Add(new Animator(pillows) { Receiver = item });
        AddPlaces(item);
        Vector3 beside = new(0, 0, -1.6f);
        SleepTemplate.AddSleep(item, item.ActivateSleep, beside);
        AddJump(item, beside);
        return item;
    }

    static void AddPlaces(Bed item)
    {
        for (int i = 0; i < Places; i++)
        {
            string bone = $"place {i + 1}";
            item.sleepSlots.Add(new SleepSlot
            {
                ID = i,
                bone = bone,
                animationName = $"pressed {i + 1}",
                sitAnimationName = $"landed {i + 1}",
                tuckAnimationName = $"tuck {i + 1}",
                positionOffset = new Vector3(0, 0, UnderCover),
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
                canSleepAdult = true,
                canSleepKid = true,
            });
            item.jumpSlots.Add(new JumpSlot
            {
                ID = i,
                bone = bone,
                animationName = $"landed {i + 1}",
                jumpAnimationName = $"jump {i + 1}",
                positionOffset = new Vector3(0, 0, OnTop),
                jumpIn = true,
                canJumpAdult = true,
            });
        }
    }

    static void AddJump(Bed bed, Vector3 beside) => bed.Owner.Add(new ObjectOfInterest
    {
        interestObject = bed,
        action = bed.ActivateJump,
        baseScore = 25,
        weight_distance = ObjectOfInterest.OnlyNearby,
        moveToObjectOnStart = true,
        canDropIn = false,
        pathingOffset = beside,
        parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.ENERGY, -10)],
    });

    static Motion Hop(string pillow) => new Motion(0.6f)
        .Call(0, pillow)
        .Call(0, nameof(Bed.BounceStartEvent))
        .Call(0.4f, nameof(Bed.BounceLandingEvent));
}
