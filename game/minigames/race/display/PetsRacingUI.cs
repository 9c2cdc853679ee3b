namespace Mollips.PetsRacing;

/// <summary>What the player presses and sees during the race.</summary>
public sealed class PetsRacingUI : Component
{
    const float PulseSize = 1.07f, PulseTime = 1;

    public required SceneObject buttonUp, buttonDown;

    /// <summary>Lies on the runner's height: whoever taps above it leaps up, and below it down.</summary>
    public required SceneObject clickableArea;

    /// <summary>The buttons of the boosters and their numbers, by <see cref="Boosters"/>.</summary>
    public required (SceneObject Button, Text Amount)[] boosters;

    /// <summary>What shows how far the runners are, and how many stars there are.</summary>
    public required RectTransform way, counter;

    public required BoosterRewardUI boosterRewardUI;
    public required SoundItem visualItemCollectedToBarSound;

    TweenHandle buttonUpScaling, buttonDownScaling;

    /// <summary>The player knows how to leap.</summary>
    public bool buttonsClicked { get; private set; }

    /// <summary>The two buttons of the leaps call until one of them has been pressed.</summary>
    public void StartAnimatingButtons()
    {
        if (buttonsClicked) return;
        buttonUpScaling = Tween.Scale(buttonUp.Transform, PulseSize, PulseTime).BackAndForth();
        buttonDownScaling = Tween.Scale(buttonDown.Transform, PulseSize, PulseTime).BackAndForth();
    }

    public void ClickedMoveButton()
    {
        if (buttonsClicked) return;
        buttonsClicked = true;
        buttonUpScaling.Cancel();
        buttonDownScaling.Cancel();
        buttonUp.Transform.LocalScale = buttonDown.Transform.LocalScale = Vector3.One;
        GameManager.Instance!.hintHand?.Get<ScriptedAnimation>()?.Hide();
    }

    /// <summary>Lets a picture fly from a place in the world to where it counts.</summary>
    public void VisualItemMove(Sprite? sprite, Vector3 fromPos, Transform toPos, Action? onComplete) =>
        FlyingIcon.Fly(Transform.Parent!.Owner, sprite?.Centred, fromPos.XY(), toPos, onComplete, visualItemCollectedToBarSound);

    public Transform GetBoosterUIElementPos(Boosters kind) => boosters[(int)kind].Button.Transform;

    /// <summary>A booster that the player does not have is not shown.</summary>
    public void UpdateBooster(Boosters kind, int amount)
    {
        (SceneObject button, Text number) = boosters[(int)kind];
        button.SetActive(amount > 0);
        number.Set(amount);
    }

    /// <summary>Four tokens have earned a spin of the wheel.</summary>
    public void OpenBoosterRewardUI()
    {
        boosterRewardUI.wheel.SetupWheelParts(GameManager.Instance!.boosterController.wheelPartData);
        boosterRewardUI.Open();
    }

    protected override void Update()
    {
        FitCounters();
        if (GameManager.Instance?.GetPlayerMollip() is not { } player) return;
        Transform area = clickableArea.Transform;
        area.Position = area.Position with { Y = player.Transform.Position.Y };
        int last = GameManager.Instance.levelGenerator.numberOfLanes - 1, lane = player.currentPlatform?.lane ?? -1;
        ShowWay(buttonUp, lane != last);
        ShowWay(buttonDown, lane != 0);
    }

    /// <summary>An arrow that leads into the water is pale, though it can still be pressed.</summary>
    static void ShowWay(SceneObject arrow, bool leadsSomewhere) => arrow.Get<Button>()!.Pale!.SetActive(!leadsSomewhere);

    /// <summary>Beside each other, or in high windows larger and one below the other.</summary>
    void FitCounters()
    {
        bool isHigh = ViewShape.IsHigh(new Vector2(Screen.Width, Screen.Height));
        way.LocalScale = counter.LocalScale = new Vector3(isHigh ? 1.6f : 1);
        way.AnchoredPosition = new Vector2(0, isHigh ? -310 : -84);
        counter.AnchoredPosition = isHigh ? new Vector2(-430, -130) : new Vector2(-288, -76);
    }
}
