using System.Globalization;
using System.Reflection;
using Quillotar.Logging;
using Quillotar.Utils;
using Quillotar.Utils.Debug;

namespace Quillotar.DeepLinking;

/// <summary>Takes the links with which the game is opened to the methods that wait for them, if they may lead into the game.</summary>
public sealed class DeepLinkingManager : Component
{
    /// <summary>No link of ours is longer.</summary>
    const int LongestLink = 2000;

    const BindingFlags method_binding_flags =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Without it every link is ignored.</summary>
    public DeepLinkConfigObject? deep_link_config;

    /// <summary>Those that also take the link with which the game is started.</summary>
    public List<object> controllers = [];

    readonly HashSet<object> deep_link_controller_instances = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<(string Scheme, string Authority), List<RouteMethodInstance>> controller_routes = [];
    DeepLinkData[] enabled_deep_links = [];

    public static DeepLinkingManager? instance { get => field.Living(); private set; }

    /// <param name="controller">Its class has a <see cref="DLControllerAttribute"/>.</param>
    public void RegisterController(object? controller)
    {
        if (controller is null)
        {
            Say("Error! Cannot register a null controller");
            return;
        }

        Type type = controller.GetType();
        if (!deep_link_controller_instances.Add(controller))
        {
            Say($"Warning! Deep link controller of type '{type.Name}' already registered");
            return;
        }

        if (type.GetCustomAttribute<DLControllerAttribute>() is not { } declaration)
        {
            Say($"Error! Cannot register controller. Class '{type.Name}' is missing {nameof(DLControllerAttribute)}");
            return;
        }

        foreach (MethodInfo method in type.GetMethods(method_binding_flags))
        {
            if (method.GetCustomAttribute<DLRouteAttribute>() is not { } route) continue;
            (string, string) address = (declaration.scheme, declaration.authority);
            if (!controller_routes.TryGetValue(address, out List<RouteMethodInstance>? routes)) controller_routes[address] = routes = [];
            routes.Add(new RouteMethodInstance(controller, method, route.route.Trim('/')));
        }
    }

    /// <summary>A link that nobody waits for is ignored; one that is damaged or fails is a line in the log.</summary>
    public void OnDeepLinkActivated(string url)
    {
        if (url.Length > LongestLink || !Links.TryRead(url, out Uri? link))
        {
            VexaLogger.LogError($"This link cannot be followed: {Json.Write(url.Length > 100 ? url[..100] + "..." : url)}");
            return;
        }

        if (!enabled_deep_links.Any(known => known.Matches(link))) return;
        string path = link.AbsolutePath.Trim('/');
        if (controller_routes.GetValueOrDefault((link.Scheme, link.Authority))?.Find(known => known.route == path) is not { } handler) return;
        try { handler.method.Invoke(handler.class_instance, GetMethodParameters(handler.method, link.ParseQueryString())); }
        catch (TargetInvocationException e) { Log.Exception(e.InnerException ?? e, handler.class_instance.GetType().Name, handler.method.Name); }
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        SDKDebug.InitDebugService(SDKDebug.ServiceName.DeepLinking);
        enabled_deep_links =
        [
            .. (deep_link_config?.platform_deep_link_data ?? [])
                .Where(static platform => platform.enabled && platform.platform == PlatformUtils.GetCurrentPlatformName())
                .SelectMany(static platform => platform.deep_links).Where(static link => link.enabled),
        ];
        foreach (object controller in controllers) RegisterController(controller);
        if (Links.Start is not { Length: > 0 } start) return;
        Links.Start = null;
        OnDeepLinkActivated(start);
    }

    static void Say(string message) => SDKDebug.Log(SDKDebug.ServiceName.DeepLinking, "[DeepLinking] " + message);

    /// <summary>What the link lacks, or what cannot be read, stays empty.</summary>
    static object?[] GetMethodParameters(MethodInfo method, IReadOnlyDictionary<string, string> values)
    {
        ParameterInfo[] parameters = method.GetParameters();
        object?[] arguments = new object?[parameters.Length];
        for (int i = 0; i < parameters.Length; i++)
        {
            (string name, Type type) = (parameters[i].Name!, parameters[i].ParameterType);
            if (!values.TryGetValue(name, out string? value)) continue;
            try { arguments[i] = ConvertParameter(Uri.UnescapeDataString(value), type); }
            catch (Exception e)
            {
                Say($"Error! Provided parameter {name} cannot be converted to {type}. \nFull message: {e.Message}");
            }
        }

        return arguments;
    }

    /// <param name="type">For an array the values stand between semicolons.</param>
    static object ConvertParameter(string value, Type type)
    {
        if (type.IsEnum) return Enum.Parse(type, value);
        if (type.GetElementType() is not { } element) return Convert.ChangeType(value, type, CultureInfo.CurrentCulture);
        string[] pieces = value.Split(';');
        Array values = Array.CreateInstance(element, pieces.Length);
        for (int i = 0; i < pieces.Length; i++) values.SetValue(ConvertParameter(pieces[i], element), i);
        return values;
    }

    sealed record RouteMethodInstance(object class_instance, MethodInfo method, string route);
}
