using Quillotar;

namespace Mollips.PetsRacing;

/// <summary>Keeps the player's boosters: how many of each there are, which one works now, and the tokens on the way to the next.</summary>
public sealed class BoosterController : Component
{
    public const string BOOSTER_TOKEN_SAVEDATA_KEY = "Racing Booster Tokens";

    const int BOOSTER_TOKENS_REQUIRED = 4;
    const string BOOSTERS_SAVEDATA_CONTAINER_KEY = "Racing Boosters Collected";

    public required Template boosterTokenTemplate;
    public required Image boosterFillImage;

    /// <summary>The sectors of the wheel.</summary>
    public required WheelPartData[] wheelPartData;

    /// <summary>From 0 to 1.</summary>
    public required float tokenSpawnChance;

    readonly Dictionary<Boosters, IRacingBooster> boosters = [];
    SaveDataContainer<int> boostersSavedData = null!;
    int boosterTokenCount;

    public void RegisterBooster(Boosters kind, IRacingBooster booster) => boosters[kind] = booster;

    public bool IsBoosterActive(Boosters kind) => boosters.TryGetValue(kind, out IRacingBooster? booster) && booster.IsBoosterActive();

    public void DisableActiveBooster(Boosters kind) => boosters[kind].Disable();

    public void ExpireBooster(Boosters kind) => boosters[kind].Expire();

    public int GetBoosterAmount(Boosters kind) => boostersSavedData.GetValue((int)kind);

    /// <returns>How many there are now.</returns>
    public int ChangeBoosterAmount(Boosters kind, int amount)
    {
        int changed = GetBoosterAmount(kind) + amount;
        boostersSavedData.SetValue((int)kind, changed);
        return changed;
    }

    public void UsePaddleBooster()
    {
        if (!IsBoosterActive(Boosters.Paddle)) Use(Boosters.Paddle);
    }

    public void UseSpringBooster()
    {
        if (!IsBoosterActive(Boosters.Spring)) Use(Boosters.Spring);
    }

    public void UseCoinGeneratorBooster() => Use(Boosters.CoinGenerator);

    public void TrySpawnBoosterToken(Platform platform)
    {
        const float Height = 0.5f;
        if (Chance.Range(0, 1f) >= tokenSpawnChance) return;
        BoosterTokenItem token = boosterTokenTemplate.Copy(platform.Owner).Get<BoosterTokenItem>()!;
        token.controller = this;
        token.Transform.LocalPosition = new Vector3(0, platform.offset + Height, 0);
        token.SetPlatform(platform);
    }

    public void CollectBoosterToken()
    {
        SetTokenCount(boosterTokenCount + 1);
        OpenWheelWhenFull();
    }

    /// <summary>Not while the runner is in the water, nor when the race is over: then the tokens wait for the next chance.</summary>
    public void OpenWheelWhenFull()
    {
        if (boosterTokenCount < BOOSTER_TOKENS_REQUIRED || GameManager.Instance is not { IsLeaving: false } game) return;
        if (!game.GetPlayerMollip().gameEnded) game.racingUI.OpenBoosterRewardUI();
    }

    /// <summary>With the booster, and not before: who closes the game while the wheel spins still has the tokens.</summary>
    public void PayWheel() => SetTokenCount(Math.Max(0, boosterTokenCount - BOOSTER_TOKENS_REQUIRED));

    public Transform GetBoosterProgressBarTransform() => boosterFillImage.Transform;

    protected override void Wake()
    {
        boostersSavedData = new SaveDataContainer<int>(BOOSTERS_SAVEDATA_CONTAINER_KEY, 0);
        boosterTokenCount = SavedData.ReadInt(BOOSTER_TOKEN_SAVEDATA_KEY);
        RefreshBoosterUIFill();
    }

    void Use(Boosters kind)
    {
        if (GetBoosterAmount(kind) > 0 && boosters[kind].Use()) GameManager.Instance!.ChangeBoosterAmount(kind, -1);
    }

    void SetTokenCount(int count)
    {
        boosterTokenCount = count;
        SavedData.SetInt(BOOSTER_TOKEN_SAVEDATA_KEY, count);
        RefreshBoosterUIFill();
    }

    void RefreshBoosterUIFill() => boosterFillImage.FillAmount = (float)boosterTokenCount / BOOSTER_TOKENS_REQUIRED;
}
