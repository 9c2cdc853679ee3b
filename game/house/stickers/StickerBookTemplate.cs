namespace Mollips.StickerBook;

/// <summary>Builds the sticker book: a landscape over two pages, with tabs at its side.</summary>
public static class StickerBookTemplate
{
    const int Holders = 12;
    const float StickerSize = 0.41f;

    static readonly string[] contents = ["friends", "stories", "gifts"];

    public static StickerBookPopUp Build(SceneObject parent, SceneObject button)
    {
        SceneObject book = Controls.Element("sticker book", parent, Vector2.Zero).At(0, -50);
        SceneObject tabs = Controls.Element("tabs", book, Vector2.Zero).At(676, 0);
        Artwork? parts = Resources.Drawing("ui/sticker-book");
        Image.Draw(book, parts?.Sprite("cover"));
        Image pages = Image.Draw(book, parts?.Sprite("pages"));
        List<StickerUI> holders = [.. Enumerable.Range(1, Holders).Select(number => BuildHolder(book, parts, $"sticker-{number}"))];
        (RectTransform left, RectTransform right) = (BuildHalf(pages, isLeft: true), BuildHalf(pages, isLeft: false));
        PageLeaf leaf = book.Add(new PageLeaf
        {
            left = left,
            right = right,
            holders = [.. holders.Select(holder => BuildHolder((holder.IsOnLeftPage ? left : right).Owner, parts, holder.Owner.Name))],
            turnSound = Sounds.Effect("ui_page"),
        });
        Image ribbon = Image.Draw(book, parts?.Sprite("ribbon"));
        ribbon.Transform.LocalPosition += ((parts?.Mark("ribbon") ?? default) * 100).At(0);

        SceneObject open = Controls.Element("open page", tabs, Vector2.Zero);
        Image.Draw(open, Resources.Sprite("ui/tabs/tab.now")).TakesPointer = false;
        Button previous = Controls.RoundButton(book, "ui/button-previous").At(-662, -250);
        Button next = Controls.RoundButton(book, "ui/button-next").At(662, -250);
        Button close = Controls.RoundButton(book, "ui/button-close").At(656, 330);
        (StickerPreview preview, Image sticker, Text name) = BuildPreview(book);
        StickerBookPopUp window = book.Add(new StickerBookPopUp
        {
            stickerButton = button,
            pageTab = new Template("page tab", BuildTab),
            pageTabLayoutRectTransform = tabs.RectTransform,
            activePageTab = open.RectTransform,
            stickerHolderList = holders,
            leaf = leaf,
            stickerPreview = preview,
            previewSticker = sticker,
            previewDescription = name,
            uiClickSound = Sounds.Effect("ui_button"),
        });
        (next.Clicked, previous.Clicked, close.Clicked) = (window.ClickArrowNext, window.ClickArrowPrev, window.Close);
        foreach (StickerUI holder in holders.Concat(leaf.holders)) holder.stickerBookPopUp = window;
        return window;
    }

    static StickerUI BuildHolder(SceneObject page, Artwork? parts, string mark)
    {
        SceneObject holder = Controls.Element(mark, page, new Vector2(200));
        holder.Transform.LocalPosition = ((parts?.Mark(mark) ?? default) * 100).At(0);
        SceneObject face = Controls.Element("face", holder, new Vector2(200));
        Image frame = Image.Draw(face, parts?.Sprite("holder")).At(0, 0);
        Image sticker = Controls.Element("sticker", face, new Vector2(512 * StickerSize)).Add(new Image { KeepsAspect = true, TakesPointer = false });
        SceneObject advert = Controls.Element("advert", face, Vector2.Zero).At(52, -50, scale: 0.56f);
        foreach (string part in (string[])["base", "face", "icon"])
        {
            Image.Draw(advert, Resources.Sprite("ui/button-advert/" + part)).TakesPointer = false;
        }

        StickerUI slot = holder.Add(new StickerUI
        {
            stickerSlot = sticker,
            stickerHolder = frame,
            adLockImage = advert,
            emptyStickerHolderSprite = parts?.Sprite("holder.empty"),
            activeStickerHolderSprite = parts?.Sprite("holder"),
            clickSound = Sounds.Effect("ui_button"),
            newStickerSound = Sounds.Effect("item_appear"),
        });
        holder.Add(new Button { Face = face.RectTransform, Clicked = slot.OnClick });
        holder.Add(new Rattle
        {
            IsClosed = () => slot.IsClosed,
            Lock = face.Transform,
            Sound = Sounds.Effect("ui_refuse"),
            Lead = slot.ShowSource,
        });
        return slot;
    }

