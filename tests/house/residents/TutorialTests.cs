using Mollips;
using Mollips.Showroom;
using static Mollips.GrownAnimal;
using static Mollips.TutorialManager;

namespace Tests;

public sealed class TutorialTests : PlaygroundVisit
{
    static readonly Vector3 door = new(-44.4f, 0, 1);

    [Fact]
    public void After_the_first_story_an_adult_calls_at_the_door_until_it_is_dragged_in()
    {
        TutorialManager tutorial = TutorialManager.Instance ?? new SceneObject("tutorial").Add<TutorialManager>();
        new SceneObject("scenarios").Add(new AIScenarioSequencer { tutorialSequence = TutorialTemplate.Template });
        Kid kid = Add<Kid>("cat", -50, -4);
        Wait(1);
        tutorial.SetCompletedTutorialStage(TutorialStageProgress.FirstStoryCompleted);
        Wait(1);
        Assert.Equal(ANIMAL_BEHAVIOUR_STATE.AI, kid.behaviourState);

        // There was no adult yet.
        Adult owl = (Adult)Playground.AddCreature("owl", "birds/owl", AnimalManager.AnimalStage.Adult, -52, -4);
        Wait(1);
        Assert.Equal((ANIMAL_BEHAVIOUR_STATE.Tutorial, "owl"), (owl.behaviourState, HouseController.TutorialAnimalKey));
        WaitFor(() => owl.bodyState == ANIMAL_BODY_STATE.Animating);
        Assert.InRange(MathF.Abs(owl.Transform.Position.X - door.X), 0, 0.25f);

        // Put down elsewhere it comes back.
        Vector3 finger = FingerOn(owl);
        owl.OnDragStart(finger);
        for (int i = 0; i < 30; i++)
        {
            finger.X -= 12;
            owl.OnDragContinue(finger, TouchPhase.Moved);
            World.Step(1f / 30);
        }

        owl.OnDragEnd(finger);
        Assert.Equal(ANIMAL_BEHAVIOUR_STATE.Tutorial, owl.behaviourState);
        Wait(2);
        Assert.InRange(MathF.Abs(owl.Transform.Position.X - door.X), 1, 10);
        Wait(25);
        Assert.InRange(MathF.Abs(owl.Transform.Position.X - door.X), 0, 0.25f);

        // Also after a story, which leaves it to itself.
        owl.GetReadyForStoryTime(new SceneObject("nothing").Add<EmptyAction>(), null);
        owl.Transform.Position = new Vector3(-52, Floor.HeightAt(-4), -4);
        Wait(5);
        Assert.Equal(-52, owl.Transform.Position.X);
        owl.EndStoryTime();
        Wait(15);
        Assert.InRange(MathF.Abs(owl.Transform.Position.X - door.X), 0, 0.25f);

        // However often it is taken away, it calls once at a time.
        int calls = CountSounds(owl, seconds: 10);
        for (int story = 0; story < 4; story++)
        {
            owl.GetReadyForStoryTime(new SceneObject("nothing").Add<EmptyAction>(), null);
            owl.EndStoryTime();
            Wait(1);
        }

        Assert.InRange(CountSounds(owl, seconds: 10), calls - 2, calls + 2);
    }

    [Fact]
    public void One_that_sleeps_wakes_up_before_it_goes_to_the_door()
    {
        TutorialManager tutorial = TutorialManager.Instance ?? new SceneObject("tutorial").Add<TutorialManager>();
        new SceneObject("scenarios").Add(new AIScenarioSequencer { tutorialSequence = TutorialTemplate.Template });
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Sleeping);
        tutorial.SetCompletedTutorialStage(TutorialStageProgress.FirstStoryCompleted);
        Assert.Equal(ANIMAL_BODY_STATE.Sleeping, cat.bodyState);
        WaitFor(() => cat.bodyState == ANIMAL_BODY_STATE.Jumping);
        Wait(20);
        Assert.InRange(MathF.Abs(cat.Transform.Position.X - door.X), 0, 0.25f);
        Assert.Equal((ANIMAL_BEHAVIOUR_STATE.Tutorial, null), (cat.behaviourState, cat.interactingItem));
        Assert.True(SceneObject.Find("bed")!.Get<ObjectOfInterest>()!.CheckAvailability(Add<Adult>("owl", -50, -4), checkIntent: true));
    }
}
