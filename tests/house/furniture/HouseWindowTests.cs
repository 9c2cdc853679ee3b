using Mollips;
using Quillotar;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class HouseWindowTests : PlaygroundVisit
{
    static HouseWindow Window => SceneObject.Find("house-window")!.Get<HouseWindow>()!;

    [Fact]
    public void It_is_closed_at_first_and_opens_late_in_the_poke()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        Assert.False(Window.turnedOn);
        float poke = Resources.Skeleton("creature")!.FindAnimation("interactions/bodyRightPoke01")!.Duration;
        Window.FlipLampSwitch(cat, null);
        Wait(poke * 0.65f);
        Assert.False(Window.turnedOn);
        Wait(poke * 0.1f);
        Assert.Equal((true, 1), (Window.turnedOn, SavedData.GetInt("Item_Turned_On_Living_Room_Window")));
    }

    [Fact]
    public void One_that_was_left_open_stands_open_on_the_next_visit_without_moving()
    {
        SavedData.SetInt("Item_Turned_On_Living_Room_Window", 1);
        HouseWindow window = HouseWindowTemplate.Build(new Vector3(-50, 2.6f, 4.8f));
        World.Step(0.01f);
        Assert.True(window.turnedOn);
        Assert.True(window.skeletonAnimation!.Skeleton.State.Current(0)!.IsComplete);
    }
}
