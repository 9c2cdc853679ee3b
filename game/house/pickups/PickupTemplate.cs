namespace Mollips;

/// <summary>Builds the currency that lies in the house.</summary>
public static class PickupTemplate
{
    /// <summary>All of them share it, so that many that go at once are heard as one.</summary>
    static readonly SoundItem picked = Sounds.Effect("coin_pick", minDelay: 0.1f);

    public static Template Pickup { get; } = new("pickup", static () =>
    {
        const float Radius = 0.34f;
        SceneObject pickup = new("pickup"), border = new("border", pickup), picture = new("picture", pickup);
        border.Transform.LocalPosition = new Vector3(0, 0, 0.001f);
        pickup.Transform.LocalScale = new Vector3(1.15f);
        pickup.Add(new SphereCollider { Radius = Radius });

        // Small fingers land beside it; the hand that points at it does so from below.
        pickup.Add(new BoxCollider { Centre = new Vector3(0, -0.08f, 0), Size = new Vector3(0.56f, 1, 0.1f), IsTrigger = true });
        pickup.Add(new Body { Drag = 0.6f, Bounce = 0.4f, Friction = 0.3f });
        pickup.Add(new DepthScaler { scaleMultiplier = 1.15f, incrementOffset = true });
        pickup.Add(new Landing { Area = new Rect(-0.4f, -0.4f, 0.8f, 0.8f) });
        pickup.Add(new CollectibleReward
        {
            particle = Effects.Picked,
            shadowPrefab = ShadowController.OfSize(0.045f),
            clickSound = picked,
            spawnSound = Sounds.Effect("coin_drop"),
            spriteRenderer = picture.Add<SpriteRenderer>(),
            spriteBorderRenderer = border.Add<SpriteRenderer>(),
        });
        return pickup;
    });
}
