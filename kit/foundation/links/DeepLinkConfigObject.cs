namespace Quillotar.DeepLinking;

/// <summary>The links that may lead into the game, for each platform.</summary>
public sealed class DeepLinkConfigObject : DataAsset
{
    public List<PlatformDeepLinkData> platform_deep_link_data = [];

    public sealed class PlatformDeepLinkData
    {
        public bool enabled;
        public string platform = "";
        public List<DeepLinkData> deep_links = [];
    }
}
