using System.Diagnostics;

namespace Tests;

/// <summary>The program itself, in a home of its own, with a screen that nobody sees and a loudspeaker that nobody hears.</summary>
public sealed class ProgramTests : IDisposable
{
    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("mollips-home");

    [Fact]
    public void The_game_plays_on_answers_a_second_start_and_ends_when_the_system_asks()
    {
        // With the title, whose music begins before the sound device is open.
        using Process game = Start("_StartScene");
        WaitUntilItAnswers(game);
        Assert.False(game.WaitForExit(1000), "It has ended by itself.");

        // Small systems lack it, and .NET would end the game.
        Assert.DoesNotContain("libssl", File.ReadAllText($"/proc/{game.Id}/maps"));
        Close(game);
    }

    /// <summary>There it cannot hear of a second start.</summary>
    [Fact]
    public void Without_room_for_temporary_files_it_still_closes_in_peace()
    {
        using Process game = Start("_StartScene", ("TMPDIR", "/" + new string('x', 200)));
        WaitUntil(game, () => home.GetFiles("saved_data.json", SearchOption.AllDirectories).Length > 0);
        Close(game);
    }

    [Fact]
    public void Whoever_opens_the_game_again_while_it_closes_on_a_slow_disk_gets_it()
    {
        using Process game = Start("_StartScene");
        DirectoryInfo folder = WaitUntilItAnswers(game);

        // Whoever writes into a pipe waits for a reader, and none comes.
        Process.Start("mkfifo", [Path.Combine(folder.FullName, "saved_data_temp.json.new")]).WaitForExit();
        AskToClose(game);
        using Process next = Start("_StartScene");
        Assert.False(game.WaitForExit(5000), "It has not waited for the disk.");
        game.WaitForExit();
        foreach (FileInfo file in folder.GetFiles("saved_data*")) file.Delete();
        WaitUntil(next, () => folder.GetFiles("saved_data.json").Length > 0);
        Close(next);
    }

    [Fact]
    public void A_story_that_is_tried_by_itself_has_its_players_and_leaves_no_trace_in_the_players_own_game()
    {
        DirectoryInfo trials = home.CreateSubdirectory("trials");
        using Process game = Start("Stories/13-night-light", ("TMPDIR", trials.FullName));
        WaitUntil(game, () => trials.GetFiles("saved_data.json", SearchOption.AllDirectories)
            .Any(static file => File.ReadAllText(file.FullName).Contains("Unlocked_Animal_bunny")));
        Close(game);
        Assert.Empty(home.GetFiles("*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_scene_that_does_not_exist_is_no_empty_window()
    {
        using Process game = Start("Hause");
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
    }

    public void Dispose() => home.Delete(recursive: true);

    static void WaitUntil(Process game, Func<bool> condition)
    {
        while (!condition()) Assert.False(game.WaitForExit(20), "It has ended by itself.");
    }

    /// <summary>As the system does when the user logs out.</summary>
    static void AskToClose(Process game) => Process.Start("kill", $"{game.Id}").Dispose();

    static void Close(Process game)
    {
        AskToClose(game);
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>However busy the machine is, its window is open then.</summary>
    /// <returns>Where it saves.</returns>
    DirectoryInfo WaitUntilItAnswers(Process game)
    {
        FileInfo[] claims = [];
        WaitUntil(game, () => (claims = home.GetFiles("in use", SearchOption.AllDirectories)).Length > 0);
        WaitUntil(game, () =>
        {
            using Process second = Start("_StartScene");
            second.WaitForExit();
            return second.ExitCode == 0;
        });
        return claims[0].Directory!;
    }

    Process Start(string scene, params (string Name, string Value)[] environment)
    {
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "Mollips"), [scene]);
        foreach (string folder in (string[])["HOME", "XDG_DATA_HOME", "XDG_CONFIG_HOME"]) start.Environment[folder] = home.FullName;

        // The maker's servers are out of reach behind a proxy that is not there.
        foreach (string scheme in (string[])["http", "https"]) start.Environment[scheme + "_proxy"] = "http://127.0.0.1:9";
        foreach ((string name, string value) in environment) start.Environment[name] = value;
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        return Process.Start(start)!;
    }
}
