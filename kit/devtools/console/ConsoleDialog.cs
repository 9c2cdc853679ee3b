namespace Quillotar.Utils.Debug.Console;

/// <summary>Asks something in front of the console. Escape takes it back, and only the next one closes the console.</summary>
public abstract class ConsoleDialog : Component
{
    public abstract void Cancel();
}
