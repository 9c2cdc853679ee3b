namespace Robot;

/// <summary>A child that does not look where it presses.</summary>
public static class Masher
{
    /// <summary>Whoever has fallen or lost the ball presses it, even a child that does nothing else.</summary>
    public const string Retry = "button-retry";

    /// <summary>Closes the window that a leaf of the climb has opened.</summary>
    const string Close = "button-close";

    /// <param name="buttons">By name.</param>
    /// <param name="inTurn">One after the other, as two hands do; else any of them, at any time.</param>
    public static void Press(string[] buttons, bool inTurn, Func<bool> isOver, float patience)
    {
        float end = Time.Now + patience;
        for (int i = 0; !isOver() && Time.Now < end; i++)
        {
            Wait(inTurn ? 0.4f : Chance.Range(0.3f, 2.2f));
            string next = buttons[inTurn ? i % buttons.Length : Chance.Range(0, buttons.Length)];
            if ((SceneObject.Find(Retry) ?? SceneObject.Find(Close) ?? SceneObject.Find(next)) is { } button) Tap(OnScreen(button.Transform.Position));
        }
    }

    /// <summary>Taps anywhere, and drags from anywhere to anywhere, but not where the buttons are that lead away.</summary>
    public static void Scribble(Func<bool> isOver, float patience)
    {
        for (float end = Time.Now + patience; !isOver() && Time.Now < end;)
        {
            if (Chance.Range(0, 3) == 0) Tap(Anywhere());
            else Drag(Anywhere(), Anywhere());
        }

        static Vector2 Anywhere() => new Vector2(Chance.Range(0.2f, 0.9f), Chance.Range(0, 1f)) * new Vector2(Screen.Width, Screen.Height);
    }
}
