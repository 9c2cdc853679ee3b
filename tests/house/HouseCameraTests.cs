using Mollips;

namespace Tests;

public sealed class HouseCameraTests : HouseVisit
{
    public HouseCameraTests()
    {
        Own(4);
        Enter();
    }

    [Fact]
    public void A_zoom_goes_on_when_the_camera_changes_and_ends_only_once()
    {
        List<string> ended = [];
        View.Zoom(-3, 1, () => ended.Add("first"));
        Wait(0.3f);
        View.Zoom(0, 1, () => ended.Add("second"));
        Wait(0.3f);
        View.ActivateCam(View.vCamList[5], true);
        Wait(1);
        Assert.Equal(View.maxZoomIn, Camera.Main!.Size, 0.001f);
        Assert.Empty(ended);
        View.Zoom(9, 0, () => ended.Add("third"));
        Assert.Equal(["third"], ended);
        Assert.Equal(4.5f, View.currentZoom);
    }

    [Fact]
    public void A_window_that_covers_the_screen_hides_the_house_until_it_closes()
    {
        View.ShowHouse();
        Assert.Equal(1000, View.currentActiveCam.Far);
        View.HideHouse();
        View.HideHouse();
        World.Step(1f / 30);
        Assert.Equal(10, Camera.Main!.Far);
        View.ShowHouse();
        Assert.Equal(1000, View.currentActiveCam.Far);
    }

    [Fact]
    public void The_player_is_shown_another_place_and_cannot_disturb_that()
    {
        bool hasArrived = false;
        Input.Began(1, new Vector2(700, 60));
        Wait(0.1f);
        View.ScrollTo(new Vector3(-30, 2, 0), () => hasArrived = true, 1);
        Input.Moved(1, new Vector2(100, 60));
        Wait(0.5f);
        Assert.False(hasArrived || TouchControls.Instance!.touchesEnabled);
        Wait(1);
        Assert.True(hasArrived && TouchControls.Instance.touchesEnabled);
        Assert.Equal(-30, Camera.Main!.Transform.Position.X, 0.01f);
        Assert.Same(View.vCamList[0], View.currentActiveCam);
    }

    [Fact]
    public void A_view_that_is_sent_on_before_it_arrives_ends_at_the_last_place()
    {
        View.ScrollTo(new Vector3(-30, 0, 0), null, 1);
        Wait(0.5f);
        View.ScrollTo(new Vector3(-10, 0, 0), null, 1);
        Wait(0.8f);
        Assert.False(TouchControls.Instance!.touchesEnabled);
        Wait(0.5f);
        Assert.Equal((-10, true), (MathF.Round(Camera.Main!.Transform.Position.X), TouchControls.Instance.touchesEnabled));
    }

    [Fact]
    public void A_window_that_opens_while_the_view_moves_keeps_fingers_off_the_house()
    {
        View.ScrollTo(new Vector3(-50, 0, 0), null, 1);
        Scenes.Find<SettingsPopUpUI>()!.Open();
        Wait(1.5f);
        Assert.False(TouchControls.Instance!.touchesEnabled);
        Scenes.Find<SettingsPopUpUI>()!.Close();
        Wait(0.5f);
        Assert.True(TouchControls.Instance.touchesEnabled);
    }

    [Theory]
    [InlineData(1200, 900, 6)]
    [InlineData(1600, 900, 4.5f)]
    [InlineData(2100, 900, 4.5f)]
    public void Narrow_windows_keep_the_planned_width(int width, int height, float size)
    {
        Screen.Resize(width, height);
        Wait(0.1f);
        Assert.Equal(size, Camera.Main!.Size, 0.001f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void A_story_comes_and_stays_as_near_when_the_window_changes_its_shape(float seconds)
    {
        BeginStory("01");
        float share = View.maxZoomIn / View.maxZoomOut;
        View.Zoom(0, seconds, null);
        Wait(0.2f);
        Screen.Resize(620, 1100);
        Wait(0.5f);
        Assert.Equal(share * View.maxZoomOut, Camera.Main!.Size, 0.001f);
    }

    [Fact]
    public void The_house_fits_a_window_that_changes_its_shape_while_a_story_is_near()
    {
        float height = House.houseTotalConfiner.WorldBounds.Size.Y;
        BeginStory("01");
        View.Zoom(0, 0, null);
        Wait(0.1f);
        Screen.Resize(620, 1100);
        Wait(0.1f);
        View.Zoom(1, 0, null);
        Wait(0.1f);
        Assert.True(SceneObject.Find("nursery/wall")!.Get<Renderer>()!.WorldBounds.Max.Y > Camera.Main!.View.Max.Y);
        Screen.Resize(1600, 900);
        Wait(0.1f);
        Assert.Equal(height, House.houseTotalConfiner.WorldBounds.Size.Y, 0.001f);
    }

    /// <summary>Stories ask for several such things in one frame.</summary>
    [Fact]
    public void A_jump_of_the_camera_counts_for_whatever_it_does_next()
    {
        BeginStory("01");
        View.SwapToSTFollowCam(Place(-30, 0), true);
        View.InstantMoveCamera(new Vector3(-30, 0.5f, 0));
        View.ZoomStorytime(0, 0, new Vector3(-30, 0.5f, 0), null);
        Wait(0.1f);
        Assert.Equal(new Vector2(-30, 0.5f), Camera.Main!.Transform.Position.XY());
        View.InstantMoveCamera(new Vector3(-25, 0.5f, 0));
        View.SwapToSTGroupCam([Place(-26, 0), Place(-24, 0)], true);
        Wait(0.1f);
        Assert.Equal(-25, Camera.Main.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void After_a_story_the_view_comes_back_to_its_height_without_a_jump()
    {
        BeginStory("01");
        View.ZoomStorytime(0, 0, new Vector3(-50, 0, 0), null);
        Wait(3);
        float height = Camera.Main!.Transform.Position.Y;
        Assert.InRange(height, -0.5f, 0.7f);
        StoryTimeManager.Instance!.EndStoryTime([]);
        for (int i = 0; i < 40; i++)
        {
            World.Step(1f / 30);
            Assert.InRange(Camera.Main.Transform.Position.Y - height, -0.01f, 0.12f);
            height = Camera.Main.Transform.Position.Y;
        }

        Assert.Equal(1.3f, height, 0.001f);
    }

    static Transform Place(float x, float y)
    {
        Transform place = new SceneObject("place").Transform;
        place.Position = new Vector3(x, y, 0);
        return place;
    }
}
