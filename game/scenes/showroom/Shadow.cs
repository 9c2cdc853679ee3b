using Engine;

namespace Mollips.Showroom;

/// <summary>Stays on the floor below its owner: the higher that one is, the smaller and fainter.</summary>
sealed class Shadow(float size) : Component
{
    SpriteRenderer? shade;

    protected override void Start() =>
        shade = new SceneObject("shadow").Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow") });

    protected override void LateUpdate()
    {
        Vector3 place = Transform.Position, ground = Room.At(place.X, place.Z);
        float lift = Math.Clamp((place.Y - ground.Y) / 3, 0, 1);
        shade!.Transform.Position = ground + new Vector3(0, 0, 0.01f);
        shade.Transform.LocalScale = new Vector3(size * Size.AtDepth(1, place.Z) * (1 - (0.4f * lift)));
        shade.Colour = Colour.White with { A = 1 - (0.5f * lift) };
    }

    protected override void OnDestroyed() => shade?.Owner.Destroy();
}
