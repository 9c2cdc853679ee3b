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
        Assert.Equal(4, Rows.Length);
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
        List<float> attempts = [];
        PackageTest shaky = new()
        {
            name = "Shaky",
            CheckIfPackagesWereAdded = () =>
            {
                attempts.Add(Time.Now);
                return Time.Now > 10 ? true : throw new InvalidOperationException("Test exception");
            },
            CheckIfPackagesInitialised = static () => Time.Now > 25,
        };
        Begin(
            """{"data":[{"test_class":"Shaky","enabled":true},{"test_class":"Half","enabled":true},{"test_class":"Off"}]}""",
            ("Shaky", shaky), ("Half", Make(null)));
        Wait(5.2f);
        Assert.Equal(["<color=#FF0000>Shaky</color>", "<color=#FFEB04>Half</color>"], Rows[^2..]);
        Assert.True(Button is { WarningEnabled: true, HasError: true });
        Wait(35);
        Assert.Equal([5, 15, 35], attempts.Select(MathF.Floor));
        Assert.Equal("<color=#00FF00>Shaky</color>", Rows[^2]);
        Assert.Equal("All integration tests passed", Content.status.Value);
    }

    [Fact]
    public void A_test_that_the_build_does_not_contain_fails_and_a_warning_hides_no_failure()
    {
        Begin("""{"data":[{"test_class":"Quillotar.Gone","enabled":true}]}""");
        Wait(5.2f);
        Assert.Equal("<color=#FF0000>Quillotar.Gone</color>", Rows[^1]);
        Assert.Equal(Result.Failed, Make(null, isAdded: false).TestIntegration(new IntegrationTestDataRoot())[0].result);
    }

    /// <summary>Whose services are off.</summary>
    static PackageTest Make(bool? starts, bool isAdded = true) => new()
    {
        name = "Half",
        CheckIfPackagesWereAdded = () => isAdded,
        CheckIfPackagesInitialised = () => starts,
    };

    /// <summary>The tests of a list in place of those of the build.</summary>
    static void Begin(string? list, params (string, IntegrationTest)[] known)
    {
        StartKit();
        IntegrationTestController own = Quillotar.Quillotar.instance!.Get<IntegrationTestController>()!;
        own.Owner.Add(new IntegrationTestController { List = list, Known = known });
        own.Destroy();
    }
}
