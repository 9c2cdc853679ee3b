using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>Looks whether the build that runs is as it should be.</summary>
public abstract class IntegrationTest
{
    public required string name { get; init; }

    /// <returns>What it found as a whole, then each thing.</returns>
    public abstract List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data);

    /// <summary>A warning never hides a failure.</summary>
    protected static Result Worst(List<IntegrationTestResult> lines) => lines.Max(static line => line.result);
}
