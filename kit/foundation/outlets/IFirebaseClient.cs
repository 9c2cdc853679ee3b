namespace Quillotar;

/// <summary>What the kit asks of the client library of Firebase.</summary>
public interface IFirebaseClient
{
    /// <param name="answer">Told on any thread, once it is known, whether all that the client needs is there: "Available", or what is wrong.</param>
    void CheckDependencies(Action<string> answer);

    void SetAnalyticsCollectionEnabled(bool enabled);

    /// <param name="parameters">Texts, whole numbers (long) and fractions (double).</param>
    void LogEvent(string name, (string Name, object Value)[] parameters);
}
