namespace Mollips.Golf;

/// <summary>Something to collect: the ball takes it along.</summary>
public sealed class Reward : Interactable
{
    /// <summary>The level is won only with it.</summary>
    public bool mustCollect = true;

    public required SpriteRenderer spriteRenderer, borderSpriteRenderer;

    /// <summary>Shows as long as nobody has said which currency it is.</summary>
    public required SpriteRenderer mustCollectSpriteRenderer;

    public required Template collectParticle;
    public SoundItem? collectSound;

    /// <summary>Units a second on its way to the ball.</summary>
    public float moveSpeed = 0.6f;

    string currencyKey = "";
    bool collected;
    Transform? playerBall;

    public void SetCurrency(string name)
    {
        if (CurrencyManager.Instance?.Data is not { } currencies || !currencies.ValueExists(name)) return;
        CurrencyData look = currencies.GetValue(name);
        currencyKey = name;
        spriteRenderer.Sprite = look.sprite;
        borderSpriteRenderer.Sprite = look.spriteBorder;
        mustCollectSpriteRenderer.Enabled = false;
    }

    public bool IsCollected() => collected;

    public string GetCurrencyKey() => currencyKey;

    /// <summary>Hops, so that everybody looks at it.</summary>
    public void Greet()
    {
        const float Large = 1.4f, Seconds = 0.25f;
        if (collected) return;
        Tween.Scale(Transform, Large, Seconds).Ease(Ease.BackOut).Then(() => Tween.Scale(Transform, 1, Seconds).Ease(Ease.SineInOut));
    }

    protected override void OnTriggerEnter(Collider2D other)
    {
        if (collected || other.Owner.Tag != PlayerBall.Tag || GameManager.Instance is { isLost: true }) return;
        playerBall = other.Transform;
        CollectReward();
    }

    protected override void PhysicsStep()
    {
        if (!collected || playerBall == null) return;
        const float There = 0.05f, Behind = 0.01f;
        Vector3 goal = playerBall.Position + new Vector3(0, 0, Behind), way = goal - Transform.Position;
        Transform.Position += way * MathF.Min(1, moveSpeed * Time.Step / MathF.Max(way.Length(), There));
        if (Vector3.Distance(Transform.Position, playerBall.Position) < There) Owner.Destroy();
    }

    void CollectReward()
    {
        const float ParticleTime = 1;
        collected = true;
        Tween.Scale(Transform, 1, 1).Ease(Ease.SineIn);
        collectParticle.Copy(Transform.Position).Destroy(after: ParticleTime);
        GameManager.Instance?.CollectedReward(currencyKey, 1);
        SoundManager.Play(collectSound);
    }
}
