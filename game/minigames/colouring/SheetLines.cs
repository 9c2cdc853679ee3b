namespace Mollips.Drawing;

/// <summary>Lines across the room with the pictures to choose from: two long rows, or in high windows four short ones of larger pictures.</summary>
public sealed class SheetLines : Component
{
    public const int Most = 4;

    const float SheetStep = 292;

    static readonly int[] usualRows = [5, 5], highRows = [3, 2, 3, 2];

    public required SceneObject[] lines;

    /// <summary>Holds what hangs on the lines, in their order.</summary>
    public required Transform sheets;

    Vector2 fitted;
    int hung;

    protected override void LateUpdate()
    {
        Vector2 window = ((RectTransform)Transform.Parent!).Size;
        if (window == fitted && sheets.ChildCount == hung) return;
        (fitted, hung) = (window, sheets.ChildCount);
        float height = window.Y;

        // Even the lowest line is above the skirting board.
        if (ViewShape.IsHigh(window)) HangUp(highRows, top: 0.33f * height, step: 0.187f * height, size: MathF.Min(1.6f, height / 1700));
        else HangUp(usualRows, top: 150, step: 342, size: 1);
    }

    void HangUp(int[] rows, float top, float step, float size)
    {
        for (int row = 0, sheet = 0; row < Most; row++)
        {
            bool isUsed = row < rows.Length;
            lines[row].SetActive(isUsed);
            float y = top - (row * step);
            Put(lines[row].Transform, 0);
            for (int i = 0; isUsed && i < rows[row] && sheet < hung; i++)
            {
                Put(sheets[sheet++], (i - ((rows[row] - 1) / 2f)) * SheetStep * size);
            }

            void Put(Transform thing, float x)
            {
                thing.LocalPosition = new Vector3(x, y, 0);
                thing.LocalScale = new Vector3(size);
            }
        }
    }
}
