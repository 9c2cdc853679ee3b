namespace Mollips.ConstructorMinigame;

/// <summary>A block on the building site. Only its weight and the finger that holds it decide where it is.</summary>
public sealed class Block : BaseBlock, IDraggable
{
    public const float DefaultMass = 5, HeldBlockMass = 0.5f;

    const float MaxIdleVelocity = 0.01f;

    /// <summary>Seconds after which a block that was let go may count as resting.</summary>
    const float PostDragNonIdleTime = 0.5f;

    /// <summary>Softer blows are not heard.</summary>
    const float minHitSFXVelocity = 1;

    /// <summary>Units that a held block goes in a step at most: so it pushes others and does not shoot them away.</summary>
    const float LongestPush = 0.25f;

    const int InHand = 3;

    static readonly List<Collider2D> near = [];

    public required SpriteRenderer renderer;
    public Colour staticBlockColor = Colour.White;
    public SoundItem? blockReleaseSFX, floorHitSFX;
    public bool beingDragged;

    /// <summary>Where the finger wants it; zero for nowhere else than it is.</summary>
    Vector3 dragTargetPos;

    float dragReleaseTimer;
    Body2D rb = null!;
    Vector2 held;

    /// <summary>It belongs to the level and stands fast.</summary>
    public bool IsStatic { get; private set; }

    /// <summary>It rests.</summary>
    public bool IsIdle { get; private set; }

    /// <summary>Answers a tap.</summary>
    public void Hop() => rb.Velocity = new Vector2(0, 2.5f);

    public void SetStatic(bool changeColor)
    {
        rb.Type = BodyType.Driven;
        rb.Velocity = Vector2.Zero;
        rb.Spin = 0;
        SetLayerOrder(0);
        if (changeColor) renderer.Colour = staticBlockColor;
        IsStatic = true;
    }

    /// <summary>The opposite, for the editor.</summary>
    public void SetFree()
    {
        rb.Type = BodyType.Free;
        renderer.Colour = Colour.White;
        IsStatic = false;
    }

    public void SetDragMovePoint(Vector3 targetPos) => dragTargetPos = targetPos;

    /// <summary>Where nothing is in its way it is where the finger wants it; else it goes there step by step and pushes.</summary>
    public void CatchUp()
    {
        if (dragTargetPos == Vector3.Zero) return;
        held = KeepOnSite(dragTargetPos.XY());
        if (!IsAmongBlocks(held)) Transform.Position = held.At(Transform.Position.Z);
    }

    /// <summary>Only in the hand it is in front of the strip.</summary>
    public void SetLayerOrder(int order)
    {
        renderer.SortingLayer = order == InHand ? SortingLayers.ForeGround : SortingLayers.Default;
        renderer.SortingOrder = order;
    }

    public void SetBlockSprite(Sprite? sprite) => renderer.Sprite = sprite;

    public Sprite? GetCurrentSprite() => renderer.Sprite;

    public Bounds GetBounds() => renderer.WorldBounds;

    public Body2D GetRigidBody() => rb;

    public Transform GetTransform() => Transform;

    public void OnDragStart(Vector3 touchPos)
    {
        Hold();
        beingDragged = true;
    }

    public void OnDragContinue(Vector3 touchPos, TouchPhase phase) { }

    public void OnDragEnd(Vector3 touchPos)
    {
        dragReleaseTimer = PostDragNonIdleTime;
        IsIdle = false;
        dragTargetPos = Vector3.Zero;
        beingDragged = false;
        Release();
    }

    public void OnDragCanceled(Vector3 touchPos) => OnDragEnd(touchPos);

    public bool IsInterruptible(bool isDrag) => throw new NotSupportedException("The building site never asks.");

    public int GetPriority() => throw new NotSupportedException("The building site never asks.");

    protected override void Wake() => rb = Get<Body2D>()!;

    protected override void Update()
    {
        if (dragReleaseTimer > 0) dragReleaseTimer -= Time.Delta;
        Vector2 speed = Vector2.Abs(rb.Velocity);
        IsIdle = !beingDragged && dragReleaseTimer <= 0 && speed.X <= MaxIdleVelocity && speed.Y <= MaxIdleVelocity;
        if (beingDragged && rb.Enabled) CatchUp();
    }

    protected override void PhysicsStep()
    {
        if (Type == BlockType.Circle) BrakeRolling();
        if (!beingDragged || !rb.Enabled) return;
        Vector2 way = held - rb.Position;
        float length = way.Length();
        rb.MoveTo(length > LongestPush ? rb.Position + (way * (LongestPush / length)) : held);
    }

    protected override void OnCollisionBegin(Collision2D hit)
    {
        if (hit.Speed > minHitSFXVelocity && Transform.Position.Y > hit.Object.Transform.Position.Y) SoundManager.Play(floorHitSFX);
    }

    protected override void OnDestroyed() => GameManager.Instance?.RemoveBlock(this);

    /// <summary>Takes it into the hand: it keeps its turn and weighs little.</summary>
    void Hold()
    {
        rb.IsUpright = true;
        rb.Mass = HeldBlockMass;
        rb.UsesGravity = false;
        rb.Velocity = Vector2.Zero;
        rb.Spin = 0;
        held = rb.Position;
        savedRotation = Transform.Rotation;
        SetLayerOrder(InHand);
    }

    void Release()
    {
        rb.IsUpright = false;
        rb.Mass = DefaultMass;
        rb.UsesGravity = true;
        SetLayerOrder(0);
        Transform.Rotation = savedRotation;
        SoundManager.Play(blockReleaseSFX);
    }

    /// <summary>Else a ball would creep on for ever on whatever is not quite level.</summary>
    void BrakeRolling()
    {
        const float Resistance = 0.5f;
        float speed = rb.Velocity.Length();
        if (speed == 0) return;
        float kept = MathF.Max(0, 1 - (Resistance * Time.Step / speed));
        rb.Velocity *= kept;
        rb.Spin *= kept;
    }

    bool IsAmongBlocks(Vector2 place)
    {
        near.Clear();
        Query2D.Box(place, new Vector2(2), ~0, near);
        foreach (Collider2D collider in near)
        {
            if (collider.Body is { Type: BodyType.Free } other && other != rb) return true;
        }

        return false;
    }

    /// <summary>The nearest place to this one in which it sticks neither in the floor nor in a wall.</summary>
    Vector2 KeepOnSite(Vector2 place)
    {
        Bounds view = Camera.Main!.View;
        Vector2 half = Get<Collider2D>()!.WorldBounds.Size.XY() / 2;

        // For a moment a window that gets narrower shows less than a large block.
        float middle = view.Centre.X, side = MathF.Max(0, (view.Size.X / 2) - half.X);
        return new Vector2(Math.Clamp(place.X, middle - side, middle + side), MathF.Max(place.Y, half.Y));
    }
}
