namespace Quillotar.DeepLinking;

/// <summary>A link that may lead into the game.</summary>
public sealed class DeepLinkData
{
    public bool enabled;
    public string scheme = "";
    public string authority = "";
    public string route = "";

    public bool Matches(Uri link) =>
        scheme.ToLowerInvariant() == link.Scheme
        && authority.ToLowerInvariant() == link.Authority
        && route.Trim('/') == link.AbsolutePath.Trim('/');
}
