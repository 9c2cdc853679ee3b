namespace Mollips;

/// <summary>Offers to shorten the time until an egg hatches.</summary>
public sealed class EggSkipUI : UserInterfaceBase
{
    /// <summary>The egg that the offer is about.</summary>
    public Egg? egg { get => field == null ? null : field; private set; }

    public void Init(Egg egg) => this.egg = egg;
}
