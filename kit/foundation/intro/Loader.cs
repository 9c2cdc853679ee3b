namespace Quillotar;

/// <summary>
/// Loads the next scene while the emblem plays. That scene takes over when it has loaded, the bar is full, and the emblem has come
/// to its endless animation.
/// </summary>
public sealed class Loader : Component
{
    const string SPINE_EVENT_SOUND = "sound";
    const string SPINE_EVENT_LOADER = "loader";
    const string loop_animation = "introLoop";

    public required SceneObject progressBarHolder;
    public required ProgressBar progressBar;
    public required SoundSource audioPlayer;
    public Clip? intro;

    /// <summary>The emblem. Without one nobody waits for it.</summary>
    public SkeletonRenderer? spine_animation;

    /// <summary>Empty: the scene behind the first one.</summary>
    public string sceneToLoad = "";

    SceneLoad? asyncOperation;
    bool scene_loaded;
    float progressValue, timer;

    protected override void Wake()
    {
        progressBar.Value = progressValue;
        progressBarHolder.SetActive(false);
        Run(Load());
    }

    protected override void Start()
    {
        if (spine_animation is null)
        {
            ShowBar();
            return;
        }

        AnimationState state = spine_animation.Skeleton.State;
        state.EventReached += OnEvent;
        state.Current(0)!.Completed += _ => state.Set(0, loop_animation, loop: true);
    }

    protected override void Update()
    {
        if (asyncOperation is null) return;
        bool hasShown = spine_animation is null || spine_animation.Skeleton.State.Current(0)?.AnimationName == loop_animation;
        if (hasShown && scene_loaded) asyncOperation.AllowActivation = true;
        timer += Time.Delta;
        progressBar.Value += (progressValue - progressBar.Value) * Math.Clamp(timer, 0, 1);
    }

    IEnumerator<Wait> Load()
    {
        yield return Wait.NextFrame;
        asyncOperation = sceneToLoad == "" ? Scenes.Load(1) : Scenes.Load(sceneToLoad);
        if (asyncOperation is null) yield break;
        asyncOperation.AllowActivation = false;
        while (!asyncOperation.IsDone)
        {
            progressValue = Math.Clamp(asyncOperation.Progress / 0.9f, 0, 1);
            if (progressValue < 1) timer = 0;
            yield return Wait.NextFrame;
        }
    }

    void OnEvent(TrackEntry entry, SkeletonEvent what)
    {
        if (what.Name == SPINE_EVENT_SOUND && intro is not null) audioPlayer.PlayOneShot(intro);
        else if (what.Name == SPINE_EVENT_LOADER) ShowBar();
    }

    void ShowBar()
    {
        progressBarHolder.SetActive(true);
        progressBar.Value = progressValue;
        progressBar.OnDoneEvent += () => scene_loaded = true;
    }
}
