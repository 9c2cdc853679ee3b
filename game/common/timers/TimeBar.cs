namespace Mollips;

/// <summary>Bars that fill while something takes its time. They grow from their left end, as wide as their x scale says.</summary>
public static class TimeBar
{
    /// <param name="bar">Its first child is the round tip, which keeps its form.</param>
    /// <param name="share">How full it is, 0 to 1.</param>
    public static void Fill(Transform bar, float share)
    {
        float width = Math.Clamp(share, 0, 1);
        bar.LocalScale = new Vector3(width, 1, 1);
        bar[0].LocalScale = new Vector3(width == 0 ? 0 : 1 / width, 1, 1);
    }
}
