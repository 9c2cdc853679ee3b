using System.Diagnostics;

namespace Tests;

/// <summary>The program itself, in a home of its own, with a screen that nobody sees and a loudspeaker that nobody hears.</summary>
public sealed class ProgramTests : IDisposable
{
    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("mollips-home");

    [Fact]
    public void The_game_plays_on_answers_a_second_start_and_ends_when_the_system_asks()
    {
        using Process game = Start();
        WaitUntil(() => home.GetFiles("in use", SearchOption.AllDirectories).Length > 0);
        WaitUntil(() =>
        {
            using Process second = Start();
            second.WaitForExit();
            return second.ExitCode == 0;
        });
        Assert.False(game.WaitForExit(1000), "It has ended by itself.");
        Process.Start("kill", $"{game.Id}").Dispose();
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);

        void WaitUntil(Func<bool> condition)
        {
            while (!condition()) Assert.False(game.WaitForExit(20), "It has ended by itself.");
        }
    }

    public void Dispose() => home.Delete(recursive: true);

    /// <summary>With the title, whose music begins before the sound device is open.</summary>
    Process Start()
    {
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "Mollips"), ["_StartScene"]);
        foreach (string folder in (string[])["HOME", "XDG_DATA_HOME", "XDG_CONFIG_HOME"]) start.Environment[folder] = home.FullName;
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        return Process.Start(start)!;
    }
}
