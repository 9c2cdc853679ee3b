namespace Quillotar;

/// <summary>Something that this build is meant to contain, or a test that it is to run.</summary>
public sealed class IntegrationTestData
{
    /// <summary>The name of what is switched on or off; empty for a test.</summary>
    public string argument = "";

    /// <summary>The name of a test; empty for a switch.</summary>
    public string test_class = "";

    public bool enabled;
}
