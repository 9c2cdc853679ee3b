namespace Mollips;

/// <summary>Variants with sounds: it remembers the last pick, whose sound then goes with it.</summary>
public sealed class WeightedAnimSoundList : WeightedAnimList
{
    int currentIndex = -1;

    public void Add(SpineAni anim, int weight, SoundItem[] sound) => anims.Add(new WeightedAnimSound(anim, weight, sound));

    public override SpineAni RandomAnim() => SpecificAnim(RandomIndex());

    public override SpineAni SpecificAnim(int index)
    {
        SpineAni anim = anims[index].animation;
        currentIndex = index;
        return anim;
    }

    /// <summary>A sound of the variant picked last, drawn anew each time; none before the first pick.</summary>
    public SoundItem? GetCurrentSound()
    {
        if (currentIndex < 0 || currentIndex >= Count) return null;
        return ((WeightedAnimSound)anims[currentIndex]).sounds is { } sounds ? SoundItem.Choose(sounds) : null;
    }

    public WeightedAnimSoundList Chain(WeightedAnimSoundList other)
    {
        WeightedAnimSoundList chain = new();
        chain.anims.AddRange(other.anims);
        chain.anims.AddRange(anims);
        return chain;
    }
}
