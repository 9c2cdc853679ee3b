namespace Mollips;

/// <summary>A frame on the wall: it shows where a drawing can hang, or the drawing. A tap on it offers others.</summary>
public sealed class DrawingSlot : Component, IClickable
{
    const float ScaleDownValue = 0.15f, ScaleMax = 1;

    /// <summary>Nearer to the edge of the screen than this share of its width it can't be tapped.</summary>
    const float spriteBounds = 0.12f;

    /// <summary>Drawings farther away than this are brought into view before they are hung.</summary>
    const float FarFromCamera = 8;

    const float ScrollTime = 1.5f, PressTime = 0.15f;

    /// <summary>Whatever hangs in it, so much of the wall takes the tap; it shrinks with the frame.</summary>
    static readonly Vector3 colliderSize = new(2.5f, 2.5f, 0.2f);

    /// <summary>It stays hidden until a story opens it.</summary>
    public bool defaultIsLocked;

    public TemplateType defaultTemplate;
    public bool defaultCanBeInteractedByUser = true;

    /// <summary>The room in which it hangs.</summary>
    public required RoomUnlockReference UnlockRoom;

    public DrawingSlotData data = new(-1, 0, isLocked: false, canBeInteractedByUser: true);

    /// <summary>Shows the empty frame or the drawing.</summary>
    public required SpriteRenderer spriteRend;

    /// <summary>Drawings take this scale whatever their pixels.</summary>
    public bool overrideScale;
    public Vector3 overrideScaleVector;

    /// <summary>Lies behind the empty frame: where that grows pale, no wallpaper shows through.</summary>
    public required SceneObject back;

    /// <summary>Seen round a drawing; it keeps its size when the frame gets another one.</summary>
    public SceneObject? hintObject;

    public SoundItem? clickSound;

    /// <summary>The look of an empty frame.</summary>
    public Sprite? defaultSprite;

    readonly TapTracker tap = new();
    BoxCollider? drawingCollider;
    int slotID = -1;
    Vector3 currentMaxScale;
    TweenHandle activeTween = new(TweenHandle.None);
    Colour noTransparencyColor, withTransparencyColor;
    bool isShown, isLit;

    bool spriteFitsScreen { get; set; } = true;

    bool IsEmpty => data.craftedItemID == -1;

    bool IsForPlayer => !data.isLocked && data.canBeInteractedByUser;

    bool IsInOpenRoom => IsInLight && RoomUnlockManager.Instance?.IsRoomUnlocked(UnlockRoom.name) == true;

    bool IsInLight => HouseController.Instance?.activeAreaConfinerController.CheckPointWithinConfiner(Transform.Position.XY()) == true;

    public int GetSlotID() => slotID;

    public DrawingSlotData GetData() => data;

    /// <summary>Takes over what is saved. A drawing stays its own even while its room sleeps, unless it is gone.</summary>
    public void Init(int slotID, DrawingSlotData saved)
    {
        this.slotID = slotID;
        (data.isLocked, data.templateType, data.canBeInteractedByUser) = (saved.isLocked, saved.templateType, saved.canBeInteractedByUser);
        noTransparencyColor = spriteRend.Colour with { A = 1 };
        withTransparencyColor = spriteRend.Colour with { A = 0.5f };
        if (FindDrawing(saved.craftedItemID) is not { } drawing)
        {
            RemoveDrawing(clear: true);
            return;
        }

        drawing.houseSpot = slotID;
        data.craftedItemID = drawing.itemID;
    }

    /// <param name="isUserInteracting">The player hangs it, not a story.</param>
    /// <param name="cameraMove">Shows the player where.</param>
    /// <param name="OnAddDrawing">Hears whether it hangs.</param>
    public void AddDrawing(int craftedItemID, bool isUserInteracting, bool cameraMove, Action<bool>? OnAddDrawing)
    {
        bool isOpen = isUserInteracting ? IsForPlayer : !data.isLocked;
        if (!isOpen || !IsInOpenRoom || FindDrawing(craftedItemID) is not { } drawing || drawing.GetItemSprite() is null)
        {
            OnAddDrawing?.Invoke(false);
            return;
        }

        bool isFar = Camera.Main is { } camera && MathF.Abs(Transform.Position.X - camera.Transform.Position.X) >= FarFromCamera;
        if (cameraMove && isFar) CameraController.Instance?.ScrollTo(Transform, Hang, ScrollTime);
        else Hang();

        void Hang()
        {
            RemoveDrawing(clear: false);
            HouseDrawingsController.Instance?.TakeDown(drawing);
            drawing.houseSpot = slotID;
            data.craftedItemID = drawing.itemID;
            isShown = TryShow(drawing);
            if (isUserInteracting) HouseDrawingsController.Instance?.HangUpDrawingParticle?.Copy(Owner).Destroy(after: 1);
            this.SaveSlot();
            OnAddDrawing?.Invoke(true);
        }
    }

