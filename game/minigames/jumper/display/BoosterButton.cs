namespace Mollips.JumperV3;

/// <summary>A booster on the screen with the number of its uses.</summary>
/// <param name="Place">Where new uses fly to; it is there even when the button is not.</param>
public sealed record BoosterButton(Button Button, Text Amount, Transform Place);
