using System.Net;
using System.Net.Sockets;
using Quillotar;

namespace Tests;

public sealed class AppConfigTests : FreshKit
{
    const string Good = """{"info":{"country":"AT","production_app_id":"7<&"},"settings":{"next_ad_delay":42,"of tomorrow":[1]}}""";

    [Fact]
    public void Without_a_network_the_game_starts_with_its_own_configuration()
    {
        StartKit();
        Wait(0.2f);
        Assert.Equal(AppConfig.STATE_LOADED, AppConfig.state);
        Assert.True(AppConfig.using_embedded_config);
        Assert.Equal("XX", AppConfig.info!.country);
        Assert.Equal(AdServices.STATE_ENABLED, AdServices.state);
        Assert.True(AdServices.RewardedAdsEnabled());
    }

    [Fact]
    public void A_download_is_used_and_serves_later_starts_without_a_network()
    {
        using (ConfigServer server = new(Good))
        {
            Servers.ConfigMirrors = [server.Address, ""];
            StartKit();
            WaitForConfig();
            Assert.Equal(42, AppConfig.settings!.next_ad_delay);
            Assert.Equal(10, AppConfig.settings.ad_reward_time);
            Assert.StartsWith("/com.quillotar.mollips.android.json?lang=", Assert.Single(server.Questions));
            FileQueue.Wait(TimeSpan.FromSeconds(10));
            Assert.Equal(Good, File.ReadAllText(CachedConfig));
            Assert.Equal(
                "<?xml version=\"1.0\" encoding=\"utf-8\"?><data><settings><production_app_id>7&lt;&amp;</production_app_id></settings></data>",
                File.ReadAllText(Path.ChangeExtension(CachedConfig, "xml")));
        }

        Servers.ConfigMirrors = ["", ""];
        StartKit();
        WaitForConfig();
        Assert.False(AppConfig.using_embedded_config);
        Assert.Equal("AT", AppConfig.info!.country);
    }

