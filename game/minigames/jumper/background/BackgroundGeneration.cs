namespace Mollips.JumperV3;

/// <summary>Everything behind the leaves: scenery that comes and goes with the view, and a sky that changes with the height.</summary>
public sealed class BackgroundGeneration : Component
{
    /// <summary>So many rows belong to one of them; the last one stays.</summary>
    const int changeSkyGradient = 1;

    /// <summary>How quickly the sky takes its next colours.</summary>
    const float SkyEagerness = 3;

    public required GameManager gameManager;
    public required Camera gameCamera;

    /// <summary>Fills the view.</summary>
    public required Transform backgroundTransform;

    /// <summary>The sun, or the moon among the stars.</summary>
    public required Transform light;

    public required Material matSky;
    public required List<SkyGradient> skyGradients;

    /// <summary>One for each kind.</summary>
    public required List<BackgroundTypeOffsets> backgroundElementPositions;
    public required List<BackgroundTemplate> backgroundElements;

    /// <summary>For each kind one for each of its pictures.</summary>
    readonly Dictionary<BackgroundObjectType, ObjectPool<BackgroundElement>[]> backgroundPools = [];
    readonly List<BackgroundElement> pooledObjects = [];
    readonly HashSet<(BackgroundObjectType Type, GridPos Point)> taken = [];
    Colour bottom, top;

    public void GenerateBackgrounds(ViewBounds bounds)
    {
        ReleasePoolObjects(bounds);
        foreach (BackgroundTypeOffsets kind in backgroundElementPositions) SpawnBackgroundElements(bounds, kind);
    }

    protected override void Wake()
    {
        foreach (BackgroundTypeOffsets kind in backgroundElementPositions)
        {
            IEnumerable<BackgroundTemplate> pictures = backgroundElements.Where(row => row.type == kind.backgroundType);
            backgroundPools[kind.backgroundType] = [.. pictures.Select(picture => new ObjectPool<BackgroundElement>(
                () => Make(kind, picture),
                static element => Activate(element, ObjectState.Active),
                static element => Activate(element, ObjectState.Inactive)))];
        }
    }

    protected override void Start()
    {
        (bottom, top) = SkyAt(gameManager.player.playerHeight);
    }

    protected override void LateUpdate()
    {
        Vector2 view = gameCamera.Extents();
        backgroundTransform.LocalScale = new Vector3(view * 2 / Sprite.Plain.Size, 1);
        light.LocalPosition = PlaceOfLight(view).At(0);
        (Colour nextBottom, Colour nextTop) = SkyAt(gameManager.player.playerHeight);
        float share = 1 - MathF.Exp(-SkyEagerness * Time.Delta);
        bottom = Colour.Mix(bottom, nextBottom, share);
        top = Colour.Mix(top, nextTop, share);
        matSky.SetColour("_BottomColor", bottom);
        matSky.SetColour("_TopColor", top);
    }

    static void Activate(BackgroundElement element, ObjectState state)
    {
        element.State = state;
        element.Owner.SetActive(state == ObjectState.Active);
    }

    /// <summary>In the upper left, where no leaf hides it while the pet stands still, and a trunk half of it at most.</summary>
    static Vector2 PlaceOfLight(Vector2 view)
    {
        const float FromEdge = 2, FromTop = 1.5f, Lowest = CameraTarget.Below + 0.7f;
        float column = MathF.Floor(((view.X - FromEdge) / GridPos.Gap) - 0.5f);
        float row = MathF.Floor(((2 * view.Y) - Lowest - FromTop) / GridPos.Height);
        return new Vector2(-GridPos.Gap * (column + 0.5f), Lowest + (GridPos.Height * row) - view.Y);
    }

    BackgroundElement Make(BackgroundTypeOffsets kind, BackgroundTemplate picture)
    {
        BackgroundElement element = picture.template.Copy().Get<BackgroundElement>()!;
        element.kind = kind;
        pooledObjects.Add(element);
        return element;
    }

    void ReleasePoolObjects(ViewBounds bounds)
    {
        foreach (BackgroundElement element in pooledObjects)
        {
            if (element.State != ObjectState.Active || AreaOf(element.kind, bounds).Contains(element.point)) continue;
            taken.Remove((element.kind.backgroundType, element.point));
            PoolAt(element.kind, element.point).Release(element);
        }
    }

    void SpawnBackgroundElements(ViewBounds bounds, BackgroundTypeOffsets kind)
    {
        ViewBounds area = AreaOf(kind, bounds);
        for (int y = area.YMin; y < area.YMax; y += kind.pos.Y)
        {
            if (!StandsAt(kind, y)) continue;
            for (int x = area.XMin; x < area.XMax; x += kind.pos.X) Spawn(kind, new GridPos(x, y));
        }
    }

    /// <summary>The part of a kind's grid that the view needs; it begins on a point of that grid.</summary>
    static ViewBounds AreaOf(BackgroundTypeOffsets kind, ViewBounds bounds)
    {
        int low = bounds.YMin - (int)kind.addToSpawningBounds.Y;
        return new ViewBounds(
            bounds.XMin - (bounds.XMin % kind.pos.X) - kind.pos.X,
            bounds.XMax + (int)kind.addToSpawningBounds.X,
            low - (low % kind.pos.Y),
            bounds.YMax + (int)kind.addToSpawningBounds.Y);
    }

    /// <summary>Nothing grows beyond the finish, unless it is sky.</summary>
    bool StandsAt(BackgroundTypeOffsets kind, int height)
    {
        int row = height / GridPos.Height, finish = gameManager.currentLevelHeight;
        if (kind.justLevelEnd ? row != finish : row >= finish && !kind.ignoreLevelEnd) return false;
        foreach (BackgroundTemplate element in backgroundElements)
        {
            bool isInRange = height >= element.spawnRangeMin && !(height > element.spawnRangeMax);
            if (element.type == kind.backgroundType && isInRange) return true;
        }

        return false;
    }

    void Spawn(BackgroundTypeOffsets kind, GridPos point)
    {
        if (!taken.Add((kind.backgroundType, point))) return;
        BackgroundElement element = PoolAt(kind, point).Take();
        element.point = point;
        element.Transform.Position = new Vector3(point.X + kind.offset.X, point.Y + kind.offset.Y, 1);
    }

    /// <summary>The pictures of a kind take turns, three further on in each next row: so none stands beside or above itself.</summary>
    ObjectPool<BackgroundElement> PoolAt(BackgroundTypeOffsets kind, GridPos point)
    {
        ObjectPool<BackgroundElement>[] pools = backgroundPools[kind.backgroundType];
        int turn = ((point.X / kind.pos.X) + (3 * (point.Y / kind.pos.Y)) + gameManager.loadedLevel) % pools.Length;
        return pools[turn < 0 ? turn + pools.Length : turn];
    }

    /// <summary>The colours at the lower and the upper edge of the view.</summary>
    (Colour Bottom, Colour Top) SkyAt(int row)
    {
        int gradient = Math.Clamp(row / changeSkyGradient, 0, skyGradients.Count - 1);
        float above = Math.Min(row - (gradient * changeSkyGradient), changeSkyGradient - 1), half = gameCamera.Size / changeSkyGradient;
        SkyGradient sky = skyGradients[gradient];
        return (sky.At((above - half) / changeSkyGradient), sky.At((above + half) / changeSkyGradient));
    }
}
