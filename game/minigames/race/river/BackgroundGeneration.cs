namespace Mollips.PetsRacing;

/// <summary>A tile of the river. When it has left the view it joins the others again at their front.</summary>
public sealed class BackgroundGeneration : Component
{
    public required BoxCollider groundCollider;

    /// <summary>How many tiles lie in a row.</summary>
    int timesRepeat = 2;

    float groundHorizontalLength;

    public void SetRepeat(int times) => timesRepeat = times;

    protected override void Wake() => groundHorizontalLength = groundCollider.Size.X / 2;

    protected override void Update()
    {
        if (Camera.Main!.BoundsMin().X > Transform.Position.X + groundHorizontalLength) RepositionBackground();
    }

    void RepositionBackground() => Transform.Position += new Vector3(2 * groundHorizontalLength * timesRepeat, 0, 0);
}
