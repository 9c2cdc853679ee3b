namespace Mollips;

/// <summary>The nursery's mat with sun, rocket and planet.</summary>
public static class BabyGymTemplate
{
    const string Picture = "house/furniture/baby-gym";

    public static BabyGym Build(float x, float z)
    {
        SceneObject gym = new("baby-gym");
        gym.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);

        // The mat lies on the floor, so whoever stands on it is in front of it.
        SkeletonRenderer figure = gym.Add(new SkeletonRenderer("baby-gym", "default") { SortingOrder = (int)RoomShell.Order.Rug });
        SceneObject arch = new("arch", gym);
        arch.Transform.LocalPosition = new Vector3(0, 0, -0.3f);
        arch.Add(new SkeletonFront(figure, "arch"));
        DrawnPiece.MakeUsable(gym, new Vector3(3.6f, 2.8f, 1));
        Vector2 adult = Resources.Drawing(Picture)?.Mark("adult") ?? default;
        BabyGym item = gym.Add(new BabyGym
        {
            kidSlots = [new Slot { bone = "kid", positionOffset = new Vector3(0, 0, -0.15f), dropIn = true, endSpeechBubble = true }],
            adultSlots = [new Slot { positionOffset = new Vector3(adult.X, 0, -0.5f), dropIn = true, endSpeechBubble = true }],
            interactionZoneObstacle = gym.Add(new WalkObstacle
            {
                Outline = [new(-1.8f, -1), new(1.8f, -1), new(1.8f, 1), new(-1.8f, 1)],
                Enabled = false,
            }),
            babyPlay = [.. Enumerable.Range(1, 4).Select(static game => Sounds.Effect($"toy_rattle_{game}"))],
            adultPlay01 = Sounds.Effect("toy_rattle_5"),
            playerTap = Sounds.Effect("toy_tap"),
            sunSFX = Sounds.Effect("toy_sun"),
            rocketSFX = Sounds.Effect("toy_rocket"),
            planetSFX = Sounds.Effect("toy_planet"),
        });
        AddUse(item, item.ActivateKidInteraction);
        AddUse(item, item.ActivateAdultInteraction);
        return item;
    }

    static void AddUse(BabyGym item, ObjectOfInterest.ItemAction action) => item.Owner.Add(new ObjectOfInterest
    {
        interestObject = item,
        action = action,
        baseScore = 20,
        weight_distance = ObjectOfInterest.OnlyNearby,
        parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.SOCIAL, 40)],
    });
}
