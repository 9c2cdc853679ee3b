namespace Quillotar;

/// <summary>A line of what a self-test has found.</summary>
public sealed record IntegrationTestResult(string text, IntegrationTestResult.Result result)
{
    /// <summary>The worst comes last.</summary>
    public enum Result
    {
        Succeeded,
        Warning,
        Failed,
    }
}
