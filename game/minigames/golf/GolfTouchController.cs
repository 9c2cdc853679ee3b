namespace Mollips.Golf;

/// <summary>There is nothing in the garden but buttons, which hear their fingers themselves.</summary>
public sealed class GolfTouchController : SilentTouchController;
