using Mollips.HatDecoration;

namespace Mollips.Showroom;

/// <summary>
/// Whatever a finger can drag, below the place that takes it: a star, of which there are more, a drawing and a hat, a heart that only
/// leaves its likeness, and a token that is gone when it has come home. The brush hides the places, or shows them again.
/// </summary>
static class SlotShowroom
{
    const float Step = 220;

    public static void Build()
    {
        Room.Build();
        Managers.Build();
        new SceneObject("purse").Add<FullPurse>();
        SceneObject screen = InterfaceTemplate.Build();
        SceneObject board = Controls.Element("board", screen, Vector2.Zero), shelf = Controls.Element("shelf", screen, Vector2.Zero);
        RectTransform hand = Controls.Element("in hand", screen, Vector2.Zero).RectTransform.Stretch();
        AddCurrency(Currencies.Star).duplicateDragging = true;
        Add(ItemType.Drawing, "1", Resources.Sprite("house/drawing/rainbow"), Resources.Sprite("ui/cells/price-drawing"));
        Add(ItemType.Hat, "2", HatBox.Hats[0].sprite, Resources.Sprite("ui/cells/price-hat"));
        AddCurrency(Currencies.Bolt).returnToOrigin = true;
        AddCurrency(Currencies.Token).DestroyAfterReturn();

        bool isHidden = false;
        Controls.RoundButton(screen, "ui/button-decorate", () =>
        {
            isHidden = !isHidden;
            foreach (MovingUIInventoryItemSlot slot in board.GetAllInChildren<MovingUIInventoryItemSlot>()) slot.HideSlotGraphics(isHidden);
        }).At(80, -78, corner: new Vector2(0, 1));

        MovingUIInventoryItem AddCurrency(string key)
        {
            CurrencyData look = Currencies.Data.GetValue(key);
            return Add(ItemType.Currency, key, look.sprite, look.spriteSlot);
        }

        MovingUIInventoryItem Add(ItemType kind, string key, Sprite? drawing, Sprite? wanted)
        {
            float x = (shelf.Transform.ChildCount - 2) * Step;
            SceneObject place = StoryPaymentTemplate.CurrencySlot.Copy(board).At(x, 120);
            MovingUIInventoryItemSlot slot = place.Get<MovingUIInventoryItemSlot>()!;
            slot.data = new InventoryItemData(kind == ItemType.Currency ? key : "", kind);
            slot.SetImage(wanted?.Centred);
            slot.SetSpecialImage(Resources.Sprite("ui/cells/select"));
            slot.ActivateSpecialImage(true);
            Image picture = Controls.Element(key, shelf, new Vector2(130)).At(x, -250).Add(new Image { Sprite = drawing?.Centred, KeepsAspect = true });
            return StoryPaymentTemplate.MakeMovable(picture, new InventoryItemData(key, kind), hand);
        }
    }
}
