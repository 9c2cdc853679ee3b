using Mollips.DecorateMode;

namespace Mollips;

/// <summary>What runs along the foot of a wall, to which it belongs.</summary>
public sealed class BaseboardDecoratable : Decoratable<DecorationBaseboardSO>
{
    protected override void Write(DecorationBaseboardSO? option, string prefix)
    {
        if (option is not null) Look.SetFloat(prefix + "RepeatX", option.RepeatX);
        Look.SetFloat(prefix + "Height", option?.Height ?? 0);
    }
}
