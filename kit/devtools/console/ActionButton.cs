namespace Quillotar.Utils.Debug.Console;

/// <summary>The invisible corner of the screen, upper right, that counts presses in a row.</summary>
public sealed class ActionButton : Component
{
    const float Side = 120;

    public static int actions_couted { get; private set; }

    public static void Reset() => actions_couted = 0;

    protected override void Start() => Reset();

    protected override void Update()
    {
        PrimaryPointer pointer = Input.Pointer;
        if (!pointer.IsPressed) return;
        bool isInside = pointer.Position.X >= Screen.Width - Side && pointer.Position.Y >= Screen.Height - Side;
        actions_couted = isInside ? actions_couted + 1 : 0;
    }
}
