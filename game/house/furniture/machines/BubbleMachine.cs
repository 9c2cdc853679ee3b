namespace Mollips;

/// <summary>
/// Blows soap bubbles for a minute while an adult runs in its wheel; in some of them floats a coin. A tap lets it hop and blow a few of the
/// player's own.
/// </summary>
public sealed class BubbleMachine : WheelMachine, IClickable
{
    const float bubbleSpawnDelay = 1.1f, bubbleLifetime = 7, clickBubbleSpawnInterval = 0.14f;
    const int clickBubbleSpawnAmount = 5;

    /// <summary>Further aside a bubble bursts.</summary>
    const float bubbleMaxDistLeft = 3.2f, bubbleMaxDistRight = 2.6f;

    const int HopTrack = 7;

    public required CurrencyItem givenCurrency, bubbleReward;
    public required Template bubblePrefab, helperBubbleSpritePrefab;

    /// <summary>From the machine to where its bubbles begin.</summary>
    public required Vector3 bubbleOffset;

    public required Transform bubblePoolTransform;

    /// <summary>A run that comes to its end pays a coin of its own.</summary>
    public bool rewardAfterBubbleMachineTimerEnds;

    /// <summary>Seconds between two coins, and how far chance moves them.</summary>
    public float petCoinTimer = 20, petCoinVariance = 0.3f, playerCoinTimer = 10;

    public float playerCoinSpawnChance = 0.05f;
    public SoundItem? machineJump, machineLand1, machineLand2;

    readonly List<Bubble> bubblePool = [];
    bool firstPetCoinSpawned, firstPlayerCoinSpawned;

    /// <summary>A coin of the runner's takes so much running without a break.</summary>
    float timeAfterLastPetCoinSpawn, timeAfterLastPlayerCoinSpawn, bubbleSpawnTimer;

    enum RewardSpawnedBy
    {
        Pet = 0,
        Player = 1,
    }

    public override string TimerKey => "BubbleMachineTimerKey";

    protected override int PowerTrack => 6;

    protected override (int Track, string Name) Wheel => (5, "track 5 machine");

    public override void GiveOfflineCompletedReward(string animalKey)
    {
        SpawnReward();
        MPMManager.Instance?.ReleaseEntry(animalKey);
    }

    protected override void Update()
    {
        base.Update();
        timeAfterLastPlayerCoinSpawn += Time.Delta;
        if (MPMSlot.activeAnimal is null)
        {
            timeAfterLastPetCoinSpawn = 0;
        }
        else
        {
            timeAfterLastPetCoinSpawn += Time.Delta;
            bubbleSpawnTimer += Time.Delta;
            if (bubbleSpawnTimer > bubbleSpawnDelay)
            {
                SpawnBubble(RewardSpawnedBy.Pet, useImpulse: false);
                bubbleSpawnTimer = 0;
            }
        }

        foreach (Bubble bubble in bubblePool)
        {
            float aside = bubble.Transform.Position.X - Transform.Position.X;
            if (bubble.Owner.IsActive && (aside > bubbleMaxDistRight || aside < -bubbleMaxDistLeft)) bubble.EndLifetime();
        }
    }

    protected override void OnTap()
    {
        SoundManager.Play(Transform, machineJump);

        // Only a hop that comes to its end blows bubbles.
        if (Figure.Current(HopTrack) is { IsComplete: false }) return;
        Figure.Set(HopTrack, "track 7 player tap", loop: false).Completed += _ => AnimationEndEvent();
    }

    protected override void BeginWork() => ProduceOnce(MPMSlot.CalculateShortRun(), () =>
    {
        SpawnReward();
        Leave();
    });

    /// <summary>The hop is over.</summary>
    void AnimationEndEvent()
    {
        SoundManager.Play(Transform, machineLand1);
        SoundManager.Play(Transform, machineLand2);
        Run(Burst());
    }

    IEnumerator<Wait> Burst()
    {
        for (int i = 0; i < clickBubbleSpawnAmount; i++)
        {
            SpawnBubble(RewardSpawnedBy.Player, useImpulse: true);
            yield return Wait.Seconds(clickBubbleSpawnInterval);
        }
    }

    void SpawnBubble(RewardSpawnedBy by, bool useImpulse)
    {
        Vector3 place = Transform.Position + bubbleOffset;
        Bubble? bubble = bubblePool.Find(static bubble => !bubble.Owner.IsActive);
        if (bubble is null)
        {
            bubble = bubblePrefab.Copy(place).Get<Bubble>()!;
            bubble.Transform.SetParent(bubblePoolTransform);
            bubblePool.Add(bubble);
            bubble.StartLifetime(bubbleLifetime, Chance.Range(0.25f, 0.75f), useImpulse);
        }
        else
        {
            bubble.Owner.SetActive(true);
            bubble.Transform.Position = place;
            bubble.StartLifetime(bubbleLifetime, Chance.Range(0.25f, 2), startingImpulse: false);
        }

        if (by == RewardSpawnedBy.Pet ? IsPetCoinDue() : IsPlayerCoinDue()) SpawnRewardInside(bubble);
    }

    bool IsPetCoinDue()
    {
        // The first one comes early.
        bool isEarly = !firstPetCoinSpawned && timeAfterLastPetCoinSpawn > 0.25f * petCoinTimer;
        if (!isEarly && timeAfterLastPetCoinSpawn <= petCoinTimer * (1 + Chance.Range(-petCoinVariance, petCoinVariance))) return false;
        firstPetCoinSpawned = true;
        timeAfterLastPetCoinSpawn = 0;
        return true;
    }

    bool IsPlayerCoinDue()
    {
        if (Chance.Range(0f, 1) > playerCoinSpawnChance) return false;
        if (firstPlayerCoinSpawned && timeAfterLastPlayerCoinSpawn <= playerCoinTimer) return false;
        firstPlayerCoinSpawned = true;
        timeAfterLastPlayerCoinSpawn = 0;
        return true;
    }

    void SpawnRewardInside(Bubble bubble)
    {
        SpriteRenderer coin = helperBubbleSpritePrefab.Copy(bubble.Owner).Get<SpriteRenderer>()!;
        coin.Sprite = bubbleReward.Sprite;
        bubble.SetReward(coin, bubbleReward.name);
    }

    void SpawnReward()
    {
        if (!rewardAfterBubbleMachineTimerEnds) return;
        HouseController.Instance!.SpawnCollectableReward(
            Transform.Position + bubbleOffset + new Vector3(Chance.Range(-0.5f, 0.5f), 0, Chance.Range(-3f, -2)),
            givenCurrency.name,
            amount: 1,
            startInvisible: false,
            dropForce: new Vector3(-1, 2, 1),
            showHintIfNotPickedUp: false,
            id: "",
            expires: true,
            dropAnimated: true).StartDropAnimation();
    }
}
