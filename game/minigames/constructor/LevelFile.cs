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

    /// <summary>All levels by their ids. One that can't be read is left out.</summary>
    public static List<LevelData> LoadAll() => [.. Resources.TextsIn(Folder).Select(Load).OfType<LevelData>().OrderBy(static level => level.id)];

    static LevelData? Load(string path)
    {
        try
        {
            LevelFile file = Json.Read<LevelFile>(Resources.Text(path) ?? "") ?? throw new JsonException("It is empty.");
            return file.ToLevel();
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            Log.Error($"The level {path} can't be read: {e.Message}");
            return null;
        }
    }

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
            finalTargetGraphic = finalTargetGraphic == "" ? null : Resources.Sprite(finalTargetGraphic),
            finalTargetGraphicPos = ToVector(finalTargetGraphicPos, 0),
            finalTargetGraphicScale = ToVector(finalTargetGraphicScale, 1),
            rewardCurrency = new CurrencyItem(rewardCurrency),
            rewardAmount = rewardAmount,
        };
    }

    static List<TargetBlockData> ToRecords(Piece[] blocks) => [.. blocks.Select(static block => new TargetBlockData(
        Enum.TryParse(block.type, out BlockType type) ? type : throw new FormatException($"There is no block \"{block.type}\"."),
        ToVector(block.position, 0),
        new Vector3(0, 0, block.rotation)))];

    static Vector3 ToVector(float[] numbers, float z) =>
        numbers is [float x, float y] ? new Vector3(x, y, z) : throw new FormatException("A place and a size have two numbers.");

    public sealed class Piece
    {
        public string type = "";
        public float[] position = [0, 0];
        public float rotation;
    }
}
