using System.Globalization;

namespace Look;

/// <summary>What the command line asks for.</summary>
sealed class Request
{
    public const string Usage = """
        ./look SCENE OUT.png [SECONDS]    draws a scene as it is after so many seconds of game time (1)
            --tap X,Y@T                   a finger taps at T seconds; may be given several times
            --drag X,Y-X,Y@T              a finger drags for half a second, from T on; may be given several times
            --strip N                     N moments side by side, evenly spread, the last one at SECONDS
            --from T                      the strip begins after T seconds (0)
            --sound OUT.wav               lists the sounds that begin and writes all that is heard
            --saved KEY=VALUE             as if the player had saved this before; may be given several times
            --console                     with the makers' console open
            --size WxH                    size of the window in pixels (1600x900; strips 800x450 a moment)
        ./look --check                    draws every scene; fails when one throws, logs an error, is empty or lacks a picture
        X and Y count from the upper left corner, as if the picture were 900 pixels high, whatever its size.
        """;

    public string Scene { get; private init; } = "";

    public string File { get; private init; } = "";

    /// <summary>Where the sound goes; none = it is not listened to.</summary>
    public string? SoundFile { get; private set; }

    public float Seconds { get; private set; } = 1;

    /// <summary>When the strip begins.</summary>
    public float From { get; private set; }

    public int Moments { get; private set; } = 1;

    public int Width { get; private set; }

    public int Height { get; private set; }

    public List<Gesture> Gestures { get; } = [];

    public Dictionary<string, string> Saved { get; } = [];

    public bool HasConsole { get; private set; }

    public static Request Parse(string[] words)
    {
        if (words.Length < 2) throw new UsageException("A picture needs a scene and a file.");
        Request request = new() { Scene = words[0], File = words[1] };
        for (int i = 2; i < words.Length; i++)
        {
            if (!words[i].StartsWith("--", StringComparison.Ordinal))
            {
                request.Seconds = Number(words[i]);
                continue;
            }

            if (words[i] == "--console")
            {
                request.HasConsole = true;
                continue;
            }

            string value = i + 1 < words.Length ? words[i + 1] : throw new UsageException($"{words[i]} needs a value.");
            switch (words[i++])
            {
                case "--tap":
                    request.Gestures.Add(Gesture.Tap(value));
                    break;
                case "--drag":
                    request.Gestures.Add(Gesture.Drag(value));
                    break;
                case "--strip":
                    request.Moments = Math.Max(1, (int)Number(value));
                    break;
                case "--from":
                    request.From = Number(value);
                    break;
                case "--sound":
                    request.SoundFile = value;
                    break;
                case "--saved":
                    string[] entry = value.Split('=', 2);
                    request.Saved[entry[0]] = entry.Length == 2 ? entry[1] : throw new UsageException($"\"{value}\" is not KEY=VALUE.");
                    break;
                case "--size":
                    string[] sides = value.Split('x');
                    if (sides.Length != 2) throw new UsageException($"\"{value}\" is not WxH.");
                    request.Width = (int)Number(sides[0]);
                    request.Height = (int)Number(sides[1]);
                    break;
                default:
                    throw new UsageException($"{words[i - 1]} is unknown.");
            }
        }

        if (request.Width <= 0 || request.Height <= 0) (request.Width, request.Height) = request.Moments > 1 ? (800, 450) : (1600, 900);
        return request;
    }

    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number)
        ? number
        : throw new UsageException($"\"{text}\" is no number.");
}

/// <summary>The command line makes no sense; the message says where.</summary>
sealed class UsageException(string message) : Exception(message);
