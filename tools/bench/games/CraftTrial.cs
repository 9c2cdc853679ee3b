using Engine;
using Mollips;
using Robot;

namespace Bench;

/// <summary>The colouring book or the hat maker's room. Nobody loses there: whoever has made something takes it home.</summary>
/// <param name="done">The name of the button that ends it.</param>
/// <param name="make">How a child does it that tries.</param>
sealed class CraftTrial(string name, string scene, string done, Action make) : GameTrial
{
    public override string Name => name;

    public override int Levels => 1;

    public override IEnumerable<Player> Players => [Player.Idle, Player.Random, Player.Middle];

    protected override string Scene => scene;

    protected override bool IsOver => Scenes.ActiveName != scene;

    protected override int Place => CraftedItemsManager.Instance!.craftedItems.Count > 0 ? 1 : 0;

    /// <summary>Its pay.</summary>
    protected override int Taken => CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star);

    protected override void Choose(int level) { }

    protected override void Play(Skill skill)
    {
        make();
        WaitForHouse();
    }

    protected override void Scribble()
    {
        const float Minute = 60;
        Masher.Scribble(() => IsOver, Minute);
        if (SceneObject.Find(done) is { } button) Finger.Tap(Finger.OnScreen(button.Transform.Position));
        WaitForHouse();
    }

    /// <summary>The picture is made in real time.</summary>
    void WaitForHouse() => Finger.WaitFor(() =>
    {
        Thread.Sleep(1);
        return IsOver;
    });
}
