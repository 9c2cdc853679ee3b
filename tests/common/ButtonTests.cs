using Mollips;

namespace Tests;

public sealed class ButtonTests : FreshWorld
{
    readonly SceneObject canvas;

    public ButtonTests()
    {
        new SceneObject("camera").Add<Camera>();
        new SceneObject("events").Add<EventSystem>();
        canvas = Controls.Canvas();
    }

    [Fact]
    public void A_button_shrinks_springs_back_and_goes_on_calling()
    {
        List<string> heard = [];
        SceneObject button = Controls.Element("button", canvas, new Vector2(100));
        UIButtonScaler scaler = button.Add(new UIButtonScaler { idleAnimationEnabled = true });
        scaler.Owner.Add<Image>();
        scaler.SetIndex(3);
        scaler.OnAnimateIn = index => heard.Add($"in {index}");
        scaler.OnAnimateOut = index => heard.Add($"out {index}");
        Wait(0.7f);
        Assert.Equal(0.9f, scaler.Transform.LocalScale.X, 0.01f);

        Input.Began(0, new Vector2(800, 450));
        Wait(0.3f);
        Assert.Equal(0.8f, scaler.Transform.LocalScale.X, 1e-4f);
        Input.Ended(0, new Vector2(800, 450));
        Wait(0.2f);
        Assert.Equal(["in 3", "out 3"], heard);
        Wait(0.6f);
        Assert.InRange(scaler.Transform.LocalScale.X, 0.89f, 0.93f);

        scaler.DisableIdleAnimation();
        scaler.EnableScaling(false);
        Wait(0.2f);
        Input.Began(0, new Vector2(800, 450));
        Wait(0.2f);
        Assert.Equal(Vector3.One, scaler.Transform.LocalScale);
    }

    [Fact]
    public void A_button_answers_from_rim_to_rim()
    {
        const float Rim = 46;
        int clicks = 0;
        Controls.RoundButton(canvas, "ui/button-home", () => clicks++);
        foreach (Vector2 way in (Vector2[])[Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX])
        {
            Vector2 finger = new Vector2(800, 450) + (way * Rim);
            Input.Began(0, finger);
            Wait(0.2f);
            Input.Ended(0, finger);
            Wait(0.3f);
        }

        Assert.Equal(4, clicks);
    }

    [Fact]
    public void A_switch_tells_of_clicks_but_not_of_code()
    {
        List<bool> heard = [];
        SliderToggle toggle = Controls.Switch(canvas, heard.Add);
        float right = toggle.movingGraphic.RectTransform.AnchoredPosition.X;
        Wait(0.3f);
        toggle.isOn = false;
        Wait(0.3f);
        Assert.Equal(-right, toggle.movingGraphic.RectTransform.AnchoredPosition.X, 1e-3f);
        Assert.Equal(toggle.OffColor, toggle.movingGraphic.Colour);

        Input.MousePressed(MouseButton.Left, new Vector2(800, 450));
        Input.MouseReleased(MouseButton.Left, new Vector2(800, 450));
        Input.MousePressed(MouseButton.Right, new Vector2(800, 450));
        Input.MouseReleased(MouseButton.Right, new Vector2(800, 450));
        Wait(0.5f);
        Assert.Equal([true], heard);
        Assert.Equal(right, toggle.movingGraphic.RectTransform.AnchoredPosition.X, 1e-3f);
    }

    [Fact]
    public void Narrow_windows_fit_the_width_of_the_interface_and_wide_ones_its_height()
    {
        Canvas scaled = canvas.Get<Canvas>()!;
        Screen.Resize(1510, 1000);
        Wait(0.1f);
        Assert.Equal(1, scaled.ScaleFactor);
        Screen.Resize(1500, 1000);
        Wait(0.1f);
        Assert.Equal(1350 / 1600f, scaled.ScaleFactor, 1e-5f);
        Assert.Equal(1600, scaled.RectTransform.Size.X, 0.01f);
    }

    [Fact]
    public void A_pet_in_a_window_has_its_turn_at_once_and_then_now_and_again()
    {
        SkeletonData sketch = SkeletonSketch.Read(SkeletonSketch.Arm);
        SkeletonGraphic figure = Controls.Element("pet", canvas, Vector2.Zero).Add(new SkeletonGraphic(sketch));
        ShopPetAnimator pet = figure.Owner.Add(new ShopPetAnimator
        {
            skeletonAnimation = figure,
            idleAnimation = new AnimationReference("", "still"),
            activeAnimation = new AnimationReference("", "raise"),
            timerBaseDuration = 2,
        });
        Wait(0.1f);
        Assert.Equal("raise", Playing());
        Wait(1.5f);
        Assert.Equal("still", Playing());
        Wait(2);
        Assert.Equal("raise", Playing());

        string? Playing() => pet.skeletonAnimation.Skeleton.State.Current(0)?.AnimationName;
    }
}
