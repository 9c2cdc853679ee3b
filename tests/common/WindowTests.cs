using Mollips;
using Quillotar;

namespace Tests;

public sealed class WindowTests : FreshKit
{
    readonly SceneObject canvas;
    readonly TouchControls touches;
    readonly EventSystem events;
    readonly Sheet first, second;

    public WindowTests()
    {
        StartStore();
        new SceneObject("camera").Add<Camera>();
        events = new SceneObject("events").Add<EventSystem>();
        touches = new SceneObject("touches").Add<TouchControls>();
        new SceneObject("windows").Add<UIManager>();
        canvas = Controls.Canvas();
        canvas.Add(new CanvasReferences { graphicRaycaster = canvas.Get<RayCaster>() });
        first = NewSheet("first");
        second = NewSheet("second");
        World.Step(1f / 30);
    }

    [Fact]
    public void One_window_is_open_at_a_time_and_the_world_waits_behind_it()
    {
        first.Open();
        Assert.False(events.Enabled);
        Assert.False(touches.touchesEnabled);
        Wait(0.4f);
        Assert.True(first.isOpen && events.Enabled);
        Assert.Equal(1, first.Transform.LocalScale.X);

        second.Open();
        Assert.Equal(second, UIManager.Instance!.GetActiveWindow());
        Assert.Equal(canvas.Transform.ChildCount - 1, second.Transform.SiblingIndex);
        Wait(0.4f);
        Assert.True(second.isOpen);
        Assert.False(first.isOpen || first.Owner.IsActive || touches.touchesEnabled);

        // The second click of somebody who clicks twice counts for nothing.
        second.Open();
        Assert.True(second.isOpen && !second.isMoving);
        Wait(0.6f);
        second.Open();
        Assert.True(touches.touchesEnabled);
        Assert.Null(UIManager.Instance.GetActiveWindow());
        Wait(0.4f);
        Assert.False(second.Owner.IsActive);
    }

    [Fact]
    public void A_window_closed_while_it_opens_gets_there_first_and_then_goes()
    {
        List<string> heard = [];
        first.onFinishOpening = () => heard.Add("open");
        first.onFinishClosing = () => heard.Add("closed");
        first.Open();
        Wait(0.1f);
        first.Open();
        first.Close();
        Assert.True(touches.touchesEnabled);
        Wait(0.5f);
        Assert.Equal(["open", "closed"], heard);
        Assert.False(first.isOpen || first.Owner.IsActive);
    }

    [Fact]
    public void A_window_told_twice_to_close_does_so_once_and_can_open_again()
    {
        int closings = 0;
        first.onFinishClosing = () => closings++;
        first.Open();
        Wait(0.4f);
        first.Close();
        Wait(0.15f);
        first.Close();
        Wait(0.15f);
        first.Open();
        Wait(0.5f);
        Assert.Equal(1, closings);
        Assert.True(first.isOpen && first.Owner.IsActive);
    }

    [Fact]
    public void A_picker_leaves_the_window_below_it_open()
    {
        first.Open();
        Wait(0.4f);
        UIManager manager = UIManager.Instance!;
        manager.SetActiveDrawingWindow(second, true);
        Assert.Equal((first, second), (manager.activeWindow, manager.activeDrawingWindow));
        Wait(0.4f);
        Assert.True(first.isOpen);
        manager.RemoveActiveDrawingWindowWithoutClose();
        Assert.Equal(first, manager.GetActiveWindow());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_an_advert_the_world_gets_touches_only_where_no_window_is_open(bool isWindowOpen)
    {
        SmallNetwork network = SmallNetwork.Start();
        touches.EnableTouches(true);
        if (isWindowOpen) first.Open();
        bool isSeen = false;
        Assert.True(Adverts.Watch(AdLocation.KEYWORD_REWARD_COINS, name: null, () => isSeen = true));
        Assert.False(touches.touchesEnabled);
        network.End(true);
        Assert.Equal((true, !isWindowOpen), (isSeen, touches.touchesEnabled));
    }

    [Fact]
    public void A_button_in_an_open_window_can_be_tapped()
    {
        int clicks = 0;
        Controls.PillButton(first.Owner, "Play", () => clicks++);
        Tap();
        first.Open();
        Tap();
        Assert.Equal(0, clicks);
        Wait(0.4f);
        Tap();
        Assert.Equal(1, clicks);

        static void Tap()
        {
            Input.Began(0, new Vector2(800, 450));
            Input.Ended(0, new Vector2(800, 450));
            Wait(0.1f);
        }
    }

    Sheet NewSheet(string name)
    {
        Sheet sheet = Controls.Element(name, canvas, new Vector2(600, 400)).Add<Sheet>();
        return sheet;
    }

    sealed class Sheet : UserInterfaceBase
    {
        protected override void Start()
        {
            Transform.LocalScale = new Vector3(0, 0, 1);
            Owner.SetActive(false);
        }
    }
}
