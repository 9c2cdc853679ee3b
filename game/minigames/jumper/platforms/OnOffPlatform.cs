namespace Mollips.JumperV3;

/// <summary>A leaf that rolls itself up and out again, all the time.</summary>
public sealed class OnOffPlatform : BasePlatform
{
    const float interval = 2;

    public required SpriteRenderer spriteRenderer;

    /// <summary>Rolled out, and rolled up.</summary>
    public required Sprite?[] sprites;

    public SoundItem? rollUpSound, rollOutSound;

    /// <summary>It is rolled out: there is something to land on, and for a shadow to fall on.</summary>
    public bool isOn { get; private set; } = true;

    public override void SetPlatformInfo(PlatformInfo newInfo)
    {
        base.SetPlatformInfo(newInfo);
        isOn = true;
        spriteRenderer.Sprite = sprites[0];
        Run(Switch());
    }

    public override void OnJumpOnPlatform()
    {
        base.OnJumpOnPlatform();
        if (!isOn) Drop();
    }

    IEnumerator<Wait> Switch()
    {
        while (true)
        {
            yield return Wait.Seconds(interval);
            if (!Game.isGameRunning) continue;
            isOn = !isOn;
            spriteRenderer.Sprite = sprites[isOn ? 0 : 1];
            if (tile?.platformItem is { CanBeTaken: true } item) item.shadow.SetActive(isOn);
            SoundManager.Play(isOn ? rollOutSound : rollUpSound);
            if (!isOn && IsCarrying) Drop();
        }
    }
}