    /// <summary>Half of the pages, which swings about the middle of the book.</summary>
    static RectTransform BuildHalf(Image pages, bool isLeft)
    {
        Vector2 size = pages.RectTransform.Size;
        SceneObject half = Controls.Element(isLeft ? "left leaf" : "right leaf", pages.Owner.Transform.Parent!.Owner, size with { X = size.X / 2 });
        half.RectTransform.Pivot = new Vector2(isLeft ? 1 : 0, 0.5f);
        half.RectTransform.ClipsContent = true;
        half.Transform.LocalPosition = pages.Transform.LocalPosition;
        Image whole = Image.Draw(half, pages.Sprite);
        whole.TakesPointer = false;
        whole.Transform.LocalPosition = Vector3.Zero;
        half.SetActive(false);
        return half.RectTransform;
    }

    static SceneObject BuildTab()
    {
        SceneObject tab = new("page", rect: true);
        tab.RectTransform.Size = new Vector2(108, 92);
        Image.Draw(tab, Resources.Sprite("ui/tabs/tab"));
        SceneObject[] pictures = [.. contents.Select(content =>
        {
            Image picture = Image.Draw(tab, Resources.Sprite("ui/tabs/" + content));
            picture.TakesPointer = false;
            return picture.At(30, 0).Owner;
        })];
        tab.Add(new PageTab { pictures = pictures });
        tab.Add<Button>();
        return tab;
    }

    static (StickerPreview Preview, Image Sticker, Text Name) BuildPreview(SceneObject book)
    {
        const float FarBeyondScreen = 6000;
        SceneObject preview = Controls.Element("preview", book, Vector2.Zero).At(0, 50);
        Image veil = Controls.Element("veil", preview, new Vector2(FarBeyondScreen)).Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse("#3A2148") });
        SceneObject panel = Controls.Element("sticker", preview, Vector2.Zero);
        Artwork? light = Resources.Drawing("ui/sticker-preview");
        Image.Draw(panel, light?.Sprite("shine")).At(0, 30).TakesPointer = false;
        Image rays = Image.Draw(panel, light?.Sprite("rays")).At(0, 30);
        rays.TakesPointer = false;
        Image sticker = Controls.Element("picture", panel, new Vector2(512)).At(0, 30).Add(new Image { KeepsAspect = true, TakesPointer = false });
        Image ribbon = Image.Draw(panel, Resources.Sprite("ui/panel/title"));
        ribbon.Edge = 76;
        ribbon.TakesPointer = false;
        ribbon.RectTransform.Size = ribbon.RectTransform.Size with { X = 300 };
        ribbon.At(0, -240);
        Text name = Controls.Write(ribbon.Owner, new Vector2(0, -0.08f), "Sticker", 42, Controls.Milk, Controls.HoneyDeep);
        StickerPreview window = preview.Add(new StickerPreview { rectTransform = panel.RectTransform, rays = rays.Transform, previewWindowBackground = veil });
        veil.Owner.Add(new Button
        {
            Clicked = () =>
            {
                SoundManager.Play(Controls.Click);
                window.Hide();
            },
        });
        return (window, sticker, name);
    }
}
