namespace Mollips;

/// <summary>An egg in a free place of the nursery bed: there is room for somebody new. It leads to the window of all creatures.</summary>
public sealed class PetsCollectionHint : PressableHint, IClickable, ICaller
{
    const float BreathTime = 0.7f, Rise = 0.5f;

    /// <summary>The visible part.</summary>
    public required Transform child;

    public required SpriteRenderer eggSpriteRenderer;

    /// <summary>Takes fingers only while there is an egg to see.</summary>
    public required BoxCollider boxCollider;

    readonly Vector3 animationSize = new(0.9f, 1.1f, 1);
    readonly TapTracker tap = new();

    Vector3 startPosition;
    TweenHandle scaling, rising;

    /// <summary>The player can pay for whoever is in it.</summary>
    public bool HasEgg => eggSpriteRenderer.Sprite is not null && Owner.IsActive;

    public override void Init(Action<Action<bool>>? onInteraction)
    {
        base.Init(onInteraction);
        startPosition = child.LocalPosition;
    }

    public void SetEggSprite(string? animalKey)
    {
        eggSpriteRenderer.Sprite = animalKey is null ? null : AnimalManager.Instance?.Data.GetValue(animalKey).eggSprite;
        UpdateEgg();
    }

    public void CallPlayer(bool isTurn) => Pulsate(isTurn);

    public void Pulsate(bool on)
    {
        const float SettlingTime = 0.15f;
        scaling.Cancel();
        rising.Cancel();
        if (!on)
        {
            scaling = Tween.Scale(child, 1, SettlingTime);
            rising = Tween.MoveLocalY(child, startPosition.Y, SettlingTime).Ease(Ease.SineIn);
            return;
        }

        child.LocalPosition = startPosition;
        child.LocalScale = new Vector3(1.1f, 0.9f, 1);
        scaling = Tween.Scale(child, animationSize, BreathTime).Ease(Ease.SineOut).BackAndForth();
        rising = Tween.MoveLocalY(child, startPosition.Y + Rise, BreathTime).Ease(Ease.SineOut).BackAndForth();
    }

    public override void Show()
    {
        base.Show();
        UpdateEgg();
    }

    public override void Hide()
    {
        base.Hide();
        UpdateEgg();
    }

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap) OnHintPress();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public int GetPriority() => 50;

    void UpdateEgg()
    {
        boxCollider.Enabled = IsShown && eggSpriteRenderer.Sprite is not null;
        child.Owner.SetActive(boxCollider.Enabled);
    }
}
