namespace Mollips.DecorateMode;

/// <summary>
/// Everything that walls and floors can look like, in the order in which the player sees it. Every wall goes with every floor. The rooms'
/// own looks are among them.
/// </summary>
public static class DecorationOptions
{
    const string Rooms = "house/rooms/";

    static readonly DecorationWallEdgeParameterSO scallopsEdge = new("edge-scallops", Rooms + "options/edges/scallops");
    static readonly DecorationWallEdgeParameterSO milkEdge = new("edge-milk", Rooms + "options/edges/milk");
    static readonly DecorationWallEdgeParameterSO cloudsEdge = new("edge-clouds", Rooms + "options/edges/clouds");
    static readonly DecorationWallEdgeParameterSO laceEdge = new("edge-lace", Rooms + "options/edges/lace");
    static readonly DecorationWallEdgeParameterSO flagsEdge = new("edge-flags", Rooms + "options/edges/flags");
    static readonly DecorationWallEdgeParameterSO starsEdge = new("edge-stars", Rooms + "options/edges/stars");

    static readonly DecorationBaseboardSO archesBoard = new("board-arches", Rooms + "nursery/baseboard");
    static readonly DecorationBaseboardSO panelsBoard = new("board-panels", Rooms + "kitchen/baseboard");
    static readonly DecorationBaseboardSO slatsBoard = new("board-slats", Rooms + "bedroom/baseboard");
    static readonly DecorationBaseboardSO tilesBoard = new("board-tiles", Rooms + "bathroom/baseboard");
    static readonly DecorationBaseboardSO fenceBoard = new("board-fence", Rooms + "options/baseboards/fence");
    static readonly DecorationBaseboardSO lowBoard = new("board-low", Rooms + "options/baseboards/low") { Height = 0.39f };

    /// <summary>At most six a page.</summary>
    public static readonly DecorationPage[] Walls =
    [
        new("ui/tabs/figures",
        [
            Wall("wall-hearts", "nursery/wall", scallopsEdge, archesBoard),
            Wall("wall-strawberries", "options/walls/strawberries", milkEdge, panelsBoard),
            Wall("wall-houses", "options/walls/houses", cloudsEdge, fenceBoard),
            Wall("wall-flowers", "living-room-2/wall", scallopsEdge, archesBoard),
            Wall("wall-sprigs", "living-room/wall", scallopsEdge, panelsBoard),
            Wall("wall-rainbows", "options/walls/rainbows", flagsEdge, archesBoard, isLocked: true),
        ]),
        new("ui/tabs/stripes",
        [
            Wall("wall-stripes", "hall/wall", scallopsEdge, slatsBoard),
            Wall("wall-drops", "kitchen/wall", scallopsEdge, panelsBoard),
            Wall("wall-polka", "options/walls/polka", flagsEdge, tilesBoard),
            Wall("wall-plaster", "options/walls/plaster", milkEdge, lowBoard),
            Wall("wall-leaves", "options/walls/leaves", laceEdge, fenceBoard),
        ]),
        new("ui/tab-sky/sky",
        [
            Wall("wall-clouds", "options/skies/clouds", cloudsEdge, lowBoard),
            Wall("wall-waves", "options/skies/waves", cloudsEdge, slatsBoard),
            Wall("wall-bubbles", "bathroom/wall", scallopsEdge, tilesBoard),
            Wall("wall-stars", "bedroom/wall", scallopsEdge, slatsBoard),
            Wall("wall-dusk", "options/skies/dusk", starsEdge, lowBoard, isLocked: true),
        ]),
    ];

    /// <inheritdoc cref="Walls"/>
    public static readonly DecorationPage[] Floors =
    [
        new("ui/tabs/tiles",
        [
            Floor("floor-lozenges", "nursery/floor", "#CABBD6"),
            Floor("floor-kitchen-tiles", "kitchen/floor", "#CABBD6"),
            Floor("floor-mint-lozenges", "hall/floor", "#C3E2DB"),
            Floor("floor-ice-tiles", "bathroom/floor", "#B9CCDE"),
            Floor("floor-checker", "options/floors/checker", "#DDBACB"),
            Floor("floor-pebbles", "options/floors/pebbles", "#B4D8DC", isLocked: true),
        ]),
        new("ui/tabs/boards",
        [
            Floor("floor-mint-boards", "living-room/floor", "#C3E2DB"),
            Floor("floor-rose-boards", "bedroom/floor", "#DDC0CF"),
            Floor("floor-herringbone", "options/floors/herringbone", "#E0BCAE"),
            Floor("floor-cork", "options/floors/cork", "#DFB9AE"),
            Floor("floor-carpet", "options/floors/carpet", "#BABDE4"),
            Floor("floor-grass", "options/floors/grass", "#9DCCAC", isLocked: true),
        ]),
    ];

    /// <summary>Every one that a room can have and a save can name.</summary>
    public static List<DecorationParameterSO> All { get; } = [.. Walls.Concat(Floors).SelectMany(static page => page.Options)];

    public static DecorationParameterSO Find(string tag) => All.Find(option => option.Tag == tag) ?? throw new KeyNotFoundException(tag);

    static DecorationWallParameterSO Wall(
        string tag, string picture, DecorationWallEdgeParameterSO edge, DecorationBaseboardSO board, bool isLocked = false) =>
        new(tag, Rooms + picture) { WallEdgeSO = edge, BaseboardSO = board, AdLocked = isLocked };

    static DecorationFloorParameterSO Floor(string tag, string picture, string shade, bool isLocked = false) =>
        new(tag, Rooms + picture) { ShadingColor = Colour.Parse(shade), AdLocked = isLocked };
}
