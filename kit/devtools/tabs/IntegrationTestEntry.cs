namespace Quillotar.Utils.Debug.Console;

/// <summary>A row that tells how a test went. A click shows all that it found, and another one hides it.</summary>
public sealed class IntegrationTestEntry : Component, IPointerClick
{
    string fullText = "";
    bool showFull;

    public required Text text { get; init; }

    public static IntegrationTestEntry Add(SceneObject list)
    {
        SceneObject line = ConsoleControls.Line(list, isRow: true);
        return line.Add(new IntegrationTestEntry { text = ConsoleControls.Label(line) });
    }

    /// <param name="fullText">Its first line always shows.</param>
    public void Init(string fullText)
    {
        this.fullText = fullText.TrimEnd();
        Show();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        showFull = !showFull;
        Show();
    }

    void Show() => text.Value = showFull ? fullText : fullText.Split('\n', 2)[0];
}
