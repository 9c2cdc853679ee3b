using System.Globalization;
using Quillotar;

namespace Tests;

/// <summary>Plays the Android side: notes what it is asked, answers as told, and speaks through the listeners that it has been given.</summary>
sealed class AndroidStandIn : IAndroid
{
    /// <summary>By method or field. What stands here by no name is answered with nothing.</summary>
    public Dictionary<string, object?> Answers { get; } = [];

    public List<string> Calls { get; } = [];

    public Dictionary<string, Action<string, string[]>> Listeners { get; } = [];

    public IAndroidObject Open(string className) => new Thing(this, className[(className.LastIndexOf('.') + 1)..]);

    public IAndroidObject Create(string className) => Open(className);

    public IAndroidObject Listen(string interfaceName, Action<string, string[]> called)
    {
        IAndroidObject listener = Open(interfaceName);
        Listeners[listener.ToString()!] = called;
        return listener;
    }

    sealed class Thing(AndroidStandIn android, string name) : IAndroidObject
    {
        readonly SortedDictionary<string, object?> fields = [];

        public T? Call<T>(string method, params object?[] arguments) => CallStatic<T>(method, arguments);

        public void CallStatic(string method, params object?[] arguments) => CallStatic<object>(method, arguments);

        public T? CallStatic<T>(string method, params object?[] arguments)
        {
            android.Calls.Add(string.Create(CultureInfo.InvariantCulture, $"{name}.{method}({string.Join(", ", arguments)})"));
            return Answer<T>(method);
        }

        public T? GetStatic<T>(string field) => Answer<T>(field);

        public void Set<T>(string field, T value) => fields[field] = value;

        public void Dispose() { }

        public override string ToString() =>
            fields.Count == 0 ? name : $"{name} {{{string.Join(", ", fields.Select(static field => $"{field.Key} = {field.Value}"))}}}";

        /// <summary>Asked for an object, it has one that is called after the question.</summary>
        T? Answer<T>(string question) =>
            android.Answers.TryGetValue(question, out object? answer) ? (T?)answer
            : typeof(T) == typeof(IAndroidObject) ? (T)(object)new Thing(android, question)
            : default;
    }
}
