using Quillotar.Logging;

namespace Quillotar.VexaPulsePackage;

/// <summary>Something that has happened.</summary>
/// <param name="realtimeSinceStartup">When, in real seconds since the start.</param>
/// <param name="isTrimmed">Some of its parameters were too long and have been cut.</param>
sealed record VexaPulseEvent(
    string eventName,
    EventType eventType,
    IReadOnlyList<(string Key, string? Value)> eventParameters,
    Action<SendResult>? sendResultAction,
    bool isTrimmed,
    double realtimeSinceStartup)
{
    public void InvokeResultAction(SendResult result)
    {
        try
        {
            sendResultAction?.Invoke(result == SendResult.Success && isTrimmed ? SendResult.SuccessTrimmed : result);
        }
        catch (Exception e)
        {
            VexaLogger.LogException(e);
        }
    }
}
