using System.Globalization;
using Quillotar.Utils.Debug.Console;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <summary>A level of golf, to play at once.</summary>
public sealed class GolfLevelTestItem : Component
{
    int levelNumber;

    public required Text text { get; init; }

    public required PushButton playButton { get; init; }

    public static GolfLevelTestItem Add(SceneObject list)
    {
        SceneObject line = Line(list, isRow: true);
        return line.Add(new GolfLevelTestItem { text = Label(line), playButton = Button(line, "") });
    }

    /// <param name="number">From 0.</param>
    public void Init(string levelName, int number)
    {
        levelNumber = number;
        text.Value = levelName;
        playButton.Value = string.Create(CultureInfo.InvariantCulture, $"Play {number + 1}");
        playButton.Clicked = PlayLevel;
    }

    public void PlayLevel()
    {
        if (Golf.GameManager.Instance is not null) Golf.GameManager.DebugLevelPlay(levelNumber);
    }
}
