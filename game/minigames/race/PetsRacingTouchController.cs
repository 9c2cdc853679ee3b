namespace Mollips;

/// <summary>The race reads its fingers itself.</summary>
public sealed class PetsRacingTouchController : SilentTouchController;
