namespace Mollips;

/// <summary>Base of the components that each move one part of a creature.</summary>
public abstract class BaseAnimationController : Component
{
    protected ISpineAnimationsController controller = null!;

    /// <summary>Finds the skeleton on the same object; subclasses then build their lists.</summary>
    public virtual void Init()
    {
        if (Get<SkeletonRenderer>() is { } world) controller = new SpineAnimationsController(world);
        else if (Get<SkeletonGraphic>() is { } graphic) controller = new SpineUIAnimationsController(graphic);
        else Log.Error($"{GetType().Name} on \"{Name}\" finds no skeleton to move.");
    }

    protected WeightedAnimList AddRefs(WeightedAsset[] refs, AnimationTrack track)
    {
        WeightedAnimList anims = new();
        foreach (WeightedAsset entry in refs) anims.Add(controller.AddRef(entry.asset, (int)track), entry.weight);
        return anims;
    }

    protected WeightedAnimSoundList AddRefs(WeightedAssetSound[] refs, AnimationTrack track)
    {
        WeightedAnimSoundList anims = new();
        foreach (WeightedAssetSound entry in refs) anims.Add(controller.AddRef(entry.asset, (int)track), entry.weight, entry.sounds);
        return anims;
    }
}
