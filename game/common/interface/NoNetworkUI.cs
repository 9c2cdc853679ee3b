namespace Mollips;

/// <summary>Says why no page comes, where the player wants one from the network.</summary>
public sealed class NoNetworkUI : UserInterfaceBase
{
    public required RectTransform picture;
    public SoundItem? uiClickSound;

    /// <param name="retry">What the player has wanted; none where another try is no use.</param>
    public static NoNetworkUI Build(SceneObject parent, string reason, Action? retry)
    {
        SceneObject panel = Controls.SignPanel(parent, "ui/button-privacy", new Vector2(600, 440)).At(0, 80);
        SceneObject cloud = Controls.Element("cloud", panel, Vector2.Zero).At(0, 52);
        foreach (Sprite part in Resources.Drawing("ui/no-network")?.Shown ?? []) Image.Draw(cloud, part);
        Controls.Write(panel, new Vector2(0, -1.2f), reason, 42, Controls.Ink);
        NoNetworkUI window = panel.Add(new NoNetworkUI { picture = cloud.RectTransform, uiClickSound = Sounds.Effect("ui_button") });
        if (retry is not null) Controls.RoundButton(panel, "ui/button-retry", () => window.Retry(retry)).At(0, -220, scale: 1.25f);
        Controls.CloseButton(panel, window.Close);
        panel.Transform.LocalScale = new Vector3(0, 0, 1);
        panel.SetActive(false);
        return window;
    }

    /// <summary>As long as there still is none, the cloud shakes its head.</summary>
    void Retry(Action retry)
    {
        if (WebRequest.IsNetworkReachable)
        {
            Close();
            retry();
            return;
        }

        const float Width = 16, Times = 3;
        SoundManager.Play(uiClickSound);
        Tween.Cancel(picture.Owner);
        Tween.Value(picture.Owner, 0, 1, 0.5f, time =>
            picture.AnchoredPosition = picture.AnchoredPosition with { X = Width * (1 - time) * MathF.Sin(time * Times * MathF.Tau) });
    }
}
