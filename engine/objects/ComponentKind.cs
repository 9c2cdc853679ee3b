using System.Reflection;

namespace Engine;

/// <summary>What the loop must know of a class of components: its order and which callbacks it has. Read once a class.</summary>
sealed class ComponentKind
{
    static readonly Dictionary<Type, ComponentKind> known = [];

    public readonly OrderTable.Orders Order;
    public readonly bool HasPhysicsStep, HasUpdate, HasAnimate, HasLateUpdate, HasVisible, HasTrigger, HasTrigger2D, HasPause;

    ComponentKind(Type type)
    {
        Order = OrderTable.Of(type);
        HasPhysicsStep = Overrides(type, nameof(Component.PhysicsStep));
        HasUpdate = Overrides(type, nameof(Component.Update));
        HasAnimate = Overrides(type, nameof(Component.Animate));
        HasLateUpdate = Overrides(type, nameof(Component.LateUpdate));
        HasVisible = Overrides(type, nameof(Component.OnVisible)) || Overrides(type, nameof(Component.OnInvisible));
        HasTrigger = HearsTriggers(type, typeof(Collider));
        HasTrigger2D = HearsTriggers(type, typeof(Collider2D));
        HasPause = Overrides(type, nameof(Component.OnPause)) || Overrides(type, nameof(Component.OnQuit));
    }

    public static ComponentKind Of(Type type)
    {
        if (!known.TryGetValue(type, out ComponentKind? kind)) known[type] = kind = new ComponentKind(type);
        return kind;
    }

    public static void Forget() => known.Clear();

    static bool HearsTriggers(Type type, Type collider) =>
        Overrides(type, nameof(Component.OnTriggerEnter), collider) || Overrides(type, nameof(Component.OnTriggerStay), collider);

    /// <param name="parameter">Of methods with one name, the one that takes this.</param>
    static bool Overrides(Type type, string method, Type? parameter = null)
    {
        const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (MethodInfo found in type.GetMember(method, MemberTypes.Method, Instance).Cast<MethodInfo>())
        {
            if (found.IsVirtual && found.GetBaseDefinition().DeclaringType == typeof(Component)
                && found.DeclaringType != typeof(Component)
                && (parameter is null || found.GetParameters()[0].ParameterType == parameter)) return true;
        }

        return false;
    }
}
