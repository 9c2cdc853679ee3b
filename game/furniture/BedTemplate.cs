using Engine;

namespace Mollips;

/// <summary>The bed of two: who comes first lies left.</summary>
public static class BedTemplate
{
    const string Picture = "house/furniture/bed";

    /// <summary>Farther than any way through the house: tired creatures always come.</summary>
    const int WorthAnyWay = 200;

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
            jumpSound = Sounds.Effect("jump_sofa"),
            landingSound = Sounds.Effect("land_sofa"),
        });
        for (int i = 0; i < 2; i++)
        {
            Vector3 place = (Resources.Drawing(Picture)?.Mark($"sleep-{i + 1}") ?? default).At(-0.001f);
            item.sleepSlots.Add(new SleepSlot
            {
                ID = i,
                positionOffset = place,
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
                canSleepAdult = true,
                canSleepKid = true,
            });
            item.jumpSlots.Add(new JumpSlot { ID = i, positionOffset = place, jumpIn = true, canJumpAdult = true });
        }

        Vector3 beside = new(0, 0, -1.6f);
        bed.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateSleep,
            objectType = OOI_TYPE.SLEEP,
            baseScore = WorthAnyWay,
            moveToObjectOnStart = true,
            pathingOffset = beside,
            parameterChanges = [new(ANIMAL_NEEDS.ENERGY, 100)],
        });
        bed.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateJump,
            baseScore = 10,
            moveToObjectOnStart = true,
            canDropIn = false,
            pathingOffset = beside,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 60), new(ANIMAL_NEEDS.ENERGY, -10)],
        });
        return item;
    }
}
