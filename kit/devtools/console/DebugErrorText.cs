using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>A fault of the makers' own, in large letters over the game, while the console is open and no tab hides it.</summary>
public sealed class DebugErrorText : Component
{
    const float Outline = 2;

    static readonly Vector2[] copies = [new(-Outline, 0), new(Outline, 0), new(0, -Outline), new(0, Outline), Vector2.Zero];

    /// <summary>The last one lies on its black outline.</summary>
    public required Text[] labelError { get; init; }

    public static DebugErrorText Add(SceneObject parent)
    {
        SceneObject error = new("error", parent, active: false, rect: true);
        error.RectTransform.Stretch(bottom: LineHeight + Gap);
        return error.Add(new DebugErrorText { labelError = [.. copies.Select(offset => AddCopy(error, offset))] });
    }

    /// <param name="text">None says what was said last.</param>
    public static void Show(string? text = null)
    {
        if (!DebugConsole.console_open || DebugConsole.instance?.error_text is not { } error) return;
        foreach (Text label in error.labelError) label.Value = text ?? label.Value;
        error.Owner.SetActive(true);
    }

    public static void Close() => DebugConsole.instance?.error_text.Owner.SetActive(false);

    static Text AddCopy(SceneObject error, Vector2 offset)
    {
        SceneObject copy = new("copy", error, rect: true);
        copy.RectTransform.Stretch();
        copy.RectTransform.AnchoredPosition += offset;
        return copy.Add(new Text
        {
            Value = "Check console for errors!",
            Size = 48,
            Colour = offset == Vector2.Zero ? Red : new Colour(0, 0, 0),
            Alignment = new Vector2(0.5f, 0),
            Wraps = true,
            TakesPointer = false,
        });
    }
}
