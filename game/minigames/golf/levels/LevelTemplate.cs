namespace Mollips.Golf;

/// <summary>Builds a level from its file.</summary>
static class LevelTemplate
{
    /// <summary>How deep the ball is in what catches it when it is lost.</summary>
    const float Depth = 0.4f;

    public static SceneObject Build(LevelData data)
    {
        SceneObject level = new("");
        SceneObject track = TrackTemplate.Build(level);
        foreach (LevelData.Piece piece in data.pieces) AddPiece(level, track, piece);
        foreach (LevelData.Ornament ornament in data.ornaments)
        {
            if (ornament.type == "snail")
            {
                AddSnail(level, ornament);
                continue;
            }

            SpriteRenderer picture = PieceArt.Draw(
                level, "golf/ornaments/" + ornament.type, PieceArt.Ornaments, new Vector2(ornament.at[0], ornament.at[1]));
            picture.Transform.LocalAngle = ornament.turn;
            picture.Transform.LocalScale = new Vector3(ornament.flip, 1, 1);
        }

        Rect area = ToRect(data.area);
        AddRim(level, area);
        List<RewardItem> rewards = [.. data.rewards.Select(reward => AddReward(level, reward))];
        level.Add(new LevelManager
        {
            spawnBounds = Mark("spawn", ToRect(data.spawn)),
            levelCollider = Mark("area", area),
            highLevelCollider = Mark("course", FitCourse(level, data.repeats)),
            rewards = rewards,
            levelBackgroundSprite = Resources.Sprite($"golf/{data.background}/{data.background}"),
            isBackgroundRepeating = data.repeats,
        });
        return level;

        PolygonCollider2D Mark(string name, Rect place) => new SceneObject(name, level) { Layer = Layers.IgnoreRaycast }.Add(new PolygonCollider2D
        {
            Points = [place.Min, new(place.Max.X, place.Min.Y), place.Max, new(place.Min.X, place.Max.Y)],
            IsTrigger = true,
        });
    }

    /// <summary>What a high window shows: the course from end to end with some air, midway between the buttons above and below it.</summary>
    static Rect FitCourse(SceneObject level, bool isLong)
    {
        // Long courses have more buttons: one above the other.
        const float Air = 0.3f, MoreButtons = 3;
        Bounds drawn = level.GetAllInChildren<Renderer>().Where(static part => part.SortingOrder != PieceArt.Clouds)
            .Select(static part => part.WorldBounds).Aggregate(static (all, part) => all.With(part));
        return Rect.Between(drawn.Min.XY() - new Vector2(Air, isLong ? MoreButtons : 0), drawn.Max.XY() + new Vector2(Air, 0));
    }

    static Rect ToRect(float[] place) => new(place[0], place[1], place[2], place[3]);

    static void AddPiece(SceneObject level, SceneObject track, LevelData.Piece piece)
    {
        switch (piece.type)
        {
            case "flipper":
                GadgetTemplate.AddFlipper(level, piece);
                break;
            case "double-door":
                GadgetTemplate.AddDoubleDoor(level, piece);
                break;
            case "sliding-door":
                GadgetTemplate.AddSlidingDoor(level, piece);
                break;
            case "spring":
                GadgetTemplate.AddSpring(level, piece);
                break;
            case "jam":
                AddJam(level, piece);
                break;
            case "clouds":
                AddClouds(level, piece);
                break;
            case "pinwheel":
                AddPinwheel(level, piece);
                break;
            default:
                TrackTemplate.Add(track, piece);
                break;
        }
    }

    static RewardItem AddReward(SceneObject level, LevelData.Reward data)
    {
        SceneObject reward = new("reward", level);
        reward.Transform.LocalPosition = new Vector3(data.at[0], data.at[1], 0);
        reward.Add(new CircleCollider2D { Radius = 0.45f, IsTrigger = true });
        PieceArt.Draw(reward, "golf/reward/halo", PieceArt.Rewards);
        return new RewardItem
        {
            currencyItem = new CurrencyItem(data.item),
            reward = reward.Add(new Reward
            {
                borderSpriteRenderer = PieceArt.Draw(reward, "ui/currencies/star.border", PieceArt.Rewards + 1),
                spriteRenderer = PieceArt.Draw(reward, "ui/currencies/star", PieceArt.Rewards + 2),
                mustCollectSpriteRenderer = PieceArt.Draw(reward, "golf/signs/yellow", PieceArt.Rewards + 3),
                collectParticle = Effects.Picked,
                collectSound = Sounds.Effect("coin_pick"),
                moveSpeed = 8,
            }),
        };
    }

