using Mollips;

namespace Tests;

/// <summary>
/// Four more fingers on the screen while a child plays. They press, pull and let go wherever they happen to be, open windows, and now and
/// then change the size of the game's window or hide it for a moment.
/// </summary>
sealed class SmallBrother : Component
{
    const int FirstFinger = 20;

    readonly Vector2?[] fingers = new Vector2?[4];

    public required Random Random { get; init; }

    public bool IsPlaying { get; private set; }

    public void Play() => IsPlaying = true;

    public void Stop()
    {
        IsPlaying = false;
        for (int finger = 0; finger < fingers.Length; finger++) Lift(finger);
    }

    protected override void Update()
    {
        if (!IsPlaying || Scenes.ActiveName != SceneTransitionManager.HOUSE_SCENE_NAME) return;
        for (int finger = 0; finger < fingers.Length; finger++)
        {
            if (fingers[finger] is not { } place)
            {
                if (Happens(60)) Input.Began(FirstFinger + finger, (fingers[finger] = Choose()).Value);
            }
            else if (Happens(12))
            {
                Lift(finger);
            }
            else
            {
                Vector2 step = new(Random.Next(-50, 51), Random.Next(-50, 51));
                Input.Moved(FirstFinger + finger, (fingers[finger] = Inside(place + step)).Value);
            }
        }

        if (Happens(900)) Screen.Resize(Random.Next(900, 2500), 900);
        if (Happens(900)) HideWindow();
    }

    static Vector2 Inside(Vector2 place) => Vector2.Clamp(place, new Vector2(5), new Vector2(Screen.Width, Screen.Height) - new Vector2(5));

    static void HideWindow()
    {
        World.Pause(true);
        World.Pause(false);
    }

    bool Happens(int onceIn) => Random.Next(onceIn) == 0;

    /// <summary>The cat and the buttons are what it likes best.</summary>
    Vector2 Choose()
    {
        HouseUI? buttons = HouseUI.Instance;
        SceneObject? liked = Random.Next(8) switch
        {
            0 or 1 => HouseController.Instance?.GetAnimalObject("cat"),
            2 => buttons?.settingsButton,
            3 => buttons?.backToStartButton,
            _ => null,
        };
        return liked is { IsActiveInHierarchy: true }
            ? Inside(Camera.Main!.ToScreen(liked.Transform.Position).XY())
            : new Vector2(Random.Next(5, (int)Screen.Width - 5), Random.Next(5, (int)Screen.Height - 5));
    }

    void Lift(int finger)
    {
        if (fingers[finger] is { } place) Input.Ended(FirstFinger + finger, place);
        fingers[finger] = null;
    }
}
