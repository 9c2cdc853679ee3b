namespace Mollips;

/// <summary>The credits in a window of their own, where there are no settings.</summary>
public sealed class CreditsUI : UserInterfaceBase
{
    public static CreditsUI Build(SceneObject parent)
    {
        SceneObject panel = Controls.SignPanel(parent, "ui/button-information", new Vector2(720, 530));
        CreditsTabUI.Build(panel, new Vector2(640, 418)).At(0, -6);
        CreditsUI window = panel.Add<CreditsUI>();
        Controls.CloseButton(panel, window.Close);
        panel.Transform.LocalScale = new Vector3(0, 0, 1);
        panel.SetActive(false);
        return window;
    }
}
