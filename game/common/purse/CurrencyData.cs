namespace Mollips;

/// <summary>What a currency looks like.</summary>
/// <param name="spriteBorder">Lies behind pickups.</param>
/// <param name="spriteSlot">Shown where the player has none.</param>
public readonly record struct CurrencyData(Sprite? sprite, Sprite? spriteBorder, Sprite? spriteSlot);
