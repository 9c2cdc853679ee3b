using Mollips;
using Quillotar;

namespace Tests;

/// <summary>
/// A child that knows nothing and can't read does what the hand shows: it taps where the hand taps, and carries from where the
/// hand comes to where it goes. That is enough to get from the first egg through the first story into the first game.
/// </summary>
public sealed class PointingHandTests : HouseVisit
{
    /// <summary>While a baby eats and sleeps, and until its stars have come by themselves, there is nothing to show.</summary>
    const float LongestWait = 30;

    static ActionHint? Hand => ActionHintManager.Instance?.GetActiveHint();

    static bool IsStoryOn => StoryTimeManager.Instance is { isStoryTimePlaying: true } or { isStoryTimeStarting: true };

    [Theory]
    [InlineData("does it at once")]
    [InlineData("closes the game")]
    [InlineData("closes the game in the middle of it")]
    [InlineData("looks at the other end of the house")]
    [InlineData("throws the bottles about")]
    [InlineData("opens the settings")]
    [InlineData("taps here and there")]
    [InlineData("dawdles")]
    public void Whoever_follows_the_hand_gets_into_the_first_game(string first)
    {
        Enter();
        HashSet<(TutorialManager.TutorialStageProgress, int)> seen = [];
        for (int steps = 0; WaitForHand(); steps++)
        {
            Assert.True(steps < 60, "The hand leads nowhere.");
            if (seen.Add((TutorialManager.Instance!.tutorialStage, Hand!.priority))) Do(first);
            else DoWhatItShows();
        }
    }

    /// <summary>The last one stands behind the fridge.</summary>
    [Theory]
    [InlineData(-26, -4, false)]
    [InlineData(-10, -4, true)]
    [InlineData(-21, 3.2f, true)]
    public void Whoever_taps_a_hungry_creature_and_follows_the_hand_feeds_it(float x, float z, bool tapsBubble)
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Kitchen_Fridge_Slots", "apple;bread;carrot;fish;cheese;apple");
        Enter();
        LookAt(x);
        Adult cat = (Adult)Creature("cat");
        cat.GetInterrupted(instant: true, null);
        cat.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        cat.ShowBubble(House.hungerEmoticonAdult, 5, null);
        Wait(0.5f);
        Tap(OnScreen(tapsBubble ? cat.dialogController!.bubble!.image.WorldBounds.Centre : cat.skeletonAnimation.WorldBounds.Centre));
        for (int steps = 0; steps < 12 && cat.GetNeedValue(ANIMAL_NEEDS.HUNGER) == 0; steps++)
        {
            if (Hand is null) Wait(5);
            else if (WaitForHand()) DoWhatItShows();
        }

        Assert.InRange(cat.GetNeedValue(ANIMAL_NEEDS.HUNGER), 50, 100);
    }

    [Fact]
    public void Whoever_stands_before_a_present_that_the_hand_shows_makes_room_and_keeps_no_tap_from_it()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        LookAt(-10);
        WaitFor(static () => Hand?.Caller is HatchableBox);
        Vector3 present = Hand!.StartTransform!.Position;
        GrownAnimal cat = Creature("cat");
        StandBefore();
        WaitFor(static () => Hand is { IsShown: true });
        WaitFor(() => MathF.Abs(cat.Transform.Position.X - present.X) > 2, atMost: 4);

        StandBefore();
        Tap(OnScreen(present));
        Wait(0.1f);
        Assert.True(ItemManager.Instance!.isOpeningItem);

        void StandBefore()
        {
            cat.GetInterrupted(instant: true, null);
            cat.Transform.Position = new Vector3(present.X, Floor.HeightAt(present.Z - 1), present.Z - 1);
            cat.IdleInPlace(loop: false, idlingDuration: 60, null);
            Wait(0.1f);
        }
    }

    /// <returns>False when the child has left the house.</returns>
    static bool WaitForHand()
    {
        float start = Time.Now;
        while (Hand is not { IsShown: true } hand || hand.Transform.LocalScale.X < 0.7f)
        {
            if (Scenes.ActiveName != "House") return false;
            if (IsStoryOn) start = Time.Now;
            Assert.True(Time.Now - start < LongestWait, "Nothing shows a child what to do.");
            World.Step(1f / 30);
        }

        return true;
    }

    static void DoWhatItShows()
    {
        Transform hand = Hand!.Transform;
        Vector2 start = OnScreen(hand.Position), end = start;
        if (start.X < 0 || start.X > Screen.Width)
        {
            // The first stars have none, but come by themselves.
            ClickableUIHint? mark = SceneObject.Find("edge markers")!.GetInChildren<ClickableUIHint>();
            if (mark is not null) Tap(OnScreen(mark.Transform.Position));
            Wait(2);
            return;
        }

        for (int frames = 0; frames < 60 && hand != null && hand.LocalScale.X > 0.6f; frames++)
        {
            end = OnScreen(hand.Position);
            World.Step(1f / 30);
        }

        if (Vector2.Distance(start, end) < HouseTouchController.MAX_CLICK_DISTANCE) Tap(end);
        else Drag(start, end);
        Wait(0.5f);
    }

    static void Do(string what)
    {
        switch (what)
        {
            case "closes the game":
                Restart();
                break;
            case "closes the game in the middle of it":
                DoWhatItShows();
                Restart();
                break;
            case "looks at the other end of the house":
                int way = Hand!.Transform.Position.X > -50 ? 1000 : -1000;
                for (int i = 0; i < 3; i++) Drag(new Vector2(800 - (way / 2), 70), new Vector2(800 + (way / 2), 70));
                break;
            case "throws the bottles about":
                Vector2 bottle = OnScreen(House.babyFoodMachine!.Transform.Position + new Vector3(1.2f, 2.1f, 0));
                for (int i = 0; i < 3 && bottle.X is > 0 and < 1600; i++) Drag(bottle, new Vector2(500 + (i * 200), 300));
                break;
            case "opens the settings":
                Tap(OnScreen(HouseUI.Instance!.settingsButton.Transform.Position));
                Wait(10);
                UIManager.Instance!.GetActiveWindow()?.Close();
                break;
            case "taps here and there":
                for (int x = 50; x < 1600; x += 150) Tap(new Vector2(x, 100 + (x * 7 % 700)));
                break;
            case "dawdles":
                Wait(60);
                break;
        }
    }
}
