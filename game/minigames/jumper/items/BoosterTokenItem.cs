namespace Mollips.JumperV3;

/// <summary>A quarter of a turn of the reward wheel.</summary>
public sealed class BoosterTokenItem : PlatformItem
{
    const float Worth = 0.25f;

    /// <summary>It flies in front of the bar and below the buttons.</summary>
    const int AboveBar = 2;

    public required SpriteRenderer icon;

    public override PlatformItemType Type => PlatformItemType.BoosterToken;

    protected override void Take()
    {
        picture.SetActive(false);

        // While the wheel turns its bar is full: this one waits until there is room.
        Game.display.VisualItemMove(icon.Sprite, icon.Transform.Position, Game.display.GetBoosterProgressBar(), Pay, AboveBar)
            .Pause(Game.isPaused);
    }

    protected override void Pay() => Game.display.AddBoosterProgress(Worth);
}
