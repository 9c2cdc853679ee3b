namespace Mollips;

/// <summary>How far a drawing on the board has come: which one it is, how many parts it has, and the look of each part or -1.</summary>
public sealed class WhiteboardDrawing
{
    const int FirstPart = 2;

    public List<int> drawingData { get; private set; } = [];

    /// <summary>Which drawing it is; -1 on an empty board.</summary>
    public int Variant => drawingData.Count > 0 ? drawingData[0] : -1;

    public int PartCount => drawingData.Count >= FirstPart ? drawingData[1] : 0;

    public bool IsComplete => drawingData.Count >= FirstPart && !drawingData.Skip(FirstPart).Contains(-1);

    /// <summary>Takes over what was saved. What the drawings do not have, or no longer have, is left out.</summary>
    public void ParseData(List<int> saved, WhiteboardSpriteSO[][][] drawings)
    {
        ResetData();
        if (saved.Count < FirstPart || saved[0] < 0 || saved[0] >= drawings.Length) return;
        WhiteboardSpriteSO[][] parts = drawings[saved[0]];
        SetUpNewDrawing(saved[0], parts.Length);
        for (int i = 0; i < parts.Length && i + FirstPart < saved.Count; i++)
        {
            int look = saved[i + FirstPart];
            if (look >= 0 && look < parts[i].Length) SetDrawingVariantData(i, look);
        }
    }

    public void ResetData() => drawingData.Clear();

    public void SetUpNewDrawing(int drawingVariant, int partCount) =>
        drawingData = [drawingVariant, partCount, .. Enumerable.Repeat(-1, partCount)];

    public int PartVariant(int partIndex) => drawingData[partIndex + FirstPart];

    public void SetDrawingVariantData(int partIndex, int partVariant) => drawingData[partIndex + FirstPart] = partVariant;

    /// <summary>A part that is still to be drawn.</summary>
    public int GetRandomFreeStepIndex()
    {
        int[] free = [.. Enumerable.Range(0, PartCount).Where(part => PartVariant(part) == -1)];
        return free.Length == 0 ? -1 : free[Chance.Range(0, free.Length)];
    }
}
