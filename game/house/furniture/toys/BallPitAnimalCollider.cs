namespace Mollips;

/// <summary>Goes with the middle of a creature's body and pushes the balls away.</summary>
public sealed class BallPitAnimalCollider : Component
{
    public required BoneFollower boneFollower;
    public required Collider2D collider;

    public void StartFollow(SkeletonRenderer target)
    {
        boneFollower.Skeleton = target;
        boneFollower.Enabled = collider.Enabled = true;
    }

    public void StopFollow()
    {
        boneFollower.Skeleton = null;
        boneFollower.Enabled = collider.Enabled = false;
    }
}
