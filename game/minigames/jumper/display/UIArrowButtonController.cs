namespace Mollips.JumperV3;

/// <summary>An arrow calls until the pet has made its first jump.</summary>
public sealed class UIArrowButtonController : Component
{
    protected override void Start()
    {
        Controls.Call(Get<Button>()!);
        PlayerController.OnMoved += Rest;
    }

    protected override void OnDestroyed() => PlayerController.OnMoved -= Rest;

    void Rest()
    {
        PlayerController.OnMoved -= Rest;
        Controls.Call(Get<Button>()!, calls: false);
    }
}
