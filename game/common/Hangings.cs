namespace Mollips;

/// <summary>What high windows show of a wall above the usual view: a garland, and friendly things on long threads from the ceiling.</summary>
public static class Hangings
{
    static readonly string[] things = ["cloud", "star", "balloon", "lantern"];

    /// <summary>Over the garland, by turns.</summary>
    static readonly float[] heights = [1.4f, 2, 1.6f, 2.1f, 1.3f, 1.8f, 2.1f];

    /// <param name="wall">They begin at its left end.</param>
    /// <param name="height">Of the garland.</param>
    public static void Add(SceneObject wall, float width, float height, int order)
    {
        const float GarlandLength = 4, ThreadLength = 12, ThreadWidth = 0.035f;
        if (Resources.Drawing("house/rooms/hangings") is not { } art) return;
        int count = (int)MathF.Round(width / GarlandLength);
        float step = width / count;
        for (int i = 0; i < count; i++)
        {
            Vector3 middle = new((i + 0.5f) * step, height, 0), place = middle + new Vector3(0, heights[i % heights.Length], 0);
            Hang(art.Sprite("garland"), middle).LocalScale = new Vector3(step / GarlandLength, 1, 1);
            Transform thread = Hang(Sprite.Plain.Centred, place + new Vector3(0, ThreadLength / 2, 0));
            thread.LocalScale = (new Vector2(ThreadWidth, ThreadLength) / Sprite.Plain.Size).At(1);
            thread.Get<SpriteRenderer>()!.Colour = Colour.Parse("#FFF4E4");
            Hang(art.Sprite(things[i % things.Length]), place + new Vector3(0, 0, -0.01f));
        }

        Transform Hang(Sprite? picture, Vector3 place)
        {
            SceneObject part = new("hanging", wall);
            part.Transform.LocalPosition = place;
            part.Add(new SpriteRenderer { Sprite = picture, SortingOrder = order });
            return part.Transform;
        }
    }
}
