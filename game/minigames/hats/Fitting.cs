namespace Mollips.HatDecoration;

/// <summary>The creature that came along jumps up under the finished hat and wears it, as it will at home.</summary>
static class Fitting
{
    /// <summary>How high a saved hat is on a head, and how far its offset reaches there, if the wearer's size is 1.</summary>
    const float HatHeight = 8.2f, Seat = 2.14f;

    /// <summary>Between the hat and the stand on which it was.</summary>
    const float Depth = 2;

    static readonly SoundItem doneSound = Sounds.Effect("jingle_done");

    /// <param name="height">Of the saved hat, in units of the room.</param>
    /// <param name="offset">Where the hat sits on a head.</param>
    public static IEnumerator<Wait> PutOn(HatRoom room, SpriteRenderer hat, SceneObject stickers, float height, Vector3 offset)
    {
        const float Joy = 1.6f, InFront = -8, WearerWidth = 5.4f, WearerHeight = 5.8f;
        float size = height / HatHeight;
        SkeletonRenderer friend = Friend.Build(size, "reactions/bodyFrontWin04");
        Vector3 head = hat.Transform.Position - (offset * Seat * size);

        // By then it is already glad, and the hat must not jump after its head.
        friend.Skeleton.Apply(friend.Skeleton.State.Current(0)!.Animation!, Friend.Leap);
        Friend.JumpUp(friend, (head - friend.BonePosition("hat")) with { Z = Depth });

        // The view steps back, so that the whole face is in it, and in high windows ears and hands too.
        Vector2 near = room.LeastView, far = new(WearerWidth, WearerHeight);
        Tween.Value(room, 0, 1, Friend.Leap, way => room.LeastView = Vector2.Lerp(near, far, way));
        yield return Wait.Seconds(Friend.Leap);

        // The table stays where it is. Of the stand, something would show between hat and ears.
        hat.Owner.Child("stand")!.SetActive(false);
        while (hat.Transform.ChildCount > 0) hat.Transform[0].SetParent(null);
        SceneObject worn = new("worn");
        worn.Transform.Position = head;
        hat.Transform.SetParent(worn.Transform);
        stickers.Transform.SetParent(worn.Transform);
        worn.Add(new BoneFollower { Skeleton = friend, Bone = "hat", FollowsZ = false });
        SoundManager.Play(doneSound);
        Cheers.Burst(hat.Transform.Position with { Z = InFront });
        yield return Wait.Seconds(Joy);
    }
}
