namespace Mollips;

/// <summary>The variants of one motion, of which each play picks one by chance.</summary>
public class WeightedAnimList
{
    protected readonly List<WeightedAnim> anims = [];

    public int Count => anims.Count;

    public WeightedAnim this[int index]
    {
        get => anims[index];
        set => anims[index] = value;
    }

    public void Add(SpineAni anim, int weight) => anims.Add(new WeightedAnim(anim, weight));

    /// <param name="index">-1 for one by chance.</param>
    public SpineAni Anim(int index) => index == -1 ? RandomAnim() : SpecificAnim(index);

    public virtual SpineAni RandomAnim() => anims[RandomIndex()].animation;

    public virtual SpineAni SpecificAnim(int index) => anims[index].animation;

    public SpineAni[] GetSpecificAnims(int[] sequence) => Array.ConvertAll(sequence, SpecificAnim);

    /// <summary>A new list: the other's entries, then these.</summary>
    public WeightedAnimList Chain(WeightedAnimList other)
    {
        WeightedAnimList chain = new();
        chain.anims.AddRange(other.anims);
        chain.anims.AddRange(anims);
        return chain;
    }

    /// <summary>By weight; the first entry has one share more than its own.</summary>
    protected int RandomIndex()
    {
        int drawn = Chance.Range(0, GetSumOfWeights()), total = 0;
        for (int i = 0; i < anims.Count; i++)
        {
            total += Math.Max(1, anims[i].weight);
            if (total >= drawn) return i;
        }

        return 0;
    }

    int GetSumOfWeights()
    {
        int sum = 1;
        foreach (WeightedAnim anim in anims) sum += Math.Max(1, anim.weight);
        return sum;
    }
}
