namespace Tests;

public sealed class EffectTests : FreshWorld
{
    static readonly Sprite heart = new("heart", new Texture(100, 100));

    public EffectTests()
    {
        new SceneObject("camera") { Transform = { Position = new Vector3(0, 0, -10) } }.Add(new Camera());
    }

    [Fact]
    public void A_burst_comes_at_once_and_lives_out_after_the_effect_has_left_its_parent()
    {
        SceneObject creature = new("creature");
        SceneObject joy = new("joy", creature);
        Particles hearts = new() { Picture = heart, Burst = (5, 5), Life = (0.8f, 0.8f), Duration = 0.5f };
        Effect effect = joy.Add(new Effect(hearts));
        Assert.True(effect.IsPlaying);
        Wait(0.3f);
        Assert.Equal(5, Drawn());
        joy.Transform.SetParent(null);
        effect.Stop();
        Wait(0.3f);
        Assert.False(effect.IsPlaying);
        Assert.Equal(5, Drawn());
        Wait(0.3f);
        Assert.Equal(0, Drawn());
    }

    [Fact]
    public void Effects_below_play_and_stop_along_and_never_show_more_than_twelve_each()
    {
        SceneObject shower = new("shower");
        Particles drops = new() { Picture = heart, Rate = 100, Life = (1, 1), Loops = true, Duration = 0.5f, Speed = (1, 2) };
        Effect effect = shower.Add(new Effect(drops) { PlaysByItself = false });
        new SceneObject("mist", shower).Add(new Effect(drops) { PlaysByItself = false });
        Wait(1);
        Assert.Equal(0, Drawn());
        effect.Play();
        Wait(3);
        Assert.True(effect.IsPlaying);
        Assert.Equal(24, Drawn());
        effect.Stop();
        Wait(1.1f);
        Assert.Equal(0, Drawn());
    }

    static int Drawn()
    {
        World.Step(0.001f, draw: true);
        return DrawList.Main.Vertices.Length / 4;
    }
}
