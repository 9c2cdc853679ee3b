using Engine;

namespace Mollips;

/// <summary>What a currency looks like.</summary>
public readonly record struct CurrencyData(Sprite? sprite, Sprite? spriteBorder);
