using Engine;

namespace Mollips;

/// <summary>A shadow on the floor below whatever it follows.</summary>
public sealed class ShadowController : Component
{
    public const string SHADOW_NAME_SUFFIX = "_Shadow";

    Transform? transformToFollow;

    public void Init(Transform transformToFollow, string name)
    {
        Owner.Name = name + SHADOW_NAME_SUFFIX;
        this.transformToFollow = transformToFollow;
    }

    protected override void LateUpdate()
    {
        if (transformToFollow is null) return;
        if (transformToFollow == null)
        {
            Owner.Destroy();
            return;
        }

        Vector3 place = transformToFollow.Position;
        Transform.Position = place with { Y = HouseController.GetFloorYFromZStatic(place.Z) };
    }
}
