namespace Quillotar;

/// <summary>A component that the Android side reaches by the name of its object.</summary>
public interface IAndroidMessages
{
    void OnMessage(string method, string text);
}
