namespace Quillotar;

/// <summary>The Android side of a game, where the maker's libraries for phones live.</summary>
public interface IAndroid
{
    /// <summary>The class with this full name, for its static methods and fields.</summary>
    IAndroidObject Open(string className);

    /// <summary>A new object of this class, made without arguments.</summary>
    IAndroidObject Create(string className);

    /// <summary>An object to hand over as a listener. Its calls arrive on whatever thread the other side likes.</summary>
    /// <param name="called">Takes the method's name and its arguments.</param>
    IAndroidObject Listen(string interfaceName, Action<string, string[]> called);
}
