using Mollips.StickerBook;

namespace Mollips;

/// <content>Plays one story, from the closing of the screen to its rewards.</content>
public sealed partial class StoryTimeManager
{
    /// <summary>Raised on the flow of a story that the player does not want to see to its end.</summary>
    public const string SkipEvent = "SkipStoryTime";

    /// <summary>Holds the things of the house that stories use, each named "ST_" and its name in lower case.</summary>
    public Transform? storyTimeObjectHolder;

    /// <summary>An object with a <see cref="StoryTimeInstructionShower"/>.</summary>
    public Template? instructionsTemplate;

    readonly PreloadableStoryTimeContainer storyTimeTemplates = new();
    StoryTimeInstructionShower? activeInstructionShower;
    Routine? activeRoutine;
    StoryTimeScriptableObject? currentStoryTimePlaying;
    SceneObject? currentStoryTimeObject;

    public StoryTimeManager()
    {
        Motions = new StoryMotions(this);
        Stage = new StoryStage(Motions);
        Gifts = new StoryGifts(Stage);
    }

    public static bool IsPlaying => Instance is { isStoryTimePlaying: true };

    public bool isStoryTimePlaying
    {
        get;
        private set
        {
            field = value;
            UIManager.Instance?.LeavesTouches = value;
        }
    }

    /// <summary>The key of the story that plays or was played last.</summary>
    public string currentStoryTimePlayingName { get; private set; } = "";

    /// <summary>The flow of the story that plays or was played last.</summary>
    public GraphRunner? activeFlowMachine { get => field.Living(); private set; }

    public StoryMotions Motions { get; }

    public StoryStage Stage { get; }

    public StoryGifts Gifts { get; }

    public Vector3 GetCurrentStoryTimeHintPos() => currentStoryTimePlaying?.hintPos ?? Vector3.Zero;

    /// <summary>Opens a story at its sign, with a token.</summary>
    public void StartStoryTimeAnimated(string stKey, StoryTimeScriptableObject? story = null) =>
        HintManager.Instance?.OpenStoryInstantly(stKey, story);

    public void AddStoryTimeToPreloader(string stKey, LoadPriority priority)
    {
        if (Manager.GetStoryTime(stKey) is { } story) storyTimeTemplates.Add(stKey, new PreloadableStoryTime(story.flowName), priority);
    }

    /// <summary>For developers: plays a story with whoever there is, and makes those who are missing.</summary>
    public void InitTestStoryTime(string stKey) => InitStoryTime(stKey, null, isTest: true);

    /// <summary>Closes the screen and begins the story as soon as it is loaded. The story opens the screen again.</summary>
    public void InitStoryTime(string stKey, StoryTimeScriptableObject? story, bool isTest)
    {
        if (isStoryTimePlaying) return;
        if (SceneTransitionManager.Instance is { State: not TransitionState.AnimateOutDone } screen) screen.AnimateTransition(true);
        story ??= Manager.GetStoryTime(stKey);
        if (story is null)
        {
            GiveUpStart(stKey);
            return;
        }

        PreloadableStoryTimeContainer templates = storyTimeTemplates;
        templates.Add(stKey, new PreloadableStoryTime(story.flowName), LoadPriority.High);
        templates.TryQueueLoad(stKey, LoadPriority.High);
        if (templates.Templates[stKey].State == PreloadableState.Done) Begin(stKey);
        else templates.OnLoad += Begin;

        void Begin(string loaded)
        {
            if (loaded != stKey) return;
            templates.OnLoad -= Begin;
            if (this.IsMarked() || isStoryTimePlaying) return;

            // It may have become impossible meanwhile, which makes the loader forget it.
            templates.Templates.TryGetValue(stKey, out PreloadableStoryTime? flow);
            if (flow?.Template is not { } template || !StartStoryTime(template, stKey, story, isTest)) GiveUpStart(stKey);
        }
    }

    /// <summary>Frees the creatures of a story from whatever they do, and brings the bars above and below it.</summary>
    public void SetupAnimals(IReadOnlyList<Animal> animals, Action? onComplete)
    {
        int readyCount = animals.Count;
        foreach (Animal animal in animals) animal.GetReadyForStoryTime(emptyAction!, GetReady);

        void GetReady()
        {
            if (--readyCount > 0) return;
            EnableLetterBox(true);
            foreach (Animal animal in animals)
            {
                if (animal is Adult adult) adult.GetInterrupted(instant: true, () => adult.animalAI.currentAction = emptyAction);
            }

            onComplete?.Invoke();
        }
    }

