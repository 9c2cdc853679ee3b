namespace Mollips.PetsRacing;

/// <summary>Builds the two ends of the river, and the stage beside it.</summary>
static class CourseTemplates
{
    static readonly CurrencyItem star = new(Currencies.Star);

    static readonly Template prize = new("prize", () =>
    {
        const float Size = 0.78f;
        SceneObject icon = new("");
        icon.Transform.LocalScale = new Vector3(Size);
        icon.Add<SpriteRenderer>();
        SpriteRenderer shadow = RaceDrawing.Add(icon, Resources.Sprite("race/items/shadow"));
        shadow.Transform.LocalPosition = new Vector3(0, -0.32f / Size, 0.01f);
        return icon;
    });

    public static Template Start { get; } = new("start", () =>
    {
        SceneObject start = new("");
        Artwork? parts = Resources.Drawing("race/start");
        RaceDrawing.Draw(start, "start", RaceDrawing.Bridge);
        start.Add(new StartLine
        {
            startingPositions = [.. Enumerable.Range(0, 3).Select(i => RaceDrawing.Mark(start, parts, "stop-" + i))],
            vCam = AddCamera(start),
            runningSounds = Sounds.AllTakes("step_floor"),
        });
        return start;
    });

    public static Template Finish { get; } = new("finish", () =>
    {
        const float Length = 30, Height = 12;
        SceneObject finish = new("");
        Artwork? land = Resources.Drawing("race/finish"), steps = Resources.Drawing("race/podium");
        RaceDrawing.Draw(finish, "finish", RaceDrawing.OnWater, "line");
        RaceDrawing.Draw(finish, "finish", 0, "ground", "path", "flowers-l", "flowers-r", "trees-l", "trees-r", "quay");

        // On the water but under the shores, which give it its ends, and under all that floats.
        RaceDrawing.Draw(finish, "finish", RaceDrawing.Water, "quay-shadow");
        SceneObject podium = RaceDrawing.Mark(finish, land, "podium").Owner;
        podium.Transform.LocalPosition += new Vector3(0, 0, -0.05f);
        SceneObject first = RaceDrawing.Mark(podium, steps, "rays").Owner;
        first.SetActive(false);
        RaceDrawing.Add(first, steps?.Sprite("rays")?.Centred);
        Celebration.Shower.Copy(first).Transform.LocalPosition = new Vector3(0, 0, -0.5f);
        RaceDrawing.Draw(podium, "podium", 0, "garland", "podium");
        VirtualCamera camera = AddCamera(finish);
        camera.Owner.SetActive(false);
        finish.Add(new BoxCollider { Centre = new Vector3(Length / 2, 0, 0), Size = new Vector3(Length, Height, 6), IsTrigger = true });
        finish.Add<FinishLine>();
        finish.Add(new FinishPodium
        {
            winCurrencies = [[new(star, 3)], [new(star, 2)], [new(star, 1)]],
            podiumPlaces = Marks("place-"),
            prizePlaces = Marks("prize-"),
            prizeTemplate = prize,
            winPopUp = first,
            jumpOnPlatformCollider = Area(finish, land, "land-bottom", "land-top", width: 1),
            jumpOnPodiumCollider = Area(podium, steps, "foot-l", "foot-r", width: 0),
            vCam = camera,
            winnerPodium = RaceDrawing.Mark(podium, steps, "winner"),
            runningSounds = Sounds.AllTakes("step_floor"),
            winAudioClip = Sounds.Effect("jingle_win"),
        });
        return finish;

        Transform[] Marks(string name) =>
            [.. Enumerable.Range(1, FinishPodium.Places).Select(i => RaceDrawing.Mark(podium, steps, name + i))];
    });

    public static Template SidePlatform { get; } = new("stage", () =>
    {
        SceneObject stage = new("");
        RaceDrawing.Mark(stage, Resources.Drawing("race/side"), "arrive");
        RaceDrawing.Draw(stage, "side", RaceDrawing.OnWater);
        return stage;
    });

    /// <summary>Stays inside the river as the race's own camera does.</summary>
    static VirtualCamera AddCamera(SceneObject on)
    {
        SceneObject eye = new("view", on);
        eye.Transform.LocalPosition = new Vector3(0, 0, -20);
        return eye.Add(new VirtualCamera { Framing = new Framing(), Confiner = LevelGenerator.Instance!.vCam.Confiner });
    }

    static BoxCollider2D Area(SceneObject on, Artwork? drawing, string from, string to, float width)
    {
        Vector2 first = drawing?.Mark(from) ?? default, second = drawing?.Mark(to) ?? default;
        return on.Add(new BoxCollider2D
        {
            Centre = (first + second) / 2,
            Size = Vector2.Abs(second - first) + new Vector2(width, 0),
            IsTrigger = true,
        });
    }
}
