using System.Globalization;

namespace Mollips;

/// <summary>
/// All hats that nobody wears, on a shelf that comes down over the house. A finger takes one from there or from a head, and lets it go over
/// a head; anywhere else it flies back onto the shelf.
/// </summary>
public sealed class HatShelfUI : UserInterfaceBase
{
    static readonly InventoryItemData anyHat = new("", ItemType.Hat);

    /// <summary>A hat in its place, with a picture of the name "picture".</summary>
    public required Template cellTemplate;

    /// <summary>Lies over a hat that somebody wears.</summary>
    public required Template gripTemplate;

    /// <summary>What comes down.</summary>
    public required RectTransform shelf;

    /// <summary>The row of cells, which begins with the way to a new hat.</summary>
    public required RectTransform itemsHolder;
    public required ScrollView scrollRect;

    /// <summary>Holds what fingers carry, and what lies over heads.</summary>
    public required RectTransform hand, grips;

    public SoundItem? openCloseSound, newHatClickSound;

    readonly List<MovingUIInventoryItem> hats = [];
    readonly List<Vector3> held = [];
    Routine? filling;

    Vector2 Away => new(0, shelf.Size.Y * shelf.LocalScale.Y);

    /// <summary>Takes the player to the hat maker's room.</summary>
    public void OnPressNewHatButton()
    {
        SoundManager.Play(newHatClickSound);
        MinigameManager.Instance?.LoadMinigame(Minigame.HatDecoration, "", didMinigameRestart: false);
    }

    public override void TweenOpen()
    {
        BeginOpening();
        FitShelf();
        shelf.AnchoredPosition = Away;
        Fill();
        SoundManager.Play(openCloseSound);
        scaleTween = Tween.MoveAnchored(shelf, Vector2.Zero, tweenSpeed).Ease(Ease.BackOut).Then(FinishOpening);

        // The player looks for somebody who is to have a hat, and nothing else calls.
        TouchControls.Instance?.EnableTouches(true);
        HintManager.Instance?.HideAllHints();
    }

    public override void TweenClose()
    {
        scaleTween.Cancel();
        BeginClosing();
        if (!StoryTimeManager.IsPlaying) HintManager.Instance?.ShowAllHints();
        SoundManager.Play(openCloseSound);
        scaleTween = Tween.MoveAnchored(shelf, Away, tweenSpeed / 1.5f).Ease(Ease.ExponentialIn).Then(FinishClosing);
    }

    public override void TweenCloseInMotion() => TweenClose();

    protected override void Start() => Owner.SetActive(false);

    protected override void Update()
    {
        FitShelf();
        if (HouseHatsController.Instance is not { } heads) return;
        held.Clear();
        foreach (MovingUIInventoryItem hat in hats)
        {
            hat.itemImage.Enabled = hat.away == 0;

            // A row that need not scroll gives its hats to every touch.
            hat.highlighted = itemsHolder.Size.X <= scrollRect.Owner.RectTransform.Size.X;
            if (hat.dragRectTransform is { } item) held.Add(item.Position);
        }

        if (held.Count > 0 && !heads.isDragged) heads.OnItemDragStart(anyHat);
        else if (held.Count == 0 && heads.isDragged) heads.OnItemDragEnd(anyHat);
        if (held.Count > 0) heads.Await(held);
        foreach (Vector3 hat in held) PushHouse(hat);
        while (grips.ChildCount < heads.hatControllers.Count)
        {
            HatGrip grip = gripTemplate.Copy(grips.Owner).Get<HatGrip>()!;
            (grip.head, grip.takeOff) = (heads.hatControllers[grips.ChildCount - 1], TakeOff);
        }
    }

    protected override void OnDisabled() => HouseHatsController.Instance?.OnItemDragEnd(anyHat);

    /// <summary>Near an edge of the screen the house moves on, to those who are out of view.</summary>
    static void PushHouse(Vector3 hat)
    {
        const float Edge = 0.09f, Speed = 0.6f;
        if (Camera.Main is not { } camera || CameraController.Instance is not { } rig) return;
        float place = camera.ToViewport(hat).X, way = place < Edge ? 1 : place > 1 - Edge ? -1 : 0;
        if (way == 0) return;
        rig.SwapToStandardCam(true);
        rig.Push(default, new Vector2(way * Speed * Screen.Width * Time.Delta, 0));
    }

    /// <summary>It reaches from one side of the screen to the other; a high window has room for larger hats.</summary>
    void FitShelf()
    {
        Vector2 screen = rectTransform.Size;
        float size = ViewShape.IsHigh(screen) ? 1.8f : 1;
        shelf.LocalScale = new Vector3(size, size, 1);
        shelf.OwnSize = shelf.OwnSize with { X = (screen.X / size) - screen.X };
    }

    void Fill()
    {
        filling?.Stop();
        foreach (MovingUIInventoryItem hat in hats) hat.Owner.Destroy();
        hats.Clear();
        itemsHolder.AnchoredPosition = Vector2.Zero;
        filling = Run(AddAll(CraftedHat.FindFree()));
    }

    /// <summary>One by one, as they may have to be read from the disk.</summary>
    IEnumerator<Wait> AddAll(List<CraftedHat> free)
    {
        foreach (CraftedHat hat in free)
        {
            AddItem(hat);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>One whose file is damaged is left out.</summary>
    MovingUIInventoryItem? AddItem(CraftedHat hat)
    {
        if (hat.GetItemSprite() is not { } sprite) return null;
        SceneObject cell = cellTemplate.Copy(itemsHolder.Owner);
        Image picture = cell.Child("picture")!.Get<Image>()!;
        picture.Sprite = sprite;
        MovingUIInventoryItem item = StoryPaymentTemplate.MakeMovable(
            picture, new InventoryItemData(hat.itemID.ToString(CultureInfo.InvariantCulture), ItemType.Hat), hand, cell);
        item.duplicateDragging = true;
        item.scrollRect = scrollRect;
        item.OnDropped = at => TryPutOn(item, hat, at.Position);
        hats.Add(item);
        return item;
    }

    bool TryPutOn(MovingUIInventoryItem item, CraftedHat hat, Vector3 place)
    {
        if (HouseHatsController.Instance is not { } heads || heads.FindHead(place) is not { } head) return false;
        if (head.hatItem is { } before) AddItem(before)?.Transform.SiblingIndex = item.Transform.SiblingIndex;
        heads.SetHat(head, hat);
        hats.Remove(item);
        item.Owner.Destroy();
        return true;
    }

    /// <summary>It gets a place at the beginning of the shelf, where it flies unless it is for somebody else.</summary>
    MovingUIInventoryItem? TakeOff(CraftedHat hat)
    {
        HatController.TakeOff(hat);
        if (AddItem(hat) is not { } item) return null;
        item.Transform.SiblingIndex = 1;
        itemsHolder.AnchoredPosition = Vector2.Zero;
        item.highlighted = true;
        return item;
    }
}
