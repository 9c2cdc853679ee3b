using Mollips;
using Quillotar;

namespace Tests;

public sealed class StartTests : FreshKit
{
    readonly Action<Uri> opener = Links.Opener;
    readonly Func<bool> networkCheck = WebRequest.NetworkCheck;
    int pages;

    public StartTests()
    {
        Links.Opener = _ => pages++;
        PrivacyPolicyController.Page = "https://maker.example/privacy";
    }

    static SceneObject Shield => SceneObject.Find("canvas/screen/button-privacy")!;

    public override void Dispose()
    {
        (Links.Opener, WebRequest.NetworkCheck) = (opener, networkCheck);
        base.Dispose();
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1200, 900)]
    [InlineData(2600, 900)]
    public void The_title_screen_covers_every_window_and_its_music_goes_on(int width, int height)
    {
        List<string> heard = [];
        void Hear(Clip clip) => heard.Add(clip.Name);
        Mixer.Played += Hear;
        Screen.Resize(width, height);
        Scenes.Load("_StartScene");
        Wait(4);
        StartUI start = SceneObject.Find("canvas/screen")!.Get<StartUI>()!;
        Assert.True(start.backGround.Size.X >= start.rectTransform.Size.X - 0.01f);
        Assert.True(start.backGround.Size.Y >= start.rectTransform.Size.Y - 0.01f);
        Vector2 picture = start.backgroundImage.PreferredSize, shown = start.backGround.Size;
        Assert.Equal(picture.X / picture.Y, shown.X / shown.Y, 0.001f);
        Screen.Resize(620, 1100);
        Wait(0.1f);
        Screen.Resize(width, height);
        Wait(0.1f);
        Assert.Equal(shown, start.backGround.Size, Vectors.Near);
        Assert.Equal(["music_start_intro", "music_start"], heard);
        Assert.Equal(0, CanvasReferences.Instance!.fadeBox!.Colour.A);
        Mixer.Played -= Hear;
    }

    [Fact]
    public void A_mouse_that_the_window_loses_does_not_press()
    {
        Scenes.Load("_StartScene");
        Wait(1);
        Input.MousePressed(MouseButton.Left, OnScreen(Shield.Transform.Position));
        Wait(0.1f);
        Input.LetGo();
        Wait(0.1f);
        Assert.Equal(0, pages);
    }

    [Fact]
    public void A_child_that_drums_on_the_shield_opens_one_page()
    {
        Scenes.Load("_StartScene");
        Wait(1);
        for (int i = 0; i < 5; i++) Press(Shield);
        Assert.Equal(1, pages);
        Device.HasFocus = false;
        Wait(0.1f);
        Device.HasFocus = true;
        Press(Shield);
        Assert.Equal(2, pages);
        Wait(2);
        Press(Shield);
        Assert.Equal(3, pages);
    }

    [Fact]
    public void The_shield_comes_with_the_address_of_the_privacy_page()
    {
        PrivacyPolicyController.Page = "";
        File.WriteAllText(CachedConfig, """{"info":{},"settings":{"privacy_policy_link":"https://maker.example/later"}}""");
        using ConfigServer silent = new(null);
        Servers.ConfigMirrors = [silent.Address, ""];
        Scenes.Load("_StartScene");
        Wait(1);
        Assert.False(Shield.IsActive);
        Wait(30);
        Press(Shield);
        Assert.Equal(1, pages);
    }

    [Fact]
    public void The_information_button_opens_the_credits()
    {
        Scenes.Load("_StartScene");
        Wait(1);
        Press(SceneObject.Find("canvas/screen/button-information")!);
        Wait(1);
        Assert.True(Scenes.Find<CreditsUI>()!.isOpen);
    }

    [Fact]
    public void Without_a_network_a_window_says_so_until_there_is_one()
    {
        WebRequest.NetworkCheck = static () => false;
        NoNetworkUI window = PressShieldInVain();
        SceneObject retry = window.Owner.Child("button-retry")!;
        Press(retry);
        Assert.Equal((true, 0), (window.isOpen, pages));
        WebRequest.NetworkCheck = static () => true;
        Press(retry);
        Wait(1);
        Assert.Equal((false, 1), (window.isOpen, pages));
    }

    [Fact]
    public void Without_a_browser_a_window_says_so()
    {
        Links.Opener = static _ => throw new System.ComponentModel.Win32Exception();
        NoNetworkUI window = PressShieldInVain();
        Assert.Equal("No browser", window.Owner.GetInChildren<Text>()!.Value);
        Assert.Null(window.Owner.Child("button-retry"));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void A_new_player_sees_no_advert_beside_the_title(bool isNew, int adverts)
    {
        if (!isNew) StartStore();
        StartStore();
        Scenes.Load("_StartScene");
        Wait(0.5f);
        SmallNetwork network = SmallNetwork.Start(AdLocation.KEYWORD_START_PANEL);
        Wait(3);
        Assert.Equal(adverts, network.Shown);
    }

    /// <returns>What says why no page comes.</returns>
    static NoNetworkUI PressShieldInVain()
    {
        Scenes.Load("_StartScene");
        Wait(1);
        Press(Shield);
        Wait(1);
        NoNetworkUI window = Scenes.Find<NoNetworkUI>()!;
        Assert.True(window.isOpen);
        return window;
    }

    static void Press(SceneObject button) => Tap(OnScreen(button.Transform.Position));
}
