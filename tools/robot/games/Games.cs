using Mollips;
using Quillotar;

namespace Robot;

/// <summary>Plays the game that is open, as a child does, and goes home through its buttons.</summary>
public static class Games
{
    static bool IsIrisMoving =>
        SceneTransitionManager.Instance is { State: not TransitionState.AnimateInDone } or { IsTransitionActive: true };

    /// <summary>Others leave each show as soon as it begins, and so never get what it would have brought.</summary>
    public static bool LikesShows { get; set; } = true;

    /// <summary>One visit, up to some five minutes. It begins in the scene of the game and ends in the open house.</summary>
    /// <exception cref="TimeoutException">Something does not end.</exception>
    public static void Play(Minigame game)
    {
        WaitForIris();
        switch (game)
        {
            case Minigame.PetsRacing:
                PlayLevels(static () => Racer.Race(Skill.Middle));
                break;
            case Minigame.Golf:
                PlayLevels(static () => Golfer.PlayLevel(Skill.Middle));
                break;
            case Minigame.Jumper:
                PlayLevels(static () => Climber.ClimbToTheTop(Skill.Middle));
                break;
            case Minigame.Constructor:
                PlayLevels(static () => Builder.PlayLevel(Skill.Middle));
                break;
            case Minigame.Drawing:
                Artist.Paint();
                break;
            default:
                HatMaker.Decorate();
                break;
        }

        WaitForHouse();
    }

    /// <summary>Who has enough of a game leaves it.</summary>
    public static void GoHome()
    {
        WaitForIris();
        Press("button-home");
        WaitForHouse();
    }

    /// <summary>Taps a button that shows, by the name of its drawing.</summary>
    internal static void Press(string button) => Tap(OnScreen(Find(button).Transform.Position));

    /// <summary>If the curtain closes, stays until there is a present, and opens it.</summary>
    /// <returns>False when it has left early.</returns>
    internal static bool WatchShow()
    {
        const int Longest = 60;
        bool leaves = !LikesShows && AdServices.state == AdServices.STATE_SHOWING_AD;
        if (leaves) Tap(Find("shows/show/button-close").Transform.Position.XY());
        for (int seconds = 0; AdServices.state == AdServices.STATE_SHOWING_AD; seconds++, Wait(1))
        {
            if (seconds == Longest) throw new TimeoutException("The show never ends.");
            if (SceneObject.Find("present") is { } present) Tap(present.Transform.Position.XY() + new Vector2(0, 30));
        }

        return !leaves;
    }

    internal static SceneObject Find(string name) =>
        SceneObject.Find(name) ?? throw new TimeoutException($"There is no {name} on the screen of {Scenes.ActiveName}.");

    /// <summary>As long as a child looks before it does something.</summary>
    internal static void Think() => Wait(Chance.Range(1.5f, 5));

    /// <summary>Moves the finger that is down with a child's care: half the window's height in a second.</summary>
    internal static void Slide(ref Vector2 finger, Vector2 to)
    {
        for (float left = Vector2.Distance(finger, to); left > 0; left = Vector2.Distance(finger, to))
        {
            finger = Vector2.Lerp(finger, to, MathF.Min(1, Screen.Height / 2 * Frame / left));
            Input.Moved(1, finger);
            Step();
        }
    }

    internal static void WaitForIris() => WaitFor(static () => !IsIrisMoving);

    static void WaitForHouse()
    {
        WaitFor(static () => Scenes.ActiveName == SceneTransitionManager.HOUSE_SCENE_NAME);
        WaitForIris();
    }

    /// <summary>One to three levels, and none further when they have taken long or one was too hard.</summary>
    /// <param name="play">Plays from whatever it finds until the level is won or the patience lost.</param>
    static void PlayLevels(Action play)
    {
        const float Patience = 150;
        float start = Time.Now;
        for (int levels = Chance.Range(1, 4); levels > 0; levels--)
        {
            play();
            Think();

            // Whoever has left a show is on the way home.
            if (Scenes.Find<BaseMinigameController>() is not { IsLeaving: false }) return;
            if (levels == 1 || Time.Now - start > Patience || SceneObject.Find("button-next") is null) break;
            Press("button-next");
            WaitForIris();
        }

        Press("button-home");
    }
}
