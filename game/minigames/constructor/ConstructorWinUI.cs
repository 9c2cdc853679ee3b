using System.Globalization;

namespace Mollips.ConstructorMinigame;

/// <summary>Opens beside the finished toy: what it has brought, the way home, and the way back to the map.</summary>
public sealed class ConstructorWinUI : UserInterfaceBase
{
    public required Image finalRewardImage;
    public required Text collectedBoltsText;
    public required SkeletonGraphic[] figures;
    public SoundItem[] startParticleSounds = [];

    /// <summary>Flies about the finished toy.</summary>
    public required Effect celebration;

    Routine? soundRoutine;

    public void SetReward(Sprite? rewardImage, int amount)
    {
        finalRewardImage.Sprite = rewardImage;
        collectedBoltsText.Value = "x" + amount.ToString(CultureInfo.InvariantCulture);
    }

    public override void Open()
    {
        base.Open();
        soundRoutine ??= Run(Cheers.Go(startParticleSounds, celebration));
    }

    public override void Close()
    {
        base.Close();
        soundRoutine?.Stop();
        soundRoutine = null;
    }

    public void OnPressNextLevel() => GameManager.Instance?.EndLevel(true);

    public void OnPressReturnToHome() => GameManager.Instance?.ReturnToHouse(true);

    /// <summary>Shows the player's own creature.</summary>
    public void SetSkin(string name)
    {
        foreach (SkeletonGraphic figure in figures)
        {
            if (figure.Skeleton.Data.FindSkin(name) is { } skin) figure.Skeleton.Skin = skin;
        }
    }

    protected override void Start()
    {
        Transform.LocalScale = Vector3.Zero;
        Owner.SetActive(false);
    }
}
