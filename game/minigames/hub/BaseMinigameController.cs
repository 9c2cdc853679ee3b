using System.Text.RegularExpressions;
using Quillotar;
using Quillotar.Utils;

namespace Mollips;

/// <summary>What the managers of the minigames share: time spent, a game won or lost, and the way home.</summary>
public abstract partial class BaseMinigameController : Component
{
    static readonly string GAMEPLAY_TIME_KEY = "Minigame_{0}_Playtime";

    public Minigame minigameType;
    public bool showingAd;

    /// <summary>Seconds of this visit.</summary>
    protected float gameplayTime;

    bool hasSeenShow;

    /// <summary>Where there are shows, but only once in a round: small children fall often.</summary>
    public bool FurtherTryTakesShow => !hasSeenShow && AdServices.RewardedAdsEnabled();

    /// <summary>The way home or to the next level has begun.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>"PetsRacing" as "Pets Racing".</summary>
    public static string MinigameNameToReadable(string minigameName) => InnerCapital().Replace(minigameName, "$1 $2").Trim();

    /// <summary>Under it the seconds spent in this minigame are saved.</summary>
    public static string GetGameplayTimeKey(Minigame minigameType) => string.Format(null, GAMEPLAY_TIME_KEY, minigameType);

    // A game says what it does at each of these; one without losing or adverts leaves them out.
    public virtual void OnWinGame() { }

    public virtual void OnLoseGame() { }

    public virtual void EnableControls(bool enable) { }

    public virtual void PartialRestart() { }

    public virtual void Restart() { }

    public virtual void ShowWatchAdPopUp() { }

    public virtual void HideWatchAdPopUp() { }

    public virtual void ShowAd() { }

    public virtual void ShowGameLostPopUp() { }

    public virtual void ShowGameWinPopUp() { }

    /// <summary>Goes back to the house.</summary>
    public virtual void ExitMiniGame() => GameManager.Instance?.ChangeScene(SceneTransitionManager.HOUSE_SCENE_NAME);

    public void EndGame(bool win)
    {
        EnableControls(false);
        if (win) OnWinGame();
        else OnLoseGame();
    }

    /// <summary>Goes on after a loss, if need be after a show. Whoever leaves that early goes home.</summary>
    /// <param name="name">Tells the games apart in what is counted.</param>
    protected void WatchForFurtherTry(string name, Action goOn)
    {
        if (IsLeaving) return;
        if (FurtherTryTakesShow) Adverts.Watch(AdLocation.KEYWORD_PURCHASE_LIVE, name, GoOnAfterShow, ExitMiniGame);
        else goOn();

        void GoOnAfterShow()
        {
            hasSeenShow = true;
            goOn();
        }
    }

    /// <summary>Asks to leave the scene: only the first request counts, and none during a show or while the iris moves.</summary>
    /// <param name="click">Of the button that asks.</param>
    protected bool BeginLeaving(SoundItem? click = null)
    {
        if (IsLeaving || AdServices.state == AdServices.STATE_SHOWING_AD || SceneTransitionManager.Instance is { IsTransitionActive: true })
        {
            return false;
        }

        SoundManager.Play(click);
        return IsLeaving = true;
    }

    protected override void Wake()
    {
        if (MinigameManager.Instance is { } hub) hub.OnSetMinigameDebugComplete += Instance_OnSetMinigameDebugComplete;
    }

    protected override void Start()
    {
        if (MinigameManager.Instance is not { } hub) return;
        if (!hub.IsMinigameBeenPlayed(minigameType)) hub.SetMinigameIsPlayed(minigameType, true);
        if (!hub.minigameRestarted) GoogleAnalytics.TrackPageview(MinigameNameToReadable(minigameType.ToString()));
    }

    protected override void Update() => gameplayTime += TimeUtils.capped_unscaled_delta_time;

    /// <summary>Adds the time to that of earlier visits, also where another level follows or the window closes.</summary>
    protected override void OnDestroyed()
    {
        string key = GetGameplayTimeKey(minigameType);
        SavedData.SetInt(key, SavedData.ReadInt(key) + (int)gameplayTime);
        if (MinigameManager.Instance is { } hub) hub.OnSetMinigameDebugComplete -= Instance_OnSetMinigameDebugComplete;
    }

    /// <summary>For developers: the game is won as it stands.</summary>
    protected virtual void Instance_OnSetMinigameDebugComplete() => EndGame(win: true);

    [GeneratedRegex("(.*?)([A-Z])")]
    private static partial Regex InnerCapital();
}
