namespace Engine;

/// <summary>
/// Who wakes, starts and updates before whom: lower numbers first, 0 where nothing is said. The game fills it in one place.
/// A class without numbers takes those of its base class. Equal numbers keep the order in which the objects were made.
/// </summary>
public static class OrderTable
{
    static readonly Dictionary<Type, Orders> orders = new()
    {
        // The interface answers right after the game has looked at the touches, before anything else moves.
        [typeof(EventSystem)] = new Orders(int.MinValue, 0, -90, 0),
    };

    internal readonly record struct Orders(int Wake, int Start, int Update, int LateUpdate);

    public static void Set<T>(int wake = 0, int start = 0, int update = 0, int lateUpdate = 0) where T : Component
    {
        orders[typeof(T)] = new Orders(wake, start, update, lateUpdate);
        ComponentKind.Forget();
    }

    internal static Orders Of(Type type)
    {
        for (Type? t = type; t is not null && t != typeof(Component); t = t.BaseType)
        {
            if (orders.TryGetValue(t, out Orders found)) return found;
        }

        // What the engine brings (renderers, colliders, cameras) must serve from the first wake on.
        return new Orders(type.Assembly == typeof(Component).Assembly ? int.MinValue : 0, 0, 0, 0);
    }
}
