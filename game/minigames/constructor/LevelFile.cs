using System.Globalization;
using System.Text.Json;

namespace Mollips.ConstructorMinigame;

/// <summary>A level as its file in assets/levels/constructor/ has it, by the same names as <see cref="LevelData"/>.</summary>
public sealed class LevelFile
{
    const string Folder = "levels/constructor";

    public int id;
    public string name = "", rewardCurrency = Currencies.Star, finalTargetGraphic = "";
    public int rewardAmount;
    public float[] finalTargetGraphicPos = [0, 0], finalTargetGraphicScale = [1, 1];
    public Piece[] activeBlocks = [], staticBlocks = [], disabledBlocks = [];

    /// <summary>All levels of the game by their ids. One that can't be read is left out.</summary>
    public static List<LevelData> LoadAll() => Load(Resources.TextsIn(Folder), static path => Resources.Text(path) ?? "");

    /// <summary>Those in a folder of files, as the editor writes them.</summary>
    public static List<LevelData> LoadAll(string folder) => Load(Files.In(folder, "*.json"), File.ReadAllText);

    /// <summary>The text of a level's file.</summary>
    public static string Write(LevelData level) => string.Create(CultureInfo.InvariantCulture, $$"""
        {
          "id": {{level.id}}, "name": {{Json.Write(level.name)}},
          "rewardCurrency": {{Json.Write(level.rewardCurrency.name)}}, "rewardAmount": {{level.rewardAmount}},
          "finalTargetGraphic": {{Json.Write(level.finalTargetGraphicPath)}},
          "finalTargetGraphicPos": {{Write(level.finalTargetGraphicPos)}}, "finalTargetGraphicScale": {{Write(level.finalTargetGraphicScale)}},
          "activeBlocks": {{Write(level.activeBlocks)}},
          "staticBlocks": {{Write(level.staticBlocks)}},
          "disabledBlocks": {{Write(level.disabledBlocks)}}
        }

        """);

    static List<LevelData> Load(IEnumerable<string> paths, Func<string, string> read) =>
        [.. paths.Select(path => Load(path, read)).OfType<LevelData>().OrderBy(static level => level.id)];

    static LevelData? Load(string path, Func<string, string> read)
    {
        try
        {
            LevelFile file = Json.Read<LevelFile>(read(path)) ?? throw new JsonException("It is empty.");
            return file.ToLevel();
        }
        catch (Exception e) when (e is JsonException or FormatException or IOException)
        {
            Log.Error($"The level {path} can't be read: {e.Message}");
            return null;
        }
    }

    static string Write(Vector3 place) => FormattableString.Invariant($"[{place.X:0.###}, {place.Y:0.###}]");

    static string Write(List<TargetBlockData> blocks) => blocks.Count == 0 ? "[]" : $"[\n{string.Join(",\n", blocks.Select(
        static block => FormattableString.Invariant(
            $"    {{ \"type\": \"{block.type}\", \"position\": {Write(block.position)}, \"rotation\": {block.rotation.Z:0} }}")))}\n  ]";

    static List<TargetBlockData> ToRecords(Piece[] blocks) => [.. blocks.Select(static block => new TargetBlockData(
        Enum.TryParse(block.type, out BlockType type) ? type : throw new FormatException($"There is no block \"{block.type}\"."),
        ToVector(block.position, 0),
        new Vector3(0, 0, block.rotation)))];

    static Vector3 ToVector(float[] numbers, float z) =>
        numbers is [float x, float y] ? new Vector3(x, y, z) : throw new FormatException("A place and a size have two numbers.");

    LevelData ToLevel()
    {
        if (activeBlocks.Length == 0) throw new FormatException("It has nothing to build.");
        return new LevelData
        {
            id = id,
            name = name,
            activeBlocks = ToRecords(activeBlocks),
            staticBlocks = ToRecords(staticBlocks),
            disabledBlocks = ToRecords(disabledBlocks),
            finalTargetGraphicPath = finalTargetGraphic,
            finalTargetGraphicPos = ToVector(finalTargetGraphicPos, 0),
            finalTargetGraphicScale = ToVector(finalTargetGraphicScale, 1),
            rewardCurrency = new CurrencyItem(rewardCurrency),
            rewardAmount = rewardAmount,
        };
    }

    public sealed class Piece
    {
        public string type = "";
        public float[] position = [0, 0];
        public float rotation;
    }
}
