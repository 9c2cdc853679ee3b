namespace Mollips;

/// <summary>A shadow on the floor below whatever it follows.</summary>
public sealed class ShadowController : Component
{
    public const string SHADOW_NAME_SUFFIX = "_Shadow";

    /// <summary>
    /// Share of its size and of its darkness that is left when what throws it is <see cref="FarUp"/> units above the floor.
    /// </summary>
    const float LeastSize = 0.6f, LeastShade = 0.5f, FarUp = 3;

    /// <summary>
    /// Units per second in depth: what is carried leaps before the things that it comes over, and its shadow glides after it.
    /// </summary>
    const float Glide = 15;

    Transform? transformToFollow;
    SpriteRenderer? picture;
    Vector3 size;

    /// <param name="size">As large as that of a creature whose skeleton has this size.</param>
    public static Template OfSize(float size) => new("shadow", () =>
    {
        SceneObject shadow = new("shadow");
        shadow.Transform.LocalScale = new Vector3(size / CreatureParts.AdultSize);
        shadow.Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow"), SortingOrder = -1 });
        shadow.Add<ShadowController>();
        return shadow;
    });

    public void Init(Transform transformToFollow, string name)
    {
        Owner.Name = name + SHADOW_NAME_SUFFIX;
        this.transformToFollow = transformToFollow;
        OnEnabled();
        picture = Get<SpriteRenderer>();
        size = Transform.LocalScale;
    }

    /// <summary>It has not followed while it was hidden.</summary>
    protected override void OnEnabled()
    {
        if (transformToFollow != null) Transform.Position = transformToFollow.Position;
    }

    protected override void LateUpdate()
    {
        if (transformToFollow is null) return;
        if (transformToFollow == null)
        {
            Owner.Destroy();
            return;
        }

        // Whoever is suddenly elsewhere has it there at once.
        const float Elsewhere = 3;
        Vector3 place = transformToFollow.Position, before = Transform.Position;
        float farthest = Glide * Time.Delta;
        if (MathF.Abs(place.X - before.X) < Elsewhere) place.Z = before.Z + Math.Clamp(place.Z - before.Z, -farthest, farthest);
        float floor = Floor.HeightAt(place.Z), height = Math.Clamp((place.Y - floor) / FarUp, 0, 1);
        Transform.Position = place with { Y = floor };
        Transform.LocalScale = size * float.Lerp(1, LeastSize, height);
        picture?.Colour = Colour.White with { A = float.Lerp(1, LeastShade, height) };
    }
}
