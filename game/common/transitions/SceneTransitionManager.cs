using Quillotar;

namespace Mollips;

/// <summary>
/// The only way from scene to scene: an iris closes over the old one, the new one loads behind it, and the iris opens again. One
/// change runs at a time.
/// </summary>
public sealed class SceneTransitionManager : Component
{
    public const string HOUSE_SCENE_NAME = "House";
    public const string JUMPER_SCENE_NAME = "JumperV3";
    public const string PETS_RACING_SCENE_NAME = "PetsRacing";
    public const string GOLF_SCENE_NAME = "Golf";
    public const string DRAWING_SCENE_NAME = "Drawing";
    public const string CONSTRUCTOR_SCENE_NAME = "Constructor";

    /// <summary>Leaving or restarting one of these may show an ad.</summary>
    static readonly string[] MINIGAME_SCENE_NAMES_INTERSTITIAL =
        [PETS_RACING_SCENE_NAME, GOLF_SCENE_NAME, JUMPER_SCENE_NAME, DRAWING_SCENE_NAME, CONSTRUCTOR_SCENE_NAME];

    /// <summary>The picture with the hole, shown by the logo.</summary>
    public Sprite? v2;

    /// <summary>The picture with the hole, and the bars that cover what it leaves of the window.</summary>
    public required RectTransform logo, top, bottom, left, right;

    /// <summary>Seconds for the iris to close, and again to open.</summary>
    public float animationTime = 1;

    /// <summary>From 0, open, to 1, closed.</summary>
    public Curve curve = Curve.EaseInOut;

    /// <summary>Size of the open iris: its hole is larger than any window.</summary>
    public Vector3 startScale = Vector3.One;

    /// <summary>The sound of the iris as it opens.</summary>
    public SoundItem? transitionStartSound;

    /// <summary>The sound of the iris as it closes.</summary>
    public SoundItem? transitionEndSound;
    public JumperDropEventSO? gotAdEventSO, didNotGetAdEventSO, finishedAdEventSO;

    Routine? animationRoutine;
    double startTime;

    public delegate void OnSceneLoadedHandler(string sceneName);

    public delegate void SceneTransitionChanged(TransitionState state);

    public delegate void OnSceneBlackOutHandler(string sceneName);

    /// <summary>The new scene is there and active; its starts are still to come.</summary>
    public event OnSceneLoadedHandler? OnSceneLoadedEvent;

    public event SceneTransitionChanged? OnSceneTransitionStateChanged;

    /// <summary>The screen is covered for a change to this scene.</summary>
    public event OnSceneBlackOutHandler? OnSceneBlackOut;

    public static SceneTransitionManager? Instance { get => field.Living(); private set; }

    public TransitionState State { get; private set; } = TransitionState.AnimateInDone;

    /// <summary>A scene is being changed, or the iris is opening.</summary>
    public bool IsTransitionActive { get; private set; }

    /// <returns>False, and nothing happens, while another change runs or when there is no such scene.</returns>
    public bool LoadScene(string sceneName)
    {
        if (IsTransitionActive) return false;
        if (!Scenes.Names.Contains(sceneName))
        {
            Log.Error($"There is no scene \"{sceneName}\" to change to.");
            return false;
        }

        IsTransitionActive = true;
        Input.AnswerTap();
        startTime = Time.RealNow;

        // After a story or a level it may still be opening, and at its end it would uncover the change.
        animationRoutine?.Stop();
        Run(Load(Scenes.ActiveName, sceneName));
        Run(AnimateOut(() => OnSceneBlackOut?.Invoke(sceneName)));
        return true;
    }

    /// <summary>
    /// Only closes the iris, or only opens it. While a scene is on its way out nothing happens: whoever asks goes with it.
    /// </summary>
    /// <param name="state">True closes it.</param>
    public void AnimateTransition(bool state, Action? callback = null)
    {
        if (IsTransitionActive && State < TransitionState.AnimateInStart) return;
        if (state) IsTransitionActive = false;
        animationRoutine?.Stop();
        animationRoutine = Run(state ? AnimateOut(callback) : AnimateIn(callback));
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        if (logo.Owner.Get<Image>() is not { } image) return;
        image.Sprite = v2;
        image.SetNativeSize();
    }

