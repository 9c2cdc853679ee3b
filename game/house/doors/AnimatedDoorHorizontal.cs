namespace Mollips;

/// <summary>Turns about an upright hinge. Whatever a story opened is shut when it is over.</summary>
public sealed class AnimatedDoorHorizontal : AnimatedDoor
{
    const int closedDoorPivot = 1, openedDoorPivot = -1;

    /// <summary>The side of the wood, seen only while the door stands open.</summary>
    public SpriteRenderer? doorEdge;

    /// <summary>Where the hinge is, from the middle of the picture.</summary>
    public float xOffset;

    /// <summary>The picture's width.</summary>
    public float meshSize;

    public required Curve animX, animY, shearY;

    Vector3 doorEdgePosition, doorEdgeScale;

    /// <summary>From the free side of the closed door.</summary>
    float doorEdgeSnappingOffset;

    public override void UpdateDoorState()
    {
        float scale = animX.At(currentValue), shear = animY.At(currentValue), taper = shearY.At(currentValue);
        bool isClosed = scale > 0;
        Show(isClosed ? closedDoor : openedDoor);
        Material material = activeDoor.SharedMaterial;
        material.SetFloat("_Scale", MathF.Abs(scale));
        material.SetFloat("_Shear", shear);
        material.SetFloat("_YShear", taper);
        material.SetInt("_PivotX", isClosed ? closedDoorPivot : openedDoorPivot);
        material.SetFloat("_XOffset", xOffset);
        if (doorEdge != null) PlaceEdge(doorEdge.Transform, scale, shear, taper);
    }

    protected override void Wake()
    {
        if (doorEdge != null)
        {
            doorEdgePosition = doorEdge.Transform.Position;
            doorEdgeScale = doorEdge.Transform.LocalScale;
            Transform closed = closedDoor.Transform;
            doorEdgeSnappingOffset = doorEdgePosition.X - (closed.Position.X - (closed.LocalScale.X * meshSize * 0.5f));
        }

        base.Wake();
        StoryTimeManager.OnStoryTimeFinished += ResetOnSTEnd;
    }

    protected override void OnDestroyed() => StoryTimeManager.OnStoryTimeFinished -= ResetOnSTEnd;

    void ResetOnSTEnd(string storyKey) => Reset();

    /// <summary>It follows the free side, and is the wider the less one sees of the door's face.</summary>
    void PlaceEdge(Transform edge, float scale, float shear, float taper)
    {
        float toFreeSide = (meshSize * 0.5f) + xOffset;
        Transform door = activeDoor.Transform;
        float x = door.Position.X + ((xOffset - (scale * toFreeSide)) * door.LocalScale.X);
        if (scale <= 0) x -= meshSize * closedDoor.Transform.LocalScale.X;
        float width = (1 - MathF.Abs(scale)) * doorEdgeScale.X;
        x += (scale >= 0 ? 1 : -1) * width * doorEdgeSnappingOffset;
        edge.Position = doorEdgePosition with { X = x, Y = doorEdgePosition.Y + (shear * toFreeSide * door.LocalScale.X) };
        edge.LocalScale = new Vector3(width, (1 - (taper * toFreeSide)) * doorEdgeScale.Y, 1);
    }
}
