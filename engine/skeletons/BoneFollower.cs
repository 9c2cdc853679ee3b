namespace Engine;

/// <summary>Moves its object with a bone of a skeleton, every frame.</summary>
public sealed class BoneFollower : Component
{
    int number;
    SkeletonData? lastData;
    string lastBone = "";

    /// <summary>None: the object stays where it is.</summary>
    public SkeletonRenderer? Skeleton { get; set; }

    public string Bone { get; set; } = "";

    /// <summary>Takes the depth of the skeleton.</summary>
    public bool FollowsZ { get; set; } = true;

    public bool FollowsScale { get; set; }

    internal override int AnimateOrder => 2;

    /// <summary>Takes the bone's place at once.</summary>
    public void Follow()
    {
        if (!Skeleton.IsAlive() || Bone.Length == 0) return;
        SkeletonData data = Skeleton.Skeleton.Data;
        if (!ReferenceEquals(data, lastData) || Bone != lastBone)
        {
            lastData = data;
            lastBone = Bone;
            number = data.FindBone(Bone);
            if (number < 0) Log.Error($"\"{Name}\" cannot follow the bone \"{Bone}\": the skeleton \"{data.Name}\" has none.");
        }

        if (number < 0) return;
        Matrix3x2 place = Skeleton.Skeleton.Place(number) * Skeleton.ToWorld();
        Transform.Position = new Vector3(place.Translation, FollowsZ ? Skeleton.Transform.Position.Z : Transform.Position.Z);

        // What hangs on a mirrored figure turns the other way but is never mirrored itself.
        Vector2 along = new(place.M11, place.M12);
        if (place.GetDeterminant() < 0) along = -along;
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(along.Y, along.X));
        if (!FollowsScale) return;
        Matrix3x2 own = Skeleton.Skeleton.Place(number);
        Transform.LocalScale = new Vector3(new Vector2(own.M11, own.M12).Length(), new Vector2(own.M21, own.M22).Length(), 1);
    }

    internal override void Animate() => Follow();
}
