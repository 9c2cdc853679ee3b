namespace Mollips;

/// <summary>Makes things larger the nearer they are.</summary>
public sealed class DepthScaler : Component
{
    /// <summary>A step in depth that keeps two things made one after the other apart.</summary>
    const float Apart = 0.0001f;

    /// <summary>How many it has kept apart since the game was started.</summary>
    internal static int offs;

    public float scaleMultiplier = 1, scaleParam = 1;
    public bool incrementOffset;

    public float ScaleAtZ(float z) => scaleParam + (z / -10 * 0.25f);

    public void Scale()
    {
        Vector3 scale = new(scaleMultiplier * ScaleAtZ(Transform.Position.Z));
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }

    /// <summary>It was smaller before, or not there at all, and springs up to its size.</summary>
    /// <param name="share">How much of its size it has at first.</param>
    public void SpringUp(float share, float seconds)
    {
        float grown = scaleMultiplier;
        Grow(grown * share);
        Tween.Value(this, scaleMultiplier, grown, seconds, Grow).Ease(Ease.BackOut);

        void Grow(float size)
        {
            scaleMultiplier = size;
            Scale();
        }
    }

    protected override void Start()
    {
        if (incrementOffset) Transform.LocalPosition += new Vector3(0, 0, offs++ * Apart);
    }

    protected override void Update() => Scale();
}
