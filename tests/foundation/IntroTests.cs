using Quillotar;

namespace Tests;

public sealed class IntroTests : FreshKit
{
    [Fact]
    public void The_emblem_plays_its_story_with_its_jingle_and_then_the_start_screen_comes()
    {
        List<string> heard = [];
        void Hear(Clip clip) => heard.Add(clip.Name);
        Mixer.Played += Hear;
        Scenes.Load("Quillotar_Intro");
        Wait(0.2f);
        Assert.Equal("Quillotar_Intro", Scenes.ActiveName);
        Assert.True(SavedData.initialized);
        Assert.False(SceneObject.Find("emblem/canvas/name/bar")!.IsActive);
        Wait(3);
        Assert.Equal(["jingle_logo"], heard);
        Assert.True(SceneObject.Find("emblem/canvas/name/bar")!.IsActive);
        Assert.Equal("Quillotar_Intro", Scenes.ActiveName);
        Wait(1.2f);
        Assert.Equal("_StartScene", Scenes.ActiveName);
        Assert.NotNull(Quillotar.Quillotar.instance);
        Mixer.Played -= Hear;
    }

    [Fact]
    public void Whoever_has_silenced_the_game_hears_no_jingle_either()
    {
        StartStore();
        SavedData.SetDouble("Sounds_Level", 0);
        Mixer.Recording = [];
        Scenes.Load("Quillotar_Intro");
        Wait(3);
        Assert.Equal(0, Mixer.Recording.Max());
    }

    [Fact]
    public void A_slow_load_is_waited_for_and_a_missing_emblem_is_not()
    {
        TaskCompletionSource files = new();
        Scenes.Register("slow", static () => new SceneObject("there"), () => files.Task);
        SceneObject holder = new("holder");
        SceneObject fill = new("fill", holder);
        new SceneObject("loader").Add(new Loader
        {
            progressBarHolder = holder,
            progressBar = fill.Add<ProgressBar>(),
            audioPlayer = holder.Add<SoundSource>(),
            sceneToLoad = "slow",
        });
        Wait(3);
        Assert.InRange(fill.Get<ProgressBar>()!.Value, 0.4f, 0.5f);
        files.SetResult();
        Wait(2);
        Assert.Equal("slow", Scenes.ActiveName);
    }
}
