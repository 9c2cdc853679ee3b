namespace Mollips.Shows;

/// <summary>Sits on the head of the figure that it lies on.</summary>
public sealed class Worn : Component
{
    public required SkeletonGraphic wearer;

    /// <summary>Over the top of the head.</summary>
    public required float height;

    int head;

    protected override void Wake() => head = wearer.Skeleton.Data.FindBone("hat");

    protected override void LateUpdate()
    {
        Matrix3x2 place = wearer.Skeleton.Place(head);
        Transform.LocalPosition = Vector2.Transform(new Vector2(0, height), place).At(0);

        // What sits on a mirrored figure leans with it, but is never mirrored itself.
        float turn = float.RadiansToDegrees(MathF.Atan2(place.M12, place.M11));
        Transform.LocalAngle = place.GetDeterminant() < 0 ? turn + 180 : turn;
    }
}
