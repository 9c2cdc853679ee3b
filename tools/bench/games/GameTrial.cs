using Engine;
using Look;
using Quillotar;
using Robot;

namespace Bench;

/// <summary>A game as the trials see it.</summary>
abstract class GameTrial
{
    protected const float Patience = 300;

    /// <summary>Something has gone wrong for the child, and still does.</summary>
    bool isDown;

    int falls;

    public abstract string Name { get; }

    public abstract int Levels { get; }

    /// <summary>Those for whom it makes a difference.</summary>
    public virtual IEnumerable<Player> Players => Enum.GetValues<Player>();

    /// <summary>Visits of each child to each level.</summary>
    public virtual int Visits => 6;

    protected abstract string Scene { get; }

    /// <summary>What a child presses that does not look. Where there is nothing to press it scribbles, with one hand.</summary>
    protected virtual string[] Buttons => [];

    protected abstract bool IsOver { get; }

    protected virtual int Place => IsOver ? 1 : 0;

    protected virtual bool IsDown => false;

    protected virtual int Taken => 0;

    public Visit Play(int level, Player player, int visit)
    {
        const float Celebration = 3;
        FreshGame.Begin((100 * level) + visit);
        foreach (string creature in (string[])["cat", "owl", "bunny"]) SavedData.SetInt("Unlocked_Animal_" + creature, 4);
        Choose(level);
        Scenes.Load(Scene);
        Finger.Wait(0.2f);
        Enter(level);
        falls = 0;
        float start = Time.Now;
        Finger.EachFrame = Watch;
        try
        {
            if (player is Player.Idle) Press([Masher.Retry], inTurn: false);
            else if (player is Player.Clumsy) Play(Skill.Clumsy);
            else if (player is Player.Middle) Play(Skill.Middle);
            else if (player is Player.Good) Play(Skill.Good);
            else if (Buttons is { Length: > 0 } buttons) Press(buttons, player is Player.TwoHands);
            else Scribble();
        }
        catch (TimeoutException)
        {
            // It has lost its patience.
        }

        Finger.EachFrame = null;
        float seconds = Time.Now - start;
        int place = Place;
        Finger.Wait(Celebration);
        return new Visit(Name, level, player, place, seconds, falls, Taken);
    }

    /// <summary>Saves what a player has who comes to this level.</summary>
    protected abstract void Choose(int level);

    /// <summary>From the open scene to where the child can do something.</summary>
    protected virtual void Enter(int level) { }

    protected abstract void Play(Skill skill);

    protected virtual void Scribble() => Masher.Scribble(() => IsOver, Patience);

    void Press(string[] buttons, bool inTurn) => Masher.Press(buttons, inTurn, () => IsOver, Patience);

    void Watch()
    {
        bool wasDown = isDown;
        isDown = IsDown;
        if (isDown && !wasDown) falls++;
    }
}
