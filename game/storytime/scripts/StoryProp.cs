namespace Mollips;

/// <summary>Builds a thing for stories from its line in the list of props.</summary>
static class StoryProp
{
    /// <summary>The dark covers a room with all that is in it; what shines is seen even in the dark.</summary>
    const int Dark = 5, Shining = 8;

    /// <summary>How far each part stands before the one behind it.</summary>
    const float PartStep = 0.0005f;

    public static SceneObject Build(TextTable.Row row)
    {
        SceneObject prop = new(row[0]);
        for (int i = 1; i < row.Columns.Length; i++) Add(prop, i, row.Line, new Queue<string>(row[i].Split(' ')));
        return prop;
    }

    static void Add(SceneObject prop, int index, int line, Queue<string> words)
    {
        int order = 0;
        bool isCentred = false, isRolling = false;
        while (true)
        {
            switch (words.Dequeue())
            {
                case "dark": order = Dark; continue;
                case "shining": order = Shining; continue;
                case "centred": isCentred = true; continue;
                case "rolling": isRolling = true; continue;
                case "picture": AddPicture(Resources.Sprite(words.Dequeue())); return;
                case "drawing":
                    foreach (Sprite sprite in Resources.Drawing(words.Dequeue())?.Shown ?? []) AddPicture(sprite);
                    return;
                case "skeleton":
                    string[] name = words.Dequeue().Split('/');
                    prop.Add(new SkeletonRenderer(name[0], name.ElementAtOrDefault(1)) { SortingOrder = order });
                    return;
                case "effect":
                    Template effect = FindEffect(words.Dequeue());
                    effect.Copy(prop);
                    return;
                case string word: throw new ScriptError(line, $"a prop has no \"{word}\"");
            }
        }

        void AddPicture(Sprite? sprite)
        {
            SceneObject part = new(sprite?.Name ?? "", prop);
            part.Transform.LocalPosition = new Vector3(0, 0, (prop.Transform.ChildCount - 1) * -PartStep);
            if (words.TryDequeue(out string? width)) part.Transform.LocalScale = new Vector3(Script.Number(line, width), 1, 1);
            part.Add(new SpriteRenderer { Sprite = isCentred ? sprite?.Centred : sprite, SortingOrder = order });
            if (sprite?.Name == "shadow") part.Add<PropShadow>();
            if (!isRolling || sprite is null) return;
            DrawnPiece.TurnRoundMiddle(part);
            part.Add(new Rolling(sprite.Size.X / 2));
        }

        Template FindEffect(string name) => name switch
        {
            "joy" => Effects.Joy,
            "stars" => Effects.Success,
            "dust" => Effects.Dust,
            "puff" => Effects.Placed,
            "sleep" => Effects.Sleep,
            "bubbles" => Effects.Bubbles,
            "glitter" => Effects.Spotlight,
            _ => throw new ScriptError(line, $"there is no effect \"{name}\""),
        };
    }
}
