using Mollips;

namespace Tests;

public sealed class AudioControllerTests : FreshKit
{
    [Fact]
    public void Named_clips_play_for_all_and_from_objects_and_unknown_ones_are_reported()
    {
        AudioReferences names = new() { audioDictionary = [new("hop", new Clip("hop", new short[4800]))] };
        names.Enable();
        SceneObject toy = null!;
        World.Build(() =>
        {
            new SceneObject("camera").Add<Camera>();
            new SceneObject("player").Add<AudioController>();
            toy = new SceneObject("toy");
        });
        World.Step(0.02f);
        List<string> errors = [];
        void Note(string text, string trace, LogKind kind) => errors.Add(text);
        Log.Written += Note;
        AudioController.PlayOneShotGlobal("hop");
        AudioController.PlayOneShotFromObject(toy, "hop");
        AudioController.PlayOneShotFromObject(toy, "hop");
        Assert.Single(toy.GetAll<SoundSource>());
        Assert.True(toy.Get<SoundSource>()!.IsPlaying);
        AudioController.PlayOneShotGlobal("hip");
        new AudioReferences().Enable();
        Log.Written -= Note;
        Assert.Equal(
            [
                "AudioController - Reference does not exist. Key: hip",
                "AudioReferences - Tried to create multiple audio reference managers.",
            ],
            errors);
        string[] keys = names.Keys;
        Assert.Same(keys, names.Keys);
        names.Refresh();
        Assert.NotSame(keys, names.Keys);
        names.DestroyNow();
    }
}
