namespace Quillotar.DeepLinking;

/// <summary>Its methods take the links with this scheme and host; see <see cref="DLRouteAttribute"/>.</summary>
/// <param name="authority">The host, in small letters.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DLControllerAttribute(string authority) : Attribute
{
    /// <summary>The game's own name in small letters, unless another one is given.</summary>
    public string scheme { get; init; } = Links.Scheme;

    public string authority { get; } = authority;
}
