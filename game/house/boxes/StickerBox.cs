namespace Mollips;

/// <summary>A box with a sticker in it; it opens on a tap and costs nothing.</summary>
public sealed class StickerBox : HatchableBox
{
    public required Body rb;

    /// <summary>Solid while the box falls.</summary>
    public required Collider collider;

    public SoundItem? landingSound;

    StickerParameterSO? sticker;

    protected override float GlitterRadius => 1.75f;

    public StickerParameterSO GetSticker() => sticker!;

    public Sprite? GetStickerSprite() => sticker?.sprite;

    public void Init(StickerParameterSO stickerParams, Vector3 position)
    {
        sticker = stickerParams;
        float z = Math.Clamp(position.Z, Floor.Front, Floor.Back);
        Transform.Position = new Vector3(position.X, Floor.HeightAt(z), z);

        // One from an earlier visit does not hop, and so is never scaled by itself.
        Get<DepthScaler>()?.Scale();
        SetBoxState(true);
        ItemManager.Instance?.AddStickerBoxReference(this, removeFlag: false);
    }

    /// <summary>It hops out of nothing and falls back on the floor.</summary>
    public void StartDropAnimation()
    {
        const float SmallestShare = 0.1f, GrowingTime = 0.25f;
        Transform.Position = Get<Landing>()!.FindPlace();
        if (Get<DepthScaler>() is { } scaler)
        {
            scaler.Enabled = true;
            scaler.SpringUp(SmallestShare, GrowingTime);
        }

        ItemManager.Instance?.RefreshStickerBoxSaveData();
        collider.IsTrigger = false;
        rb.IsKinematic = false;
        rb.UsesGravity = true;
        rb.Velocity += new Vector3(0, 3 * Chance.Range(1, 3), 0);
    }

    /// <summary>The sticker is in the player's book.</summary>
    public void SetUnlocked()
    {
        ItemManager.Instance?.AddStickerBoxReference(this, removeFlag: true);
        Owner.Destroy();
    }

    public override void OnClickEnd(Vector3 touchPos)
    {
        if (!this.IsMarked()) OpenHatching();
    }

    public override int GetPriority() => 49;

    protected override void OpenHatching() => HatchingUI.Instance?.Open(this);

    protected override void OnCollisionBegin(Collision hit) => Land(hit);

    protected override void OnCollisionStay(Collision hit) => Land(hit);

    void Land(Collision hit)
    {
        // It begins its hop on the floor.
        if (hit.Tag != "Floor" || rb.IsKinematic || rb.Velocity.Y > 0) return;
        collider.IsTrigger = true;
        rb.IsKinematic = true;
        rb.UsesGravity = false;
        rb.Velocity = Vector3.Zero;
        Vector3 place = Transform.Position;
        Transform.Position = place with { Y = Floor.HeightAt(place.Z) };
        SoundManager.Play(Transform, landingSound);
    }
}
