namespace Quillotar;

/// <summary>
/// An object or a class of the Android side. Arguments and answers are texts, numbers, switches, arrays of texts, and other such objects.
/// </summary>
public interface IAndroidObject : IDisposable
{
    T? Call<T>(string method, params object?[] arguments);

    void CallStatic(string method, params object?[] arguments);

    T? CallStatic<T>(string method, params object?[] arguments);

    T? GetStatic<T>(string field);

    void Set<T>(string field, T value);
}
