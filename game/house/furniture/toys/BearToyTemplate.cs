namespace Mollips;

/// <summary>The bedroom's big bear.</summary>
public static class BearToyTemplate
{
    const string Picture = "house/furniture/bear-toy";

    public static BearToy Build(float x, float z)
    {
        SkeletonRenderer figure = MachineFigure.OnFloor("bear-toy", "arm-l", x, z);
        SceneObject bear = figure.Owner, lap = new("lap", bear);
        lap.Add(new BoneFollower { Skeleton = figure, Bone = "lap", FollowsZ = false });
        DrawnPiece.MakeUsable(bear, new Vector3(3, 2.7f, 1));
        BearToy item = bear.Add(new BearToy
        {
            lap = lap.Transform,
            pokeSlots = [new Slot()],
            sleepSlots =
            [
                new SleepSlot
                {
                    bone = "lap",
                    animationName = "hug 1",
                    positionOffset = new Vector3(0, 0, DrawnPiece.Inside),
                    jumpIn = true,
                    dropIn = true,
                    endSpeechBubble = true,
                    canSleepKid = true,
                },
            ],
        });
        SleepTemplate.AddSleep(item, item.ActivateSleep, beside: new Vector3(0, 0, -1.6f));
        bear.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivatePoke,
            baseScore = 0,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            canDropIn = false,

            // In front of its arm, which would hide the face.
            pathingOffset = (Resources.Drawing(Picture)?.Mark("poke") ?? default).At(-0.2f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 30), new(ANIMAL_NEEDS.SOCIAL, 40)],
        });
        return item;
    }
}
