namespace Mollips.JumperV3;

/// <summary>One use of a jetpack or a magnet. The rain of stars only comes from the wheel.</summary>
public sealed class BoosterItem : PlatformItem
{
    public required SpriteRenderer icon, border;

    Booster boosterReward;

    public override PlatformItemType Type => PlatformItemType.Booster;

    public override void Init(GridTile cell)
    {
        base.Init(cell);
        boosterReward = Chance.Range(0, 2) == 0 ? Booster.JetPack : Booster.Magnet;
        icon.Sprite = Game.GetBoosterSprite(boosterReward);
        border.Sprite = Game.GetBoosterBorderSprite(boosterReward);
    }

    protected override void Take()
    {
        picture.SetActive(false);
        Game.display.VisualItemMove(icon.Sprite, icon.Transform.Position, Game.display.GetBoosterUIElementPos(boosterReward), Pay);
    }

    protected override void Pay() => Game.ChangeBoosterAmount(boosterReward, 1);
}
