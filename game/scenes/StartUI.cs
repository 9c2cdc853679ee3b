using Quillotar;
using Quillotar.IABrowser;

namespace Mollips;

/// <summary>The title screen. It is a window that never opens nor closes.</summary>
public sealed class StartUI : UserInterfaceBase
{
    /// <summary>When the endless part of the music follows the first one.</summary>
    const float LoopStart = 3.8f;

    public required PanelAdController panelAd;

    /// <summary>Always covers the whole screen, at the picture's own aspect.</summary>
    public required RectTransform backGround;

    public required Image backgroundImage;
    public required SceneObject logo;
    public SoundItem? uiClickSound, introSoundtrackIntro, introSoundtrackLoop;

    /// <summary>Shows only when there is a policy. Its address may arrive while the player looks at this screen.</summary>
    public SceneObject? privacyButton;

    RectTransform canvas = null!;
    NoNetworkUI? noNetwork, noBrowser;
    CreditsUI? credits;

    SceneObject Windows => field ??= WindowEnlarger.AddPlace(Owner, 840);

    public override bool isOpen { get; set; }

    public override bool isMoving { get; set; }

    public void Play()
    {
        AnalyticsWrapper.TrackEventOnce("Clicked Play", "Clicked Play");
        panelAd.Hide();
        SoundManager.Play(uiClickSound);
        GameManager.Instance?.ChangeScene(SceneTransitionManager.HOUSE_SCENE_NAME);
    }

    public void PrivacyPolicy()
    {
        SoundManager.Play(uiClickSound);
        PrivacyPolicyController.Show();
    }

    /// <summary>The sound of the information button.</summary>
    public void Privo() => SoundManager.Play(uiClickSound);

    /// <summary>What the information button shows.</summary>
    public void ShowCredits() => (credits ??= CreditsUI.Build(Windows)).Open();

    protected override void Wake()
    {
        base.Wake();
        canvas = rectTransform;
        logo.SetActive(false);
        ShowPrivacyButton();
        AppConfig.OnConfigInitialized += ShowPrivacyButton;
        SceneTransitionManager.Instance?.OnSceneTransitionStateChanged += OnSceneTransitionStateChanged;
        VexaInAppBrowserDesktop.LocalFileWanted += OnLocalFileWanted;
        VexaInAppBrowserDesktop.BrowserMissing += OnBrowserMissing;
    }

    protected override void OnDestroyed()
    {
        AppConfig.OnConfigInitialized -= ShowPrivacyButton;
        SceneTransitionManager.Instance?.OnSceneTransitionStateChanged -= OnSceneTransitionStateChanged;
        VexaInAppBrowserDesktop.LocalFileWanted -= OnLocalFileWanted;
        VexaInAppBrowserDesktop.BrowserMissing -= OnBrowserMissing;
    }

    protected override void Start()
    {
        TouchControls.Instance?.SetInterface(new HouseTouchController());
        isMoving = true;
        logo.SetActive(true);
        SoundManager.Play(introSoundtrackIntro);
        SoundManager.PlayDelayed(introSoundtrackLoop, LoopStart, loop: true);
        GoogleAnalytics.TrackPageview("Start");
        AnalyticsWrapper.Firebase_TrackTimeEventOnce("FB_Start", "start_scene");
        RescaleBackground();

        // Behind the emblem no iris closes.
        if (GameManager.Instance is { } game && SceneTransitionManager.Instance is not { IsTransitionActive: true })
        {
            game.Run(game.Fade(fadeIn: true, onComplete: null));
            Run(WaitForPanelAd());
        }
    }

    protected override void Update() => RescaleBackground();

    void ShowPrivacyButton() => privacyButton?.SetActive(PrivacyPolicyController.HasPolicy);

    /// <summary>The only page that comes with the game says that there is no network.</summary>
    void OnLocalFileWanted(string file) => Explain(ref noNetwork, "No internet", PrivacyPolicy);

    void OnBrowserMissing() => Explain(ref noBrowser, "No browser", retry: null);

    void Explain(ref NoNetworkUI? window, string reason, Action? retry)
    {
        window ??= NoNetworkUI.Build(Windows, reason, retry);
        window.Open();
    }

    /// <summary>Shows the small advert while the player looks at this screen, but never on the first day.</summary>
    void TryShowPanelAd()
    {
        if (SavedData.first_run) return;
        if (SceneTransitionManager.Instance is { State: TransitionState.AnimateInDone }) panelAd.Show();
        else panelAd.Hide();
    }

    void OnSceneTransitionStateChanged(TransitionState state)
    {
        if (state == TransitionState.AnimateInDone) Run(WaitForPanelAd());
    }

    IEnumerator<Wait> WaitForPanelAd()
    {
        yield return Wait.Seconds(1);
        TryShowPanelAd();
    }

    void RescaleBackground()
    {
        Vector2 picture = backgroundImage.PreferredSize, needed = canvas.Size / picture;
        backGround.Size = picture * MathF.Max(1, MathF.Max(needed.X, needed.Y));
    }
}
