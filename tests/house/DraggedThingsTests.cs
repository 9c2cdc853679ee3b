using Mollips;

namespace Tests;

public sealed class DraggedThingsTests : FreshWorld
{
    [Fact]
    public void What_a_finger_holds_follows_the_camera_until_it_is_let_go()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        VirtualCamera view = new SceneObject("view").Add<VirtualCamera>();
        new SceneObject("house").Add(new CameraController { brain = camera.Owner.Add<CameraBrain>(), vCamList = [view] });
        DraggableCameraSubscriptionHandler handler = new SceneObject("handler").Add<DraggableCameraSubscriptionHandler>();
        UIWorldPositionFollower bad = new SceneObject("bad").Add<UIWorldPositionFollower>();
        UIWorldPositionFollower held = new SceneObject("held").Add<UIWorldPositionFollower>();
        World.Step(1f / 30);

        handler.SubscribeToCameraUpdate(bad, () => throw new InvalidOperationException("on purpose"));
        handler.SubscribeToCameraUpdate(held, () => held.Transform.Position = camera.Transform.Position);
        view.Transform.Position = new Vector3(3, 0, -5);
        World.Step(1f / 30);
        Assert.Equal(new Vector3(3, 0, -5), held.Transform.Position);
        Assert.Equal([held], handler.subscribedDraggables.Keys);

        handler.SubscribeToCameraUpdate(held, () => handler.UnsubscribeToCameraUpdate(held));
        World.Step(1f / 30);
        Assert.Empty(handler.subscribedDraggables);
    }
}
