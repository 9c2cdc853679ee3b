namespace Mollips.DecorateMode;

/// <summary>Looks that the player sees together.</summary>
/// <param name="Icon">The picture on its tab.</param>
public sealed record DecorationPage(string Icon, DecorationParameterSO[] Options);
