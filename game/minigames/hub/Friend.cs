namespace Mollips;

/// <summary>The creature that has come along to a game. Where the child has made something, it jumps up beside it and is glad.</summary>
static class Friend
{
    /// <summary>Seconds until it is there.</summary>
    public const float Leap = 0.45f;

    /// <summary>What it looks like. Without company it is a grown cat, even if the player's own is still an egg.</summary>
    public static string Skin => MinigameManager.Instance?.GetTravellingMollips() is [string first, ..]
        && AnimalManager.Instance is { } animals ? animals.GetFullSkinName(first) : "animals/cat";

    /// <param name="size">Of its object; a grown one in the house has <see cref="CreatureParts.AdultSize"/>.</param>
    public static SkeletonRenderer Build(float size, string animation)
    {
        SceneObject friend = new("friend");
        friend.Transform.LocalScale = new Vector3(size);
        SkeletonRenderer figure = friend.Add(new SkeletonRenderer("creature", Skin));
        figure.Skeleton.State.Set(0, animation, loop: true);
        SceneObject shadow = new("shadow", friend);
        shadow.Transform.LocalPosition = new Vector3(0, 0, 0.1f);
        shadow.Transform.LocalScale = new Vector3(1 / CreatureParts.AdultSize);
        shadow.Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow") });
        return figure;
    }

    /// <summary>From below the view to its place.</summary>
    public static void JumpUp(SkeletonRenderer friend, Vector3 place)
    {
        const float Height = 18;
        friend.Transform.Position = place with { Y = Camera.Main!.View.Min.Y - (Height * friend.Transform.LocalScale.Y) };
        Tween.Move(friend.Transform, place, Leap).Ease(Ease.BackOut);
        SoundManager.Play(Sounds.Effect("pet_chirp"));
    }
}
