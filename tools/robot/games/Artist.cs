using Mollips.Drawing;

namespace Robot;

/// <summary>Colours a picture as a child does: one part after the other, each with a colour or a pattern that it likes.</summary>
public static class Artist
{
    static ColoringController Book => ColoringController.Instance!;

    /// <summary>Chooses a picture, if none is open, and ends with a tap on Done.</summary>
    public static void Paint()
    {
        for (; !Book.isGamePlay; Wait(1)) Choose(Book.drawingUI.gridLayoutGroup);
        Picture picture = Scenes.Find<Picture>()!;
        foreach (List<Vector2> part in FindParts(picture).Take(Chance.Range(6, 15)))
        {
            ChoosePaint(Chance.Range(0, 4) == 0 ? PaletteType.Effect : PaletteType.Color);
            Scribble(picture, part);
        }

        if (Book.drawingUI.PaletteButtons[(int)PaletteType.Frame].Owner.IsActive) ChoosePaint(PaletteType.Frame);
        Games.Think();
        Games.Press("button-done");
    }

    static void ChoosePaint(PaletteType tab)
    {
        Games.Think();
        if (!Book.drawingUI.ButtonsHolder[(int)tab].IsActive) Tap(OnScreen(Book.drawingUI.PaletteButtons[(int)tab].Transform.Position));
        Choose(Book.drawingUI.ButtonsHolder[(int)tab]);
    }

    /// <summary>Taps one of the things that lie there; some take a show.</summary>
    static void Choose(SceneObject holder)
    {
        Games.Think();
        Tap(OnScreen(holder.Transform[Chance.Range(0, holder.Transform.ChildCount)].Position));
        Games.WatchShow();
    }

    /// <summary>Places all over each part, row by row, in pixels of the sheet; the largest part comes first.</summary>
    static IEnumerable<List<Vector2>> FindParts(Picture picture)
    {
        const int Step = 40;
        Dictionary<int, List<Vector2>> parts = [];
        for (int y = Step / 2; y < picture.CanvasSize.Y; y += Step)
        {
            for (int x = Step / 2; x < picture.CanvasSize.X; x += Step)
            {
                int part = picture.sheet.PartAt(new Vector2(x, y));
                if (!parts.TryGetValue(part, out List<Vector2>? places)) parts[part] = places = [];
                places.Add(new Vector2(x, y));
            }
        }

        return parts.Values.OrderByDescending(static places => places.Count);
    }

    /// <summary>To and fro without lifting the finger.</summary>
    static void Scribble(Picture picture, List<Vector2> places)
    {
        Vector2 finger = Place(places[0]);
        Input.Began(1, finger);
        Step();
        bool goesBack = false;
        foreach (IGrouping<float, Vector2> row in places.GroupBy(static place => place.Y))
        {
            Vector2 left = Place(row.First()), right = Place(row.Last());
            Games.Slide(ref finger, goesBack ? right : left);
            Games.Slide(ref finger, goesBack ? left : right);
            goesBack = !goesBack;
        }

        Input.Ended(1, finger);
        Step();

        Vector2 Place(Vector2 pixel) => OnScreen(picture.Transform.Position + ((pixel - (picture.CanvasSize / 2)) / 100).At(0));
    }
}
