namespace Mollips;

/// <summary>
/// The window with the reward wheel: it spins over the paused game, and what it stops at flies to its button and is worth one use.
/// A game adds how it pauses, where its buttons are, and where it counts its boosters.
/// </summary>
public abstract class BoosterRewardUI<TBooster> : UserInterfaceBase where TBooster : struct, Enum
{
    public required SpinningWheel wheel;

    readonly SoundItem? popUpShowSound = Sounds.Effect("ui_open"), popUpHideSound = Sounds.Effect("ui_close");
    readonly SoundItem? itemPickedSound = Sounds.Effect("star_appear", minDelay: 0.3f);

    /// <summary>A spin has been earned, and nothing of it is on its way yet.</summary>
    bool isOwed;

    public override void Open()
    {
        if (isOpen) return;
        isOwed = true;
        PauseGame(true);
        SoundManager.Play(popUpShowSound);
        base.Open();
    }

    public override void Close()
    {
        const float LastStars = 0.2f;
        SoundManager.Play(popUpHideSound);
        wheel.chosenParticle?.Vanish(LastStars);
        base.Close();
    }

    /// <summary>For developers.</summary>
    public void StartDebugAnim() => Open();

    protected abstract void PauseGame(bool pause);

    /// <summary>Lets the picture fly to the button of its booster.</summary>
    /// <param name="arrived">To be called in any case, also when the game ends meanwhile.</param>
    protected abstract void FlyToButton(WheelPartData won, Vector3 from, Action arrived);

    /// <summary>One use more. It may come when the scene has begun to go.</summary>
    protected abstract void AddCharge(TBooster booster);

    protected override void Wake()
    {
        base.Wake();
        onFinishOpening += StartAnimation;
        onFinishClosing += Resume;
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    /// <summary>Whoever leaves before the wheel has stopped gets what it would have given.</summary>
    protected override void OnDestroyed()
    {
        if (isOwed) AddCharge(Kind(wheel.Choose(Chance.Range(0f, 1f)).Part));
    }

    static TBooster Kind(SpinningWheelPart part) => (TBooster)part.partData!.booster;

    void StartAnimation() => wheel.StartSpin(Give);

    void Give(SpinningWheelPart part)
    {
        isOwed = false;
        SoundManager.Play(itemPickedSound);
        FlyToButton(part.partData!, part.indicatorTransform.Position, () =>
        {
            AddCharge(Kind(part));
            Close();
        });
    }

    void Resume()
    {
        Input.ExpectTaps();
        PauseGame(false);
    }
}
