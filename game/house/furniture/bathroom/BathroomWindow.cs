namespace Mollips;

/// <summary>Each half has a curtain that a tap draws. Creatures leave it alone.</summary>
public sealed class BathroomWindow : ItemBase, IClickable
{
    /// <summary>How wide an open curtain is; a closed one is 1.</summary>
    public required float minScaleThreshold;

    /// <summary>Width for a second of drawing.</summary>
    public required float transitionSpeed;

    /// <summary>Each turns round its outer edge.</summary>
    public required Transform curtainLeft, curtainRight;

    public SoundItem? openSFX, closeSFX;
    public bool isOpenLeft, isOpenRight;

    void IClickable.OnClickEnd(Vector3 touchPos)
    {
        bool isLeft = Camera.Main!.FromScreen(touchPos).X < Transform.Position.X;
        bool isOpen = isLeft ? isOpenLeft = !isOpenLeft : isOpenRight = !isOpenRight;
        SoundManager.Play(Transform, isOpen ? openSFX : closeSFX);
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => false;

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => false;

    public override void DeclareIntent(GrownAnimal animal, string target) { }

    public override void RemoveIntent(GrownAnimal animal) { }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) { }

    public override void InterruptAll(bool instant, string target, Action? callback) { }

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);

    protected override void Update()
    {
        base.Update();
        Draw(curtainLeft, isOpenLeft);
        Draw(curtainRight, isOpenRight);
    }

    void Draw(Transform curtain, bool isOpen)
    {
        Vector3 scale = curtain.LocalScale;
        float width = Math.Clamp(scale.X + (transitionSpeed * Time.Delta * (isOpen ? -1 : 1)), minScaleThreshold, 1);
        if (width != scale.X) curtain.LocalScale = scale with { X = width };
    }
}
