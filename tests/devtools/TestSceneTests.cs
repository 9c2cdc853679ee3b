using Mollips;
using Quillotar.Utils.Debug.Console;

namespace Tests;

public sealed class TestSceneTests : FreshKit
{
    static TestScript Bench
    {
        get
        {
            List<TestScript> benches = [];
            Scenes.FindAll(benches);
            return Assert.Single(benches);
        }
    }

    [Fact]
    public void The_creature_jumps_to_a_tap_sleeps_there_and_comes_back_when_another_one_wakes_it()
    {
        Enter();
        Transform creature = Bench.sleepController.Transform;
        Vector3 home = creature.Position;
        Press("Sleep");
        Vector2 there = OnScreen(home + new Vector3(3, 0, 0));
        Tap(there);
        Wait(4);
        Assert.True(Bench.sleepController.IsSleeping);
        Assert.Equal(home.X + 3, creature.Position.X, 1);
        Tap(there);
        Wait(6);
        Assert.False(Bench.sleepController.IsSleeping);

        // It lands at home and slides on a little.
        Assert.InRange(creature.Position.X, home.X - 2.5f, home.X);
    }

    [Fact]
    public void It_runs_up_to_the_wanted_speed_and_talks_through_every_stage()
    {
        Enter();
        Press("Walk");
        Bench.targetSpeed.Value = 4;
        float before = Bench.background.Position.X;
        Wait(4);
        Assert.Equal(4, Bench.currentSpeed.Value, 1);
        Assert.True(Bench.background.Position.X < before - 5);

        Press("Dialog");
        Assert.Equal(0, Bench.currentSpeed.Value);
        HashSet<Sprite?> said = [];
        for (int i = 0; i < 60 * 20; i++)
        {
            World.Step(1f / 60);
            if (Bench.dialogPartner.IsPlaying) said.Add(Bench.dialogPartner.bubble!.image.Sprite);
        }

        Assert.Equal([null, Emoticons.Food.Sprite, Emoticons.Love.Sprite], said);
        Assert.False(Bench.dialogController.IsPlaying);
        Press("Look");
        Assert.False(Bench.dialogPartner.Owner.IsActive);
    }

    [Fact]
    public void One_scene_leads_to_the_other_and_back()
    {
        Enter();
        foreach (string next in (string[])["TestSceneCopy", "TestScene"])
        {
            Press("Other scene");
            Wait(5);
            Assert.Equal(next, Scenes.ActiveName);
        }
    }

    static void Enter()
    {
        Scenes.Load("TestScene");
        Wait(1);
    }

    static void Press(string name)
    {
        List<PushButton> buttons = [];
        Scenes.FindAll(buttons);
        Tap(OnScreen(buttons.Single(button => button.Value == name).Owner.RectTransform.WorldRect.Centre.At(0)));
        Wait(0.1f);
    }
}
