using Quillotar;
using Quillotar.Utils.Debug.Console;
using static Quillotar.IntegrationTestResult;

namespace Tests;

public sealed class SelfTestTests : FreshKit
{
    static ContentIntegrationTest Content => DebugConsole.instance!.console.GetTab<ContentIntegrationTest>("Integration tests")!;

    static ConsoleButton Button => DebugConsole.instance!.console.GetButtonForTab("Integration tests")!;

    static string[] Rows =>
        [.. Content.List.GetAllInChildren<IntegrationTestEntry>(includeInactive: true).Select(static row => row.text.Value)];

    [Fact]
    public void This_build_passes_its_own_tests_at_the_first_attempt()
    {
        StartKit();
        Wait(4.9f);
        Assert.StartsWith("Time till next attempt: 0.", Content.status.Value);
        Wait(0.3f);
        Assert.Equal("All integration tests passed", Content.status.Value);
        Assert.Equal(5, Rows.Length);
        Assert.Equal("<color=#00FF00>Quillotar Intro</color>", Rows[^1]);
        Assert.False(Button.WarningEnabled);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("null")]
    [InlineData("""{"data":[{"argument":""")]
    public void Without_a_readable_list_it_says_that_no_tests_ran(string? list)
    {
        Begin(list);
        Wait(6);
        Assert.Equal("No integration tests ran: there is no list of them", Content.status.Value);
        Assert.Empty(Rows);
    }

    [Fact]
    public void Attempts_go_on_with_longer_pauses_until_nothing_fails_and_a_test_that_breaks_stops_no_other()
    {
        Begin("""
            {"data":[{"test_class":"Quillotar.KidozTest"},
             {"test_class":"Quillotar.DummyTest","enabled":true},{"test_class":"Quillotar.QuillotarIntroTest","enabled":true}]}
            """);
        const string Failed = "<color=#FF0000>Dummy Test</color>", Passed = "<color=#00FF00>Dummy Test</color>";
        foreach ((float seconds, string row) in ((float, string)[])[(5.2f, Failed), (10, Failed), (19, Failed), (1.5f, Passed)])
        {
            Wait(seconds);
            Assert.Equal([row, "<color=#00FF00>Quillotar Intro</color>"], Rows[4..]);
            Assert.Equal(row == Failed, Button.HasError);
        }

        Assert.Equal("All integration tests passed", Content.status.Value);
    }

    [Fact]
    public void A_test_that_the_build_does_not_contain_fails_and_a_warning_hides_no_failure()
    {
        Begin("""{"data":[{"test_class":"Quillotar.Gone","enabled":true}]}""");
        Wait(5.2f);
        Assert.Equal("<color=#FF0000>Quillotar.Gone</color>", Rows[^1]);
        PackageTest test = new() { name = "", CheckIfPackagesWereAdded = static () => false, CheckIfPackagesInitialised = static () => null };
        Assert.Equal([Result.Failed, Result.Failed, Result.Warning], test.TestIntegration(new()).Select(static line => line.result));
    }

    [Fact]
    public void A_place_for_ads_fails_that_the_configuration_lacks()
    {
        StartKit();
        Wait(1);
        AppConfig.ads.RemoveAll(static place => place.keyword == "reward_coins");
        List<IntegrationTestResult> results = new AdServicesIntegrationTest { name = "Ads" }.TestIntegration(new());
        Assert.Equal(
            ["Ads", "Total: 0 Enabled: 0, Keyword: reward_coins"],
            results.Where(static line => line.result == Result.Failed).Select(static line => line.text));
    }

    /// <summary>With another list than that of this build.</summary>
    static void Begin(string? list)
    {
        StartKit();
        IntegrationTestController own = Quillotar.Quillotar.instance!.Get<IntegrationTestController>()!;
        own.Owner.Add(new IntegrationTestController { List = list, Known = own.Known });
        own.Destroy();
    }
}
