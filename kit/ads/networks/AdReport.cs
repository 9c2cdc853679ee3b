namespace Quillotar;

/// <summary>What the library of an outside network tells of its ads.</summary>
/// <param name="type">One of the types of <see cref="AdData"/>.</param>
/// <param name="text">What else it has to say.</param>
/// <param name="code">Number of the error or of the placement, where there is one.</param>
public readonly record struct AdReport(string type, AdEvent what, string text = "", int code = 0);
