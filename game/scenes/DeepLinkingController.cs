using Quillotar.DeepLinking;

namespace Mollips;

/// <summary>Each of its methods with a <see cref="DLRouteAttribute"/> would take a link into the game. There is none yet.</summary>
[DLController("quillotar", scheme = "vexalink")]
sealed class DeepLinkingController;
