namespace Mollips;

/// <summary>Tells whether the game runs on iOS.</summary>
public sealed class IsIOSCondition : Component
{
    public static bool GetValue() => OperatingSystem.IsIOS();

    public bool ConditionMet() => GetValue();
}
