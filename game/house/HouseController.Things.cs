using Quillotar;

namespace Mollips;

/// <content>What lies on the floor: currency and food.</content>
public sealed partial class HouseController
{
    const string EggCurrencyReceived = "Egg_Currency_Received";

    public List<CollectibleReward> collectibleRewards { get; } = [];

    /// <summary>Food that lies in the house or is held.</summary>
    public List<Food> foodItems { get; } = [];

    /// <summary>Some pickup waits that is no hidden surprise.</summary>
    bool HasIntroCurrency => collectibleRewards.Exists(static reward => string.IsNullOrEmpty(reward.data.id));

    /// <summary>Makes a currency pickup. It stays in the air until <see cref="CollectibleReward.StartDropAnimation"/>.</summary>
    public CollectibleReward SpawnCollectableReward(Vector3 pos, string currencyName, int amount, bool startInvisible, Vector3 dropForce,
        bool showHintIfNotPickedUp, string id, bool expires, bool dropAnimated)
    {
        if (currencyName == Currencies.Egg && SavedData.ReadInt(EggCurrencyReceived) == 0) SavedData.SetInt(EggCurrencyReceived, 1);
        CollectibleReward reward = collectableRewardPrefab!.Copy(pos).Get<CollectibleReward>()!;
        reward.Init(currencyName, amount, startInvisible, dropForce, showHintIfNotPickedUp, id, expires, dropAnimated);
        collectibleRewards.Add(reward);
        return reward;
    }

    public Food SpawnFood(CollectibleData data)
    {
        Food food = foodItemPrefab!.Copy().Get<Food>()!;
        food.Init(data);
        foodItems.Add(food);
        return food;
    }

    /// <summary>Brings the records up to date: things roll.</summary>
    public void UpdateCollectablesData()
    {
        bool showHints = !IsFirstTimePlaying();
        foreach (CollectibleReward reward in collectibleRewards)
        {
            if (reward == null) continue;
            reward.data.position = reward.Place;
            if (showHints) reward.CheckForPlayableHint();
        }

        foreach (Food food in foodItems)
        {
            if (food != null && food.GetData() is { } data) data.position = food.Transform.Position;
        }
    }

    public void DeleteCollectable(CollectibleReward reward) => collectibleRewards.Remove(reward);

    public bool CheckIfCollectibleExists(string id) => collectibleRewards.Exists(reward => reward != null && reward.data.id == id);

    /// <summary>There is something on the floor, or in the player's hand, that adults like.</summary>
    public bool HasFoodForAdults => foodItems.Exists(static food => food != null && food.foodSlot.canEatAdult);

    /// <summary>A food on the floor that kids like, if there is one.</summary>
    public Transform? GetBabyFoodOnGround() => foodItems.Find(static food => food != null && food.foodSlot.canEatKid)?.Transform;

    /// <summary>The first day goes on when the last pickup has gone.</summary>
    public void CheckForIntroCurrency()
    {
        if (HasIntroCurrency) return;
        OnIntroCurrencyPickedUp?.Invoke();
        TutorialManager.Instance?.SetCompletedTutorialStage(TutorialManager.TutorialStageProgress.CollectableRewardCompleted);
        ItemManager.Instance?.RefreshActiveBoxes();
    }

    /// <summary>Lays down what lay on the floor at the last visit.</summary>
    void SpawnCollectables()
    {
        foreach (CollectibleData data in HouseManager.Instance?.GetCollectablesData().ToArray() ?? [])
        {
            try
            {
                if (data.type == CollectibleType.Currency) SpawnCollectableReward(data);
                else if (data.type == CollectibleType.Food) SpawnFood(data);
            }
            catch (Exception e)
            {
                Log.Exception(e, this, $"laying down \"{data.key}\"");
            }
        }

        OnCollectiblesSpawned?.Invoke();
    }

    CollectibleReward SpawnCollectableReward(CollectibleData data)
    {
        CollectibleReward reward = collectableRewardPrefab!.Copy(data.position).Get<CollectibleReward>()!;
        reward.Init(data);
        collectibleRewards.Add(reward);
        return reward;
    }

    /// <summary>Clears the floor for a first play.</summary>
    void DeleteAllCollectables()
    {
        foreach (CollectibleReward reward in collectibleRewards.ToArray()) Clear(reward);
        foreach (Food food in foodItems.ToArray()) Clear(food);
        HouseManager.Instance?.SaveCollectableItems();

        static void Clear<T>(T thing) where T : Component, ICollectable
        {
            if (thing == null) return;
            HouseManager.Instance?.Forget(thing);
            thing.Owner.Destroy();
        }
    }
}
