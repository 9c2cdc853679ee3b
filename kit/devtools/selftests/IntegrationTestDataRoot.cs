namespace Quillotar;

/// <summary>The file <c>Quillotar/integration_tests</c>: what the maker says of this build.</summary>
public sealed class IntegrationTestDataRoot
{
    public IntegrationTestData[] data = [];

    public bool IsOn(string argument) => Array.Find(data, entry => entry.argument == argument) is { enabled: true };
}
