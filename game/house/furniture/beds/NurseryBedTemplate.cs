namespace Mollips;

/// <summary>The cloud in which the little ones lie, with room for baskets on the rug beside it.</summary>
public static class NurseryBedTemplate
{
    const string Picture = "house/furniture/nursery-bed";

    const int Places = 3, Watchers = 2;

    /// <summary>Where baskets stand on the rug, in x and z from the bed. The middle row fills the gaps, so that nobody is hidden.</summary>
    static readonly Vector2[] baskets =
    [
        new(-4.5f, -4), new(-6, -4), new(-5.2f, -1.8f), new(-5.2f, -6.2f), new(-3.7f, -1.8f), new(-3.7f, -6.2f),
        new(-6.7f, -1.8f), new(-6.7f, -6.2f), new(-3, -4),
    ];

    static readonly StateMachine pillows = MakePillows();

    public static NurseryBed Build(float x, float z)
    {
        SceneObject bed = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.MakeUsable(bed, new Vector3(4.6f, 2.2f, 1));
        bed.Add(new WalkObstacle { Outline = [new(-2.5f, -0.8f), new(2.5f, -0.8f), new(2.5f, 1.2f), new(-2.5f, 1.2f)] });
        NurseryBed item = bed.Add(new NurseryBed
        {
            renderer = bed.Child("back")?.Get<SpriteRenderer>(),
            facialAnimations = [Face("facePositive01"), Face("facePositive02"), Face("facePositive03")],
            chattingSounds = Sounds.AllTakes("pet_chatter"),
            jumpSound = Sounds.Effect("cloud_hop"),
            landingSound = Sounds.Effect("land_sofa"),
        });
        item.animator = bed.Add(new Animator(pillows) { Receiver = item });

        // Between the pillows and the edge of the cloud.
        float depth = ((bed.Child("pillow-3")?.Transform.LocalPosition.Z ?? 0) + (bed.Child("rocker")?.Transform.LocalPosition.Z ?? 0)) / 2;
        Artwork? drawing = Resources.Drawing(Picture);
        for (int i = 0; i < Places; i++)
        {
            Vector2 place = drawing?.Mark($"sleep-{i + 1}") ?? default;
            item.bedSlots.Add(new GenericBabySlot
            {
                ID = i,
                positionOffset = place.At(depth),
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
            });
        }

        for (int i = 0; i < baskets.Length; i++)
        {
            Vector3 place = new(baskets[i].X, Floor.HeightAt(baskets[i].Y), baskets[i].Y);
            item.extraBedSlots.Add(new GenericBabySlot { ID = i, positionOffset = place });
        }

        for (int i = 0; i < Watchers; i++) item.watchSlots.Add(new Slot { ID = i });
        SleepTemplate.AddSleep(item, item.ActivateSleep, beside: new Vector3(0, 0, -1.8f));
        AddWatch(item);
        return item;
    }

    static void AddWatch(NurseryBed bed) => bed.Owner.Add(new ObjectOfInterest
    {
        interestObject = bed,
        action = bed.ActivateWatch,
        weight_distance = ObjectOfInterest.OnlyNearby,
        canDropIn = false,
        parameterChanges = [new(ANIMAL_NEEDS.SOCIAL, 60), new(ANIMAL_NEEDS.FUN, 20)],
    });

    static AnimationReference Face(string name) => new("creature", "emotions/" + name);

    /// <summary>A tap lets one pillow hop, or all of them.</summary>
    static StateMachine MakePillows()
    {
        StateMachine machine = new StateMachine().State("rest");
        for (int i = 0; i <= Places; i++) machine.To("hop " + i).On("Click_" + i);
        for (int i = 0; i <= Places; i++)
        {
            Motion hop = new(0.7f);
            for (int pillow = 0; pillow < Places; pillow++)
            {
                float start = i == Places ? pillow * 0.05f : 0;
                if (i == Places || i == pillow) Hop(hop, $"pillow-{pillow + 1}", start);
            }

            machine.State("hop " + i, hop.Call(0, nameof(NurseryBed.BounceStartEvent)).Call(0.4f, nameof(NurseryBed.BounceLandingEvent)))
                .To("rest").AtEnd();
        }

        return machine;
    }

    static void Hop(Motion motion, string pillow, float start) => motion.Move(
        pillow,
        (0, 0, 0),
        (start + 0.01f, 0, 0),
        (start + 0.2f, 0, 0.4f),
        (start + 0.4f, 0, 0),
        (start + 0.5f, 0, 0.07f),
        (start + 0.6f, 0, 0));
}
