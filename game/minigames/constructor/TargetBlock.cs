namespace Mollips.ConstructorMinigame;

/// <summary>The outline of a block that is missing.</summary>
public sealed class TargetBlock : Component
{
    public BlockType blockType;
    public Colour defaultColor = Colour.White, completedColor = Colour.White;

    /// <summary>A block that rests here has filled it.</summary>
    public bool Completed { get; private set; }

    public SpriteRenderer renderer { get; private set; } = null!;

    public void SetCompleted(bool completed)
    {
        renderer.Colour = completed ? completedColor : defaultColor;
        Completed = completed;
    }

    protected override void Wake() => renderer = Get<SpriteRenderer>()!;
}
