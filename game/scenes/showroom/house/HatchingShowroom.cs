namespace Mollips.Showroom;

/// <summary>Boxes of all kinds that open in the spotlight: choose one, then tap it.</summary>
static class HatchingShowroom
{
    public static void Build()
    {
        Room.Build();
        Managers.Build();
        new SceneObject("touches").Add<TouchControls>();
        new SceneObject("items").Add<ItemManager>();
        SceneObject screen = InterfaceTemplate.Build();
        foreach (BoxType type in Enum.GetValues<BoxType>())
        {
            Choice("box-" + BoxTemplates.NameOf(type), -600 + (290 * (int)type), () => OpenItem(type));
        }

        Choice("box-egg", 270, static () => HatchingUI.Instance!.Open(BoxTemplates.PlaceEgg("fox", 0, -3, null)));
        Choice("box-sticker", 560, OpenSticker);
        HouseUITemplate.Build(screen);

        void Choice(string picture, float x, Action open)
        {
            Image box = Image.Draw(screen, Resources.Sprite("house/furniture/boxes/" + picture));
            box.RectTransform.AnchoredPosition = new Vector2(x, -180);
            box.Owner.Add(new Button { Face = box.RectTransform, Clicked = open });
        }
    }

    static void OpenItem(BoxType type)
    {
        ItemBox box = BoxTemplates.Item.Copy().Get<ItemBox>()!;
        ItemBase lamp = LampTemplate.Build("lamp-nursery", -5, 2, "Showroom");
        box.SetUpBox(lamp, BoxTemplates.Over(type, 1));
        HatchingUI.Instance!.Open(box);
    }

    static void OpenSticker()
    {
        StickerBox box = BoxTemplates.Sticker.Copy().Get<StickerBox>()!;
        box.Init(new StickerParameterSO { sprite = AnimalManager.Instance!.Data.GetValue("cat").animalSprite }, new Vector3(4, 0, -3));
        HatchingUI.Instance!.Open(box);
    }
}