    public void ShowInstructions(float time, Sprite? image, Action? callback)
    {
        activeInstructionShower = instructionsTemplate!.Copy().Get<StoryTimeInstructionShower>()!;
        activeInstructionShower.Init(time, image, callback);
    }

    /// <summary>It goes when the story ends.</summary>
    public void AddSpawnedObjectToCreateObjectsList(SceneObject spawned) => Stage.Adopt(spawned);

    /// <returns>False for one that the player gives already.</returns>
    public bool AddDrawing(int id) => Gifts.Add(id);

    public void ClearDrawingsList() => Gifts.Clear();

    public int GetRequiredDrawingsAmount(string stKey) => StoryGifts.CountDrawings(Manager.GetStoryTime(stKey));

    public void DelayedInvoke(float time, Action callback)
    {
        Run(Wake());

        IEnumerator<Wait> Wake()
        {
            yield return Wait.Seconds(time);
            callback();
        }
    }

    /// <summary>Gives the house back, frees the creatures, and pays.</summary>
    /// <param name="animals">All that the story has asked for.</param>
    public void EndStoryTime(IReadOnlyList<Animal> animals)
    {
        // A skip and the end may come in the same frame.
        if (!isStoryTimePlaying) return;
        TraceLogging.Log(TraceLogging.LogPrio.HIGH, typeof(StoryTimeManager),
            "Ending StoryTime. Animals: " + string.Join(", ", animals.Select(static animal => animal.GetAnimalKey())));
        LeaveStory();
        if (CameraController.Instance is { } camera)
        {
            camera.SwapToStandardCam(true);
            camera.RevertSTFollowCamTransposer();
            camera.InvalidateConfinerCaches();
        }

        EnableLetterBox(false);
        Stage.Stop();
        if (activeInstructionShower != null) activeInstructionShower.Owner.Destroy();
        foreach (Animal animal in animals)
        {
            if (animal == null) continue;

            // A skip may have caught it half turned or half faded.
            animal.Owner.SetActive(true);
            animal.Transform.Rotation = Quaternion.Identity;
            animal.skeletonAnimation.Colour = Colour.White;
            animal.EndStoryTime();
        }

        Stage.Clear();
        StoryStage.ShowThingsInTheWay(true);
        EnableTouches();

        // What it has cost is spent.
        CurrencyManager.Instance?.SetLostCurrencyString("");
        SetStoryTimeAsFinished(currentStoryTimePlayingName, giveStickerImmediately: false);
        currentStoryTimeObject?.Destroy();
        HintManager.Instance?.ShowAllHints();
        HouseUI.Instance?.EnableUI(true);
        Gifts.Consume(currentStoryTimePlaying);

        Run(OpenScreen());
    }

    /// <summary>A story is over for good: it pays, gives its sticker, and others may begin.</summary>
    /// <param name="giveStickerImmediately">The sticker goes straight into the book; else it comes in a box.</param>
    public void SetStoryTimeAsFinished(string stKey, bool giveStickerImmediately)
    {
        if (ParseStoryNumberFromKey(stKey) is > 0 and int number) dataContainer?.SetValue(number - 1, Finished);
        if (Manager.GetStoryTime(stKey) is { } story) DropRewards(story);
        GiveSticker(stKey, giveStickerImmediately);
        SetStoryTimeAsInactive(stKey);
        FinishStoryTime(stKey);
    }

    /// <summary>What a story has changed beyond the house is as before.</summary>
    void LeaveStory()
    {
        Device.StaysAwake = false;
        Time.Scale = 1;
        SoundManager.Instance?.SetMixerVolumeStoryTime(1, fadeIn: true);
        isStoryTimePlaying = false;
    }

    static void DropRewards(StoryTimeScriptableObject story)
    {
        const int InRow = 6;
        if (HouseController.Instance is not { } house) return;
        for (int i = 0; i < story.reward.Length; i++)
        {
            // In rows to the right and the left of the letter, so that each can be counted and none hides it.
            StoryTimePrice reward = story.reward[i];
            float aside = 1.7f + (i % InRow / 2 * 1.2f), behind = i / InRow * 2.1f;
            Vector3 place = story.rewardPos + new Vector3(i % 2 == 0 ? aside : -aside, 0, behind);
            Vector3 from = Floor.PlaceNear(place);
            Vector3 push = Floor.SpeedTowards(from, place);
            house.SpawnCollectableReward(from, reward.currency.name, 1, startInvisible: true, push, showHintIfNotPickedUp: false,
                id: "", expires: true, dropAnimated: true).StartDropAnimation();
        }
    }

