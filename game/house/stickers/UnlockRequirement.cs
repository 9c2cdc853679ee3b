namespace Mollips;

/// <summary>What earns a sticker.</summary>
public enum UnlockRequirement
{
    /// <summary>A creature has grown up.</summary>
    Animal = 0,
    StoryTime = 1,
    Ad = 2,
}
