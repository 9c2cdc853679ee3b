using Quillotar;

namespace Mollips;

/// <summary>Shows how long an egg still takes, and offers to make it less.</summary>
public sealed class EggSkipUI : UserInterfaceBase
{
    const long SkippedSeconds = 20 * 60;

    public required Text beforeText, afterText;

    /// <summary>As wide as the share of the time that has passed.</summary>
    public required Transform beforeFillBar, afterFillBar;

    public required SkeletonGraphic beforeEgg, afterEgg;
    public SoundItem? uiClickSound;

    Egg? activeEgg;
    long shownLeft;

    public bool IsFor(Egg egg) => activeEgg == egg;

    public void Init(Egg egg)
    {
        activeEgg = egg;
        shownLeft = -1;
        SetAnimal(egg.GetAnimalKey());
        ShowTimes();
    }

    /// <param name="t">Seconds left.</param>
    public void SetTimeText(Transform bar, Text label, Timer timer, long t)
    {
        label.Value = ClockText.Write(t);
        long whole = Math.Max(1, timer.GetTargetTime() - timer.GetStartTime());
        SetSliderValue(bar, 1 - ((float)Math.Max(1, t) / whole));
    }

    public void OnClickWatchAd()
    {
        PlayUIClickSound();
        Adverts.Watch(AdLocation.KEYWORD_PURCHASE_TIME_LIMIT, "speed_up_egg", SkipTime);
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    protected override void Update() => ShowTimes();

    static void SetSliderValue(Transform bar, float value) => TimeBar.Fill(bar, value);

    void SetAnimal(string animalKey)
    {
        string skin = AnimalManager.Instance!.GetFullSkinName(animalKey);
        Log.Info($"Set Animal {animalKey} {skin}");
        foreach (Skeleton egg in (Skeleton[])[beforeEgg.Skeleton, afterEgg.Skeleton])
        {
            if (egg.Data.FindSkin(skin) is { } known) egg.Skin = known;
        }
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);

    void ShowTimes()
    {
        if (activeEgg == null || activeEgg.GetTimer() is not { } timer || timer.GetTimeLeft() == shownLeft) return;
        shownLeft = timer.GetTimeLeft();
        SetTimeText(beforeFillBar, beforeText, timer, shownLeft);
        SetTimeText(afterFillBar, afterText, timer, shownLeft - SkippedSeconds);
    }

    void SkipTime()
    {
        if (activeEgg != null) activeEgg.SkipTimer(TimeSpan.FromSeconds(-SkippedSeconds));
        Close();
    }
}
