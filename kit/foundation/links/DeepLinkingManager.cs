namespace Quillotar.DeepLinking;

/// <summary>Takes the links with which the game is opened. No link leads to a desktop game.</summary>
public sealed class DeepLinkingManager : Component
{
    public static DeepLinkingManager? instance { get => field == null ? null : field; private set; }

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(instance)) instance = this;
    }
}