    static void AddSnail(SceneObject level, LevelData.Ornament data)
    {
        const float Size = 1.25f, Reach = 6;
        SceneObject snail = new("snail", level), gaze = new("gaze", level);
        snail.Transform.LocalPosition = new Vector3(data.at[0], data.at[1], 0);
        snail.Transform.LocalScale = new Vector3(data.flip * Size, Size, 1);
        SkeletonRenderer figure = snail.Add(new SkeletonRenderer("snail") { SortingOrder = PieceArt.Ornaments });
        foreach (string bone in (string[])["head", "eye-l", "eye-r"])
        {
            gaze.Add(new BoneLink { Skeleton = figure, Bone = bone, Mode = BoneLink.Direction.Override, Reach = Reach });
        }

        snail.Add(new Snail { figure = figure, gaze = gaze.Transform, applause = Sounds.Effect("applause") });
    }

    /// <summary>Between the walls of a pit; its place is in the middle of the left one.</summary>
    static void AddJam(SceneObject level, LevelData.Piece piece)
    {
        const float Wall = 0.39f;
        SceneObject jam = new("jam", level);
        jam.Transform.LocalPosition = piece.Place.At(0);
        PieceArt.Draw(jam, $"golf/jam/jam-{piece.size:0}", PieceArt.Jam, new Vector2(Wall, 0));
        AddZone(jam, new Rect((2 * Wall), -2, piece.size - (4 * Wall), 2 - Depth));
        jam.Add(new Jam
        {
            bubble = PieceArt.Draw(jam, "golf/jam/bubble", PieceArt.Jam + 1, new Vector2(piece.size * 0.6f, 0)),
            splash = PieceArt.Draw(jam, "golf/jam/splash", PieceArt.Jam + 2),
            splashSound = Sounds.Effect("water_splash"),
        });
    }

    static void AddClouds(SceneObject level, LevelData.Piece piece)
    {
        // High windows show the lower rows, too: each lies nearer, and so is larger.
        const float Bank = 8, RowStep = 2, Nearer = 1.3f;
        const int Rows = 5;
        SceneObject clouds = new("clouds", level);
        clouds.Transform.LocalPosition = piece.Place.At(0);
        float size = 1, down = 0;
        for (int row = 0; row < Rows; row++)
        {
            for (float x = row % 2 * -Bank / 2; x < piece.size; x += Bank * size)
            {
                PieceArt.Draw(clouds, "golf/clouds/bank", PieceArt.Clouds, new Vector2(x, -down)).Transform.LocalScale = new Vector3(size);
            }

            down += RowStep * size;
            size *= Nearer;
        }

        AddZone(clouds, new Rect(0, -2, piece.size, 2 - Depth));
        clouds.Add(new BallZone { entered = static game => game.OnBallFallIntoLava() });
    }

    static void AddPinwheel(SceneObject level, LevelData.Piece piece)
    {
        SceneObject pinwheel = new("pinwheel", level);
        pinwheel.Transform.LocalPosition = piece.Place.At(0);
        pinwheel.Add(new CircleCollider2D { Radius = 0.7f, IsTrigger = true });
        PieceArt.Draw(pinwheel, "golf/pinwheel/air", PieceArt.Pinwheels);
        SpriteRenderer wheel = PieceArt.Draw(pinwheel, "golf/pinwheel/wheel", PieceArt.Pinwheels + 1);
        PieceArt.Draw(pinwheel, "golf/pinwheel/hub", PieceArt.Pinwheels + 2);
        pinwheel.Add(new Pinwheel { wheel = wheel.Transform, sound = Sounds.Effect("golf_wind") });
    }

    /// <summary>Who flies out of the level is lost; upward there is more room, since from there the ball comes back.</summary>
    static void AddRim(SceneObject level, Rect area)
    {
        const float Beyond = 1.4f, Above = 8.4f, Width = 6;
        SceneObject rim = new("rim", level);
        float left = area.X - Beyond, right = area.Max.X + Beyond, bottom = area.Y - Beyond, top = area.Max.Y + Above;
        AddZone(rim, new Rect(left - Width, bottom - Width, right - left + (2 * Width), Width));
        AddZone(rim, new Rect(left - Width, top, right - left + (2 * Width), Width));
        AddZone(rim, new Rect(left - Width, bottom, Width, top - bottom));
        AddZone(rim, new Rect(right, bottom, Width, top - bottom));
        rim.Add(new BallZone { entered = static game => game.OnFallOutOfBounds() });
    }

    static void AddZone(SceneObject owner, Rect place) =>
        owner.Add(new BoxCollider2D { Centre = place.Centre, Size = place.Size, IsTrigger = true });
}
