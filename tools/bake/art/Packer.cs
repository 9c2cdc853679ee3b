namespace Bake;

/// <summary>Finds places for rectangles on square pages: each goes into the free corner that it fills best.</summary>
public sealed class Packer(int pageSize)
{
    readonly List<List<Area>> pages = [];

    public readonly record struct Area(int X, int Y, int Width, int Height)
    {
        public int Right => X + Width;

        public int Top => Y + Height;

        public bool Overlaps(Area other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

        public bool Contains(Area other) => other.X >= X && other.Y >= Y && other.Right <= Right && other.Top <= Top;
    }

    /// <summary>Place large ones first.</summary>
    public (int Page, int X, int Y) Place(int width, int height, int firstPage)
    {
        for (int page = firstPage; ; page++)
        {
            if (page == pages.Count) pages.Add([new Area(0, 0, pageSize, pageSize)]);
            List<Area> free = pages[page];
            Area? best = null;
            int bestWaste = int.MaxValue;
            foreach (Area area in free)
            {
                int across = area.Width - width, up = area.Height - height;
                if (across < 0 || up < 0 || Math.Min(across, up) >= bestWaste) continue;
                best = area;
                bestWaste = Math.Min(across, up);
            }

            if (best is not { } found) continue;
            Take(free, new Area(found.X, found.Y, width, height));
            return (page, found.X, found.Y);
        }
    }

    /// <summary>Free areas overlap each other; what is taken is cut out of all of them.</summary>
    static void Take(List<Area> free, Area taken)
    {
        for (int i = free.Count - 1; i >= 0; i--)
        {
            Area area = free[i];
            if (!area.Overlaps(taken)) continue;
            free.RemoveAt(i);
            if (taken.X > area.X) free.Add(area with { Width = taken.X - area.X });
            if (taken.Right < area.Right) free.Add(area with { X = taken.Right, Width = area.Right - taken.Right });
            if (taken.Y > area.Y) free.Add(area with { Height = taken.Y - area.Y });
            if (taken.Top < area.Top) free.Add(area with { Y = taken.Top, Height = area.Top - taken.Top });
        }

        for (int i = free.Count - 1; i >= 0; i--)
        {
            for (int other = 0; other < free.Count; other++)
            {
                if (other == i || !free[other].Contains(free[i])) continue;
                free.RemoveAt(i);
                break;
            }
        }
    }
}