    void EnableLetterBox(bool state, Action? onComplete = null)
    {
        const float Step = 0.03f;
        activeRoutine?.Stop();
        if (CanvasReferences.Instance is { letterboxTop: { } top, letterboxBot: { } bottom }) activeRoutine = Run(Fade(top, bottom));
        else onComplete?.Invoke();

        IEnumerator<Wait> Fade(Image top, Image bottom)
        {
            while (state ? top.Colour.A < 1 || bottom.Colour.A < 1 : top.Colour.A > 0 || bottom.Colour.A > 0)
            {
                float step = state ? Step : -Step;
                top.Colour = top.Colour with { A = Math.Clamp(top.Colour.A + step, 0, 1) };
                bottom.Colour = bottom.Colour with { A = Math.Clamp(bottom.Colour.A + step, 0, 1) };
                yield return Wait.NextFrame;
            }

            activeRoutine = null;
            onComplete?.Invoke();
        }
    }

    void GiveSticker(string stKey, bool immediately)
    {
        if (ItemManager.Instance is not { } items) return;
        StickerParameterSO? sticker = items.GetStickerParameter(UnlockRequirement.StoryTime, stKey);
        if (immediately)
        {
            if (sticker is not null) StickerBookPopUp.Instance?.ChangeStickerState(sticker, StickerState.Collected);
            return;
        }

        Vector3 place = (Manager.GetStoryTime(stKey)?.rewardPos ?? Vector3.Zero) + Vector3.UnitY;
        if (sticker is not null && items.SpawnStickerBox(sticker, place) is { } box) box.StartDropAnimation();
        else Log.Warning($"Could not spawn Sticker Box after ST {stKey}.");
    }

    /// <returns>False when somebody or something that it needs is not there: then nothing has changed.</returns>
    bool StartStoryTime(Template template, string storyKey, StoryTimeScriptableObject story, bool isTest)
    {
        SceneObject copy = template.Copy();
        List<string> requiredAnimals =
        [
            .. story.requirements.Where(static need => need.type == StoryTimeRequirementType.Animal && !IsForAny(need))
                .Select(static need => GetAnimalKey(need.value)),
        ];
        StoryCast cast = new(requiredAnimals, storyTimeObjectHolder, isTest);
        if (copy.Get<GraphRunner>() is not { } flow || !cast.SetVariables(flow.Graph))
        {
            copy.Destroy();
            return false;
        }

        Device.StaysAwake = true;
        isStoryTimePlaying = true;
        (currentStoryTimePlayingName, currentStoryTimePlaying, currentStoryTimeObject) = (storyKey, story, copy);
        activeFlowMachine = flow;
        CameraController.Instance?.InvalidateConfinerCaches();
        isStoryTimeStarting = false;
        Stage.Clear();
        ActionHintManager.Instance?.HideHints();
        StoryStage.ShowThingsInTheWay(false);
        TraceLogging.Log(TraceLogging.LogPrio.HIGH, typeof(StoryTimeManager),
            $"{storyKey} Starting StoryTime. Animals: {string.Join(", ", requiredAnimals)}");
        HouseUI.Instance?.EnableUI(false);
        HintManager.Instance?.HideAllHints();
        copy.SetActive(true);
        OnStoryTimeStarted?.Invoke(storyKey);
        return true;
    }

    /// <summary>Whatever has kept a story from beginning: the player has the house and the token back, and the sign stands again.</summary>
    void GiveUpStart(string stKey)
    {
        Log.Warning($"The story \"{stKey}\" cannot begin.");
        isStoryTimeStarting = false;
        ClearDrawingsList();
        CurrencyManager.Instance?.ReturnLostCurrency();
        HintManager.Instance?.RenewStoryHint(stKey);
        EnableTouches();
        Run(OpenScreen());
    }

    /// <summary>Unless somebody else does: the story may have gone with the one who would have opened it.</summary>
    IEnumerator<Wait> OpenScreen()
    {
        yield return Wait.NextFrame;
        if (SceneTransitionManager.Instance is not { IsTransitionActive: false } screen) yield break;
        while (screen.State == TransitionState.AnimateOutStart) yield return Wait.NextFrame;
        if (screen.State == TransitionState.AnimateOutDone) screen.AnimateTransition(false);
    }

    static void EnableTouches()
    {
        TouchControls.Instance?.EnableTouches(true);
        TouchControls.Instance?.ToggleCameraDrag(true);
    }
}
