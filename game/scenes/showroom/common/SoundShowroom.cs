namespace Mollips.Showroom;

/// <summary>Every sound of the game on a key of its own, in the colour of its family. A second tap ends a loop.</summary>
static class SoundShowroom
{
    const int Columns = 7;
    const float Width = 224, Height = 41.5f, ScreenHeight = 900;

    static readonly Colour[] colours =
        [.. new[] { "#FFCC85", "#C9B2F8", "#FFA79A", "#A6E2DA", "#FFE08A", "#A9E3B8", "#C6DCFF" }.Select(Colour.Parse)];

    public static void Build()
    {
        Stage.Camera();
        new SceneObject("events").Add<EventSystem>();
        HashSet<Clip> takes = [.. Resources.Clips.Values.SelectMany(clip => clip.Takes)];
        Clip[] clips = [.. Resources.Clips.Values.Where(clip => !takes.Contains(clip))];
        string[] families = [.. clips.Select(FamilyOf).Distinct()];
        int rows = (clips.Length + Columns - 1) / Columns;
        float scale = MathF.Min(1, ScreenHeight / (rows * Height));
        SceneObject keys = Controls.Element("keys", Controls.Canvas(), Vector2.Zero).At(0, 0, scale);
        for (int i = 0; i < clips.Length; i++)
        {
            Colour colour = colours[Array.IndexOf(families, FamilyOf(clips[i])) % colours.Length];
            (int column, int row) = Math.DivRem(i, rows);
            AddKey(keys, clips[i], colour).RectTransform.AnchoredPosition =
                new Vector2((column - ((Columns - 1) / 2f)) * Width, (((rows - 1) / 2f) - row) * Height);
        }
    }

    static string FamilyOf(Clip clip) => clip.Name.Split('_')[0];

    static SceneObject AddKey(SceneObject keys, Clip clip, Colour colour)
    {
        Artwork? parts = Resources.Drawing("showroom/sound-key");
        SceneObject key = Controls.Element(clip.Name, keys, new Vector2(216, 38));
        Image.Draw(key, parts?.Sprite("base")).Colour = colour;
        Image face = Image.Draw(key, parts?.Sprite("face"));
        face.Colour = colour;
        Controls.Write(face.Owner, new Vector2(0, -0.08f), clip.Name.Replace('_', ' '), 24, Controls.Ink);
        SoundSource source = key.Add(new SoundSource { Loops = clip.IsLoop });
        key.Add(new Button { Face = face.RectTransform, Clicked = Play });
        return key;

        void Play()
        {
            bool ends = clip.IsLoop && source.IsPlaying;
            source.Stop();
            if (ends) return;
            source.Clip = clip;
            source.Play();
        }
    }
}