    /// <summary>As makers write them.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("/")]
    public void Servers_are_found_with_a_closing_slash_and_without(string slash)
    {
        using ConfigServer server = new(Good);
        string address = server.Address.TrimEnd('/') + slash;
        (Servers.ConfigMirrors, Servers.Events, Servers.Reports) = ([address, ""], address, address);
        File.WriteAllText(MainFile, "{");
        StartKit();
        Settle(() => server.Questions.Count == 3);
        Assert.Equal(["/api/v1/co", "/com.quill", "/v3/insert"], server.Questions.Select(static question => question[..10]).Order());
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>Welcome to the hotel</html>")]
    [InlineData("null")]
    [InlineData(" {\"info\":{},\"settings\":{}}")]
    [InlineData("\uFEFF{\"info\":{},\"settings\":{}}")]
    [InlineData("{\"info\":{},\"settings\":{}")]
    [InlineData("{\"settings\":{}}")]
    [InlineData("{\"info\":{},\"settings\":null}")]
    [InlineData("{\"info\":{},\"settings\":{\"next_ad_delay\":99999999999}}")]
    [InlineData("{\"info\":{},\"settings\":{\"next_ad_delay\":\"soon\"}}")]
    [InlineData("{\"info\":[],\"settings\":{}}")]
    [InlineData("{\"info\":{},\"settings\":{\"ab_tests\":{\"tests\":[null]}}}")]
    [InlineData(Good, "500 Internal Server Error")]
    public void A_bad_download_is_passed_over_and_spoils_nothing(string answer, string status = "200 OK")
    {
        Directory.CreateDirectory(Folders.Data);
        File.WriteAllText(CachedConfig, Good);
        using ConfigServer server = new(answer, status);
        Servers.ConfigMirrors = [server.Address, ""];
        StartKit();
        WaitForConfig();
        Assert.Equal(42, AppConfig.settings!.next_ad_delay);
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        Assert.Equal(Good, File.ReadAllText(CachedConfig));
    }

    [Theory]
    [InlineData("\"ads\": [")]
    [InlineData("\"ad\": [")]
    [InlineData("\"ad_networks\": [")]
    public void A_gap_in_a_list_leaves_the_shows_on(string list)
    {
        using ConfigServer server = new(Resources.Text("app_config.android")!.Replace(list, list + "null,"));
        Servers.ConfigMirrors = [server.Address, ""];
        StartKit();
        WaitForConfig();
        Assert.False(AppConfig.using_embedded_config);
        Assert.True(AdServices.RewardedAdsEnabled());
    }

    [Fact]
    public void Silent_servers_and_a_damaged_cache_hold_nobody_up()
    {
        File.WriteAllText(CachedConfig, Good[..40]);
        using ConfigServer silent = new(null), other = new(null);
        Servers.ConfigMirrors = [silent.Address, other.Address];
        StartKit();
        Wait(29);
        Assert.Equal(AppConfig.STATE_LOADING, AppConfig.state);
        Wait(32);
        Assert.Equal(AppConfig.STATE_LOADED, AppConfig.state);
        Assert.True(AppConfig.using_embedded_config);
    }

    [Fact]
    public void A_server_that_cannot_be_reached_is_given_up_after_seconds()
    {
        using Socket busy = new(SocketType.Stream, ProtocolType.Tcp), waiting = new(SocketType.Stream, ProtocolType.Tcp);
        busy.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        busy.Listen(backlog: 0);
        waiting.Connect(busy.LocalEndPoint!);
        Servers.ConfigMirrors = [$"http://{busy.LocalEndPoint}/", ""];
        StartKit();
        Settle(static () => AppConfig.state == AppConfig.STATE_LOADED);
        Assert.True(AppConfig.using_embedded_config);
    }

    [Fact]
    public void A_service_that_watches_ads_delays_the_release_for_five_seconds_at_most()
    {
        File.WriteAllText(CachedConfig, """{"info":{},"settings":{"soomla_app_key":"key"}}""");
        SilentService service = new();
        ISAdsQualitySdkWrapper.Service = service;
        try
        {
            StartKit();
            Wait(4.5f);
            Assert.Equal(AppConfig.STATE_LOADING, AppConfig.state);
            Assert.True(service.Config!.Coppa);
            Wait(1);
            Assert.Equal(AppConfig.STATE_LOADED, AppConfig.state);

            string id = service.Config.UserId;
            StartKit();
            Wait(0.2f);
            OnAnotherThread(service.Config.Callback.adQualitySdkInitSuccess);
            Wait(0.1f);
            Assert.Equal(AppConfig.STATE_LOADED, AppConfig.state);
            Assert.Equal(id, service.Config.UserId);
        }
        finally
        {
            ISAdsQualitySdkWrapper.Service = null;
        }
    }

    [Theory]
    [InlineData("ALL", 1, 7)]
    [InlineData("DE;AT", 1, 7)]
    [InlineData("at", 1, 0)]
    [InlineData("", 1, 0)]
    [InlineData("ALL", 0, 0)]
    public void A_player_is_put_into_one_test_for_good(string countries, int share, int expected)
    {
        string test =
            $$"""{"test_id":7,"percentage":{{share}},"enabled_countries":"{{countries}}","variants":[{"variant_id":2,"parameters":"p"}]}""";
        File.WriteAllText(
            CachedConfig, """{"info":{"country":"AT"},"settings":{"ab_tests":{"tests":[{"percentage":1},TEST]}}}""".Replace("TEST", test));
        StartKit();
        Assert.Equal(ABTesting.STATE_INITIALIZING, ABTesting.state);
        Wait(2);
        Assert.Equal(expected, ABTesting.test_id);
        File.Delete(CachedConfig);
        StartKit();
        Assert.Equal(expected == 0 ? ABTesting.STATE_DISABLED : ABTesting.STATE_ENABLED, ABTesting.state);
        Assert.Equal((expected, expected == 0 ? null : "p"), (ABTesting.test_id, ABTesting.variant_parameters));
    }

    static void WaitForConfig()
    {
        for (int i = 0; i < 500 && AppConfig.state != AppConfig.STATE_LOADED; i++)
        {
            Thread.Sleep(2);
            World.Step(1f / 60);
        }

        Assert.Equal(AppConfig.STATE_LOADED, AppConfig.state);
    }

    sealed class SilentService : IAdQualityService
    {
        public AdQualityConfig? Config { get; private set; }

        public void SetUserConsent(bool consent) => Assert.False(consent);

        public void Initialize(string app_key, AdQualityConfig config) => Config = config;
    }
}
