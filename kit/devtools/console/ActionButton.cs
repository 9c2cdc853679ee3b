namespace Quillotar.Utils.Debug.Console;

/// <summary>The invisible corner of the screen, upper right, that counts presses in a row.</summary>
public sealed class ActionButton : Component
{
    /// <summary>In narrow windows it shrinks with the buttons there: who opens and closes the shop must not press it each time.</summary>
    const float Side = 120, ShareOfWidth = 0.075f;

    public static int actions_couted { get; private set; }

    public static void Reset() => actions_couted = 0;

    protected override void Start() => Reset();

    protected override void Update()
    {
        PrimaryPointer pointer = Input.Pointer;
        if (!pointer.IsPressed) return;
        float side = MathF.Min(Side, Screen.Width * ShareOfWidth);
        bool isInside = pointer.Position.X >= Screen.Width - side && pointer.Position.Y >= Screen.Height - side;
        actions_couted = isInside ? actions_couted + 1 : 0;
    }
}
