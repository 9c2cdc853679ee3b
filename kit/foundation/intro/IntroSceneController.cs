namespace Quillotar;

/// <summary>Marks the intro scene.</summary>
public sealed class IntroSceneController : Component;
