using Quillotar;

namespace Mollips;

/// <summary>
/// Keeps how much of each currency the player has. Stars fill the bar of the house, which makes tokens of them; a token opens a box or a
/// story, and comes back when the game ended before it had paid for anything.
/// </summary>
public sealed class CurrencyManager : Component
{
    /// <summary>Begins the saved amount of a currency.</summary>
    public const string prefix = "Currency_";

    const string RewardCurrencyCollectedString = "Reward_Currency_Collected", LostCurrencyString = "Lost_Currency";

    readonly CurrencyManagerData data = Currencies.Data;
    readonly CurrencyItem rewardCurrency = new(Currencies.Token), starCurrency = new(Currencies.Star);
    readonly Dictionary<string, int> currentCurrencies = [];
    int rewardCurrencyCollected, coinsToAnimate;

    /// <summary>The key of a currency and its new amount.</summary>
    public static event Action<string, int>? OnCurrencyUpdated;

    /// <summary>Stars fly to the bar from this place in the scene.</summary>
    public static event Action<Vector3>? OnCoinsAdded;

    public static CurrencyManager? Instance { get => field.Living(); private set; }

    public CurrencyManagerData Data => data;

    /// <summary>Stars that the bar shows: those that have still to fly there do not count.</summary>
    public int collectedStarsDisplayed => Math.Max(0, GetCurrencyAmount(starCurrency.name) - coinsToAnimate);

    public int GetCurrencyAmount(string currencyKey) => currentCurrencies.GetValueOrDefault(currencyKey);

    public float GetStarsCollected() => GetCurrencyAmount(starCurrency.name);

    /// <param name="countCollected">Tokens count as earned, which makes the next one dearer.</param>
    public void ChangeCurrency(string currencyKey, int amount, bool countCollected)
    {
        if (!data.ValueExists(currencyKey))
        {
            Log.Error($"There is no currency \"{currencyKey}\".");
            return;
        }

        SetCurrency(currencyKey, GetCurrencyAmount(currencyKey) + amount);
        if (countCollected && amount > 0 && currencyKey == rewardCurrency.name) AddRewardCurrencyCollected(amount);
        if (amount > 0 && currencyKey == starCurrency.name) coinsToAnimate += amount;
    }

    public void SetCurrency(string currencyKey, int amount)
    {
        currentCurrencies[currencyKey] = amount;
        SavedData.SetInt(prefix + currencyKey, amount);
        OnCurrencyUpdated?.Invoke(currencyKey, amount);
    }

    /// <summary>Gives stars, which fly to the bar from a place in the scene; zero stands for the middle of the screen.</summary>
    public void AddCoins(int amount, Vector3 scenePos)
    {
        ChangeCurrency(starCurrency.name, amount, false);
        OnCoinsAdded?.Invoke(scenePos);
    }

    /// <summary>Stars that have still to fly to the bar; whoever asks lets them fly.</summary>
    public int GetCoinsToAnimate()
    {
        int coins = coinsToAnimate;
        coinsToAnimate = 0;
        return coins;
    }

    /// <summary>Few at first, then ever more, but never more than 82.</summary>
    public int GetNeededStarsForNextReward() =>
        rewardCurrencyCollected < 4 ? 3 : (int)MathF.Floor(80f - (400f / MathF.Sqrt(rewardCurrencyCollected + 21f)) + 3f);

    public void SetRewardCurrencyCollected(int amount)
    {
        rewardCurrencyCollected = amount;
        SavedData.SetInt(RewardCurrencyCollectedString, amount);
    }

    public int GetRewardCurrencyCollected() => rewardCurrencyCollected;

    /// <summary>Notes what has been paid for something that the player does not have yet: keys, each with ';' behind it.</summary>
    public void SetLostCurrencyString(string lost) => SavedData.SetString(LostCurrencyString, lost);

    public string GetLostCurrencyString() => SavedData.GetString(LostCurrencyString, "");

    /// <summary>Gives back what was paid for something that then did not come: it could not, or the game had ended.</summary>
    public void ReturnLostCurrency()
    {
        string lost = GetLostCurrencyString();
        SetLostCurrencyString("");
        foreach (string key in lost.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            ChangeCurrency(key, 1, false);
        }
    }

    /// <summary>For developers: the player has nothing any more.</summary>
    public void ResetCurrencies()
    {
        foreach (string key in data.Keys) SetCurrency(key, 0);
    }

    /// <summary>For developers: one more of everything.</summary>
    public void DebugGiveAllCurrency()
    {
        foreach (string key in data.Keys) ChangeCurrency(key, 1, countCollected: false);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        LoadCurrencies();
    }

    void AddRewardCurrencyCollected(int amount)
    {
        AnalyticsWrapper.TrackEventOnce("Earned Currency Token", "Earned Currency Token");
        SetRewardCurrencyCollected(rewardCurrencyCollected + amount);
    }

    /// <summary>Reads what is saved; a currency that the player never had begins at 0.</summary>
    void LoadCurrencies()
    {
        foreach (string key in data.Keys) SetCurrency(key, SavedData.ReadInt(prefix + key));
        rewardCurrencyCollected = SavedData.ReadInt(RewardCurrencyCollectedString);
    }
}
