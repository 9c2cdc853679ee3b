using Mollips;

namespace Tests;

public sealed class WeightedAnimTests
{
    [Fact]
    public void Variants_come_up_by_their_weight_with_one_share_more_for_the_first()
    {
        Chance.Seed(7);
        WeightedAnimList list = new();
        foreach (string name in (string[])["first", "second"]) list.Add(new SpineAni(new AnimationReference("creature", name), 0), 1);
        int first = Enumerable.Range(0, 3000).Count(_ => list.Anim(-1).referenceAnimation.Name == "first");
        Assert.InRange(first, 1850, 2150);
        Assert.Equal("second", list.Anim(1).referenceAnimation.Name);
    }

    [Fact]
    public void The_sound_goes_with_the_variant_that_was_picked()
    {
        WeightedAnimSoundList list = new();
        SoundItem snore = new() { name = "snore" };
        list.Add(new SpineAni(new AnimationReference("creature", "sleep"), 0), 1, [snore]);
        Assert.Null(list.GetCurrentSound());
        list.RandomAnim();
        Assert.Same(snore, list.GetCurrentSound());
    }
}
