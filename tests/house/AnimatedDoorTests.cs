using Mollips;

namespace Tests;

public sealed class AnimatedDoorTests : FreshWorld
{
    readonly AnimatedDoorHorizontal door;

    public AnimatedDoorTests()
    {
        SpriteRenderer picture = DrawnPiece.Part(new SceneObject("cabin"), new Sprite("door", new Texture(200, 400)), 0);
        door = AnimatedDoorTemplate.Build(picture, edge: new Sprite("edge", new Texture(10, 400)));
    }

    [Fact]
    public void It_goes_as_far_as_it_can_and_shows_its_other_face_past_the_hinge()
    {
        bool isOpen = false;
        door.AnimateDoor(1.4f, 1, () => isOpen = true);
        Wait(0.3f);
        Assert.Same(door.closedDoor, door.activeDoor);
        float edge = door.doorEdge!.Transform.Position.X;
        WaitFor(() => isOpen, atMost: 1);
        Assert.Equal(1, door.currentValue);
        Assert.Same(door.openedDoor, door.activeDoor);
        Assert.False(door.closedDoor.Enabled);
        Assert.True(edge < 1 && door.doorEdge.Transform.Position.X > 1, "the edge has gone round the hinge");
    }

    [Fact]
    public void Another_swing_goes_on_from_where_it_is_and_only_the_last_one_is_reported()
    {
        List<string> heard = [];
        door.AnimateDoor(1, 1, () => heard.Add("opened"));
        Wait(0.5f);
        door.AnimateDoor(-1, 1, () => heard.Add("closed"));
        Assert.InRange(door.currentValue, 0.3f, 0.6f);
        Wait(1.2f);
        Assert.Equal((0, "closed"), (door.currentValue, Assert.Single(heard)));
    }

    [Fact]
    public void Without_time_it_is_there_at_once_and_calls_back_one_frame_later()
    {
        door.AnimateDoor(1, 0, null);
        Assert.Equal(1, door.currentValue);
        bool isClosed = false;
        door.AnimateDoor(0, 0, () => isClosed = true);
        Assert.False(isClosed);
        Wait(0.04f);
        Assert.Equal((true, 0), (isClosed, door.currentValue));
    }
}
