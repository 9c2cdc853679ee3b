using System.Text.Json;
using Quillotar.Logging;
using Quillotar.Utils;
using Quillotar.Utils.Debug.Console;
using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>Lets the game test itself soon after its start, and again after ever longer pauses until nothing fails.</summary>
public sealed class IntegrationTestController : Component
{
    /// <summary>In their order. One that the build does not contain has no test.</summary>
    readonly List<(string Name, IntegrationTest? Test)> integration_tests = [];

    IntegrationTestDataRoot integration_data = new();
    ContentIntegrationTest content = null!;
    float timer = 5, next_timer = 10;
    bool isOver;

    /// <summary>What the maker says of this build, and which tests it is to run.</summary>
    public required string? List { get; init; }

    /// <summary>The tests that the list can name.</summary>
    public required IReadOnlyList<(string Name, IntegrationTest Test)> Known { get; init; }

    protected override void Start()
    {
        content = DebugConsole.instance!.console.GetTab<ContentIntegrationTest>("Integration tests")!;
        if (Read(List) is { data: not null } data)
        {
            integration_data = data;
            AddTests();
            return;
        }

        isOver = true;
        content.ShowStatus("No integration tests ran: there is no list of them");
    }

    protected override void Update()
    {
        if (isOver || !content.UpdateTestResult_State) return;
        timer -= TimeUtils.capped_unscaled_delta_time;
        if (timer >= 0)
        {
            content.UpdateTimer(timer);
            return;
        }

        timer = next_timer;
        next_timer *= 2;
        isOver = true;
        foreach ((string name, IntegrationTest? test) in integration_tests)
        {
            List<IntegrationTestResult> results = Run(name, test);
            isOver &= results[0].result != Result.Failed;
            content.UpdateTestResult(name, results);
        }

        if (isOver) content.ShowPassed();
    }

    static IntegrationTestDataRoot? Read(string? list)
    {
        try
        {
            if (list is not null) return Json.Read<IntegrationTestDataRoot>(list);
            VexaLogger.Log("No test integration data file found!");
        }
        catch (JsonException e)
        {
            VexaLogger.LogError($"The list of integration tests is damaged: {e.Message}");
        }

        return null;
    }

    void AddTests()
    {
        IntegrationTest[] always =
        [
            new CompliantIntegrationTest { name = "Compliant Test" },
            new DefaultPackagesIntegrationTest { name = "Default Packages Test" },
            new AdServicesIntegrationTest { name = "Ad Services Test" },
            new AdvertisingIDIntegrationTest { name = "Advertising ID Test" },
        ];
        foreach (IntegrationTest test in always) integration_tests.Add((test.name, test));
        foreach (IntegrationTestData entry in integration_data.data)
        {
            if (!entry.enabled || entry.test_class == "") continue;
            integration_tests.Add((entry.test_class, Known.FirstOrDefault(known => known.Name == entry.test_class).Test));
        }
    }

    List<IntegrationTestResult> Run(string name, IntegrationTest? test)
    {
        if (test is null) return [new(name, Result.Failed), new("Could not find test class", Result.Failed)];
        try
        {
            return test.TestIntegration(integration_data);
        }
        catch (Exception e)
        {
            return [new(test.name, Result.Failed), new(e.ToString(), Result.Failed)];
        }
    }
}
