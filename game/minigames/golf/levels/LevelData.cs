using System.Text.Json;

namespace Mollips.Golf;

/// <summary>
/// A level as its file in assets/levels/golf/ has it. Lengths are units and y goes up; turns are degrees against the clock.
/// </summary>
public sealed class LevelData
{
    /// <summary>Lower left corner, width and height of what the camera shows, and of where the ball may begin.</summary>
    public float[] area = [], spawn = [];

    public string background = "";

    /// <summary>The background goes on to the sides.</summary>
    public bool repeats;

    /// <summary>In the order in which the camera visits them.</summary>
    public Reward[] rewards = [];

    public Piece[] pieces = [];
    public Ornament[] ornaments = [];

    /// <summary>All levels in the order of their files' numbers; one that can't be read is none.</summary>
    public static List<Template?> LoadAll() => [.. Resources.TextsIn("levels/golf").Select(Load)];

    static Template? Load(string path)
    {
        // "levels/golf/02-trapdoor" is the level "trapdoor".
        string name = path[(path.IndexOf('-') + 1)..];
        try
        {
            LevelData level = Json.Read<LevelData>(Resources.Text(path) ?? "") ?? throw new JsonException("It is empty.");
            return new Template(name, () => LevelTemplate.Build(level));
        }
        catch (JsonException e)
        {
            Log.Error($"The golf level {path} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>A part of the track, a gadget, or what catches the ball.</summary>
    public sealed class Piece
    {
        public string type = "", colour = "", side = "", begins = "";
        public float[] at = [0, 0];
        public float turn, size = 1;

        public Vector2 Place => new(at[0], at[1]);

        public InteractableColor Colour => Enum.TryParse(colour, ignoreCase: true, out InteractableColor known) ? known : InteractableColor.NONE;
    }

    public sealed class Reward
    {
        public string item = "";
        public float[] at = [0, 0];
    }

    public sealed class Ornament
    {
        public string type = "";
        public float[] at = [0, 0];
        public float turn, flip = 1;
    }
}
