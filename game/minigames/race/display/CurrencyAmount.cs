namespace Mollips.PetsRacing;

/// <summary>A part of the prize for a place.</summary>
public readonly record struct CurrencyAmount(CurrencyItem currency, int amount);
