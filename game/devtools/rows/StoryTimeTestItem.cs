using Quillotar.Utils.Debug.Console;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <summary>A story, to play it or to count it as played.</summary>
public sealed class StoryTimeTestItem : Component
{
    string storyTime = "";

    public required Text text { get; init; }

    public required Image titleBackground { get; init; }

    public required PushButton startButton { get; init; }

    public required PushButton finishedButton { get; init; }

    public static StoryTimeTestItem Add(SceneObject list)
    {
        SceneObject line = Line(list, isRow: true);
        return line.Add(new StoryTimeTestItem
        {
            titleBackground = line.Get<Image>()!,
            text = Label(line),
            startButton = Button(line, "Start"),
            finishedButton = Button(line, "Finish"),
        });
    }

    public void Init(string storyKey, bool finished, bool live)
    {
        storyTime = text.Value = storyKey;
        startButton.Clicked = Play;
        finishedButton.Clicked = Finish;
        finishedButton.IsInteractable = !finished;
        if (!finished) StoryTimeManager.OnStoryTimeFinished += OnStoryFinished;

        // Not for players yet.
        if (!live) (titleBackground.Colour, text.Colour) = (Yellow, Back);
    }

    /// <summary>Once is enough.</summary>
    public void Finish()
    {
        if (!finishedButton.IsInteractable) return;
        QuietHouse.Make();
        RoomUnlockManager.Instance?.CheckForSceneUnlockDuringStorytime(storyTime);
        StoryTimeManager.Instance?.SetStoryTimeAsFinished(storyTime, giveStickerImmediately: true);
    }

    /// <summary>A hatching that was broken off takes a moment to go away.</summary>
    static IEnumerator<Wait> PlayAfterHatching(string story)
    {
        while (HatchingUI.Instance is { IsLit: true }) yield return Wait.NextFrame;
        StoryTimeManager.Instance?.InitTestStoryTime(story);
    }

    void Play()
    {
        QuietHouse.Make();
        StoryTimeManager.Instance?.Run(PlayAfterHatching(storyTime));
    }

    public void ClearSubscriptions() => StoryTimeManager.OnStoryTimeFinished -= OnStoryFinished;

    void OnStoryFinished(string storyKey)
    {
        if (storyKey == storyTime) finishedButton.IsInteractable = false;
    }
}
