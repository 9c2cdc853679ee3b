namespace Quillotar.DeepLinking;

/// <summary>The method takes the links with this path. What stands behind the question mark fills its parameters by name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DLRouteAttribute(string route = "") : Attribute
{
    public string route { get; } = route;
}
