namespace Mollips.Drawing;

/// <summary>A picture to choose: it hangs on a line by its peg and swings when it is touched.</summary>
public sealed class SheetOnLine : Component, IPointerPress
{
    const int Pegs = 4, InRow = 5;

    /// <summary>Turns about the peg.</summary>
    public required Transform paper;

    /// <summary>The lines of the picture.</summary>
    public required Image picture;
    public required Image peg;

    /// <summary>Says that it costs an advert.</summary>
    public required SceneObject advert;

    public void OnPointerDown(PointerEvent pointer) => Tween.Turn(paper, 2, 0.1f).Ease(Ease.SineInOut);

    public void OnPointerUp(PointerEvent pointer) => Tween.Turn(paper, 0, 0.4f).Ease(Ease.BackOut);

    /// <summary>Pegs of one colour hang neither side by side nor one below the other.</summary>
    protected override void Start()
    {
        int index = Transform.SiblingIndex;
        peg.Sprite = Resources.Sprite($"colouring/sheets/peg-{1 + ((index + (index / InRow)) % Pegs)}");
    }
}