    /// <summary>An ad between scenes, where one is due and there is one. The change goes on in any case.</summary>
    void TryShowAd(string currentSceneName, string sceneName)
    {
        bool isDue = MINIGAME_SCENE_NAMES_INTERSTITIAL.Contains(currentSceneName)
            && (sceneName == currentSceneName || sceneName == HOUSE_SCENE_NAME)
            && SavedData.total_play_time / 60 >= GlobalConstants.MINUTES_UNTIL_ADS_SHOWN
            && AdServices.CanShowAd(AdLocation.KEYWORD_BETWEEN_SCENES, true);
        if (!isDue)
        {
            Announce(TransitionState.AdFinished);
            return;
        }

        bool isJumper = currentSceneName == JUMPER_SCENE_NAME;
        if (AdServices.ShowAd(AdLocation.KEYWORD_BETWEEN_SCENES, _ => EndAd(isJumper)))
        {
            if (isJumper) JumperDropTracker.TrackJumperDropEventOnce(gotAdEventSO);
            TouchControls.Instance?.EnableTouches(false);
            Announce(TransitionState.ShowingAd);
        }
        else
        {
            if (isJumper) JumperDropTracker.TrackJumperDropEventOnce(didNotGetAdEventSO);
            Announce(TransitionState.AdFinished);
        }
    }

    void SetActive(bool state)
    {
        foreach (RectTransform part in (ReadOnlySpan<RectTransform>)[logo, top, bottom, left, right]) part.Owner.SetActive(state);
    }

    /// <summary>Lets the bars reach from the window's edges to the logo.</summary>
    void AnimateBorders()
    {
        Vector2 free = (new Vector2(Screen.Width, Screen.Height) - (logo.Size * logo.LocalScale.XY())) / 2;
        left.Size = left.Size with { X = free.X };
        right.Size = right.Size with { X = free.X };
        top.Size = top.Size with { Y = free.Y };
        bottom.Size = bottom.Size with { Y = free.Y };
    }

    IEnumerator<Wait> Load(string currentSceneName, string sceneName)
    {
        yield return Wait.Seconds(0.1f);
        if (Scenes.Load(sceneName) is not { } load) yield break;
        load.AllowActivation = false;
        load.Completed += _ =>
        {
            // The old scene's music and paintings are large, and behind the iris nobody sees the moment that it takes to clear them away.
            GC.Collect();
            Tell(() => OnSceneLoadedEvent?.Invoke(sceneName));
            animationRoutine = Run(AnimateIn(null));
        };
        while (true)
        {
            if (State == TransitionState.AnimateOutDone) TryShowAd(currentSceneName, sceneName);

            // An ad that has gone without a word must not leave the screen covered.
            bool isAdLost = State == TransitionState.ShowingAd && AdServices.state != AdServices.STATE_SHOWING_AD;
            if (isAdLost) EndAd(currentSceneName == JUMPER_SCENE_NAME);
            if (State == TransitionState.AdFinished && load.Progress >= 0.9f) break;
            yield return Wait.NextFrame;
        }

        Log.Info($"Scene Load Time - {Time.RealNow - startTime - animationTime} seconds");
        load.AllowActivation = true;
    }

    void EndAd(bool isJumper)
    {
        if (State != TransitionState.ShowingAd) return;
        if (isJumper) JumperDropTracker.TrackJumperDropEventOnce(finishedAdEventSO);
        TouchControls.Instance?.EnableTouches(true);
        Announce(TransitionState.AdFinished);
    }

    IEnumerator<Wait> AnimateOut(Action? callback)
    {
        Announce(TransitionState.AnimateOutStart);
        float covered = logo.Owner.IsActive ? 1 - (logo.LocalScale.X / startScale.X) : 0;
        SetActive(true);
        SoundManager.Play(transitionEndSound);
        for (float time = 0; time < animationTime; time += Time.Delta)
        {
            Close(MathF.Max(covered, curve.At(time / animationTime)));
            yield return Wait.NextFrame;
        }

        Close(1);
        Announce(TransitionState.AnimateOutDone);
        Tell(callback);
    }

    IEnumerator<Wait> AnimateIn(Action? callback)
    {
        Announce(TransitionState.AnimateInStart);
        SoundManager.Play(transitionStartSound);
        for (float time = 0; time < animationTime; time += Time.Delta)
        {
            Close(curve.At(1 - (time / animationTime)));
            yield return Wait.NextFrame;
        }

        Close(0);
        SetActive(false);
        Tell(callback);
        Announce(TransitionState.AnimateInDone);
        IsTransitionActive = false;
    }

    void Close(float share)
    {
        logo.LocalScale = startScale * (1 - Math.Clamp(share, 0, 1));
        AnimateBorders();
    }

    void Announce(TransitionState state)
    {
        State = state;
        Tell(() => OnSceneTransitionStateChanged?.Invoke(state));
    }

    /// <summary>A listener's fault must not leave the screen covered.</summary>
    void Tell(Action? listener)
    {
        try { listener?.Invoke(); }
        catch (Exception e) { Log.Exception(e, this, State.ToString()); }
    }
}
