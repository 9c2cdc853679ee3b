using Mollips;
using Mollips.Showroom;
using static Mollips.GrownAnimal;
using static Mollips.TutorialManager;

namespace Tests;

public sealed class TutorialTests : PlaygroundTests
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
        Vector3 finger = Camera.Main!.ToScreen(owl.skeletonAnimation.WorldBounds.Centre) with { Z = 0 };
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
        owl.Transform.Position = new Vector3(-52, HouseController.Instance!.GetFloorYFromZ(-4), -4);
        Wait(5);
        Assert.Equal(-52, owl.Transform.Position.X);
        owl.EndStoryTime();
        Wait(15);
        Assert.InRange(MathF.Abs(owl.Transform.Position.X - door.X), 0, 0.25f);
    }
}
