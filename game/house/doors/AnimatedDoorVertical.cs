namespace Mollips;

/// <summary>Folds up or down about a level hinge, like a lid. It stays as a story left it.</summary>
public sealed class AnimatedDoorVertical : AnimatedDoor
{
    public required Curve animX, animY, shearX;

    public override void UpdateDoorState()
    {
        float closed = 1 - currentValue, scale = animY.At(closed), side = scale >= 0 ? 1 : -1;
        Show(scale > 0 ? closedDoor : openedDoor);
        activeDoor.Enabled = scale != 0;
        Material material = activeDoor.Material;
        material.SetFloat("_Scale", MathF.Abs(scale));
        material.SetFloat("_Shear", side * animX.At(closed));
        material.SetFloat("_XShear", side * shearX.At(closed));
    }
}