    /// <summary>Takes the drawing down: the player can hang it up elsewhere.</summary>
    /// <param name="clear">Also where none hangs.</param>
    public void RemoveDrawing(bool clear)
    {
        if (IsEmpty && !clear) return;
        if (CraftedItemsManager.Instance?.GetCraftedItemDrawing(data.craftedItemID) is { } drawing) drawing.houseSpot = -1;
        data.craftedItemID = -1;
        Fit(new Vector3(ScaleMax));
        Show(IsForPlayer ? defaultSprite : null, isDrawing: false);
    }

    /// <param name="ignoreDrawing">Only an empty frame changes.</param>
    public void ShowSlot(bool show, bool ignoreDrawing)
    {
        if (ignoreDrawing && !IsEmpty) return;
        drawingCollider?.Enabled = show;
        isShown = show;
        if (!show || data.isLocked || !IsInOpenRoom) Show(null, isDrawing: false);
        else if (FindDrawing(data.craftedItemID) is not { } drawing || !TryShow(drawing)) RemoveDrawing(clear: true);
    }

    public void OnClickStart(Vector3 touchPos)
    {
        if (!IsForPlayer) return;
        SoundManager.Play(clickSound);
        tap.Begin();
        activeTween.Cancel();
        Transform.LocalScale = currentMaxScale;
        GrowTo(currentMaxScale - new Vector3(ScaleDownValue));
    }

    public void OnClickContinue(Vector3 touchPos)
    {
        bool wasTap = tap.IsTap;
        tap.Continue(touchPos);
        if (wasTap && !tap.IsTap) GrowTo(currentMaxScale);
    }

    public void OnClickEnd(Vector3 touchPos)
    {
        if (!IsForPlayer) return;
        GrowTo(currentMaxScale);
        if (tap.IsTap) HouseDrawingsController.Instance?.OpenDrawingSelectionPopUp(slotID, Transform.Position.XY());
    }

    public void OnClickCanceled(Vector3 touchPos) => GrowTo(currentMaxScale);

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    protected override void Wake()
    {
        drawingCollider = Get<BoxCollider>();
        currentMaxScale = new Vector3(ScaleMax);
    }

    protected override void Update()
    {
        if (Camera.Main is not { } camera) return;
        float place = camera.ToViewport(Transform.Position).X;
        if (isLit != IsInLight)
        {
            // The light moves when something new stands in the house.
            isLit = !isLit;
            if (isShown) ShowSlot(true, false);
        }

        spriteFitsScreen = place >= spriteBounds && place <= 1 - spriteBounds;
        if (IsEmpty) Fade();
        drawingCollider?.Enabled = spriteFitsScreen && spriteRend.Sprite is not null;
    }

    /// <summary>An empty frame grows pale where it cannot be tapped.</summary>
    void Fade()
    {
        const float FadeTime = 0.25f;
        float alpha = spriteRend.Colour.A, goal = (spriteFitsScreen ? noTransparencyColor : withTransparencyColor).A, step = Time.Delta / FadeTime / 2;
        if (alpha != goal) spriteRend.Colour = noTransparencyColor with { A = alpha + Math.Clamp(goal - alpha, -step, step) };
    }

    /// <summary>The drawing of this number, if it is there and belongs into such a frame.</summary>
    CraftedDrawing? FindDrawing(int id) =>
        CraftedItemsManager.Instance?.GetCraftedItemDrawing(id) is { } drawing && (int)drawing.drawingTemplate == data.templateType
                ? drawing
                : null;

    /// <returns>False when its file is missing or damaged.</returns>
    bool TryShow(CraftedDrawing drawing)
    {
        if (drawing.GetItemSprite() is not { } sprite) return false;
        spriteRend.Colour = Colour.White;
        Show(sprite, isDrawing: true);
        float scale = CraftedItemBase.ScaleOf(sprite.Texture.Height);
        Fit(overrideScale ? overrideScaleVector : new Vector3(scale, scale, 1));
        return true;
    }

    void Show(Sprite? sprite, bool isDrawing)
    {
        spriteRend.Sprite = sprite;
        back.SetActive(sprite is not null && !isDrawing);
        hintObject?.SetActive(isDrawing);
    }

    void Fit(Vector3 scale)
    {
        activeTween.Cancel();
        Transform.LocalScale = currentMaxScale = scale;
        drawingCollider?.Size = colliderSize;
        hintObject?.Transform.LocalScale = new Vector3(1 / scale.X, 1 / scale.Y, 1);
    }

    void GrowTo(Vector3 scale)
    {
        activeTween.Cancel();
        activeTween = Tween.Scale(Transform, scale, PressTime).Ease(Ease.BackOut);
    }
}
