using System.Globalization;
using Mollips.StickerBook;
using Quillotar;

namespace Mollips;

/// <content>Boxes: they fly into the light, open a little more with each tap, and let out what is in them.</content>
public sealed partial class HatchingUI
{
    const int BOX_CRACK_COUNT = 5, EGGBOX_CRACK_COUNT = 4, STICKERBOX_CRACK_COUNT = 4;
    const float BOX_FLY_TIME = 0.9f, BOX_SCALE_TIME = 0.5f, BoxFadeTime = 1.5f, WAIT_FOR_AUTO_END_CLICK_TIME = 1;
    const float STICKER_WAIT_TIME = 2, STICKER_FADE_OUT_TIME = 0.7f, ShootUpTime = 0.45f;
    const float MinimumBoxScale = 1.1f, BoxGrowth = 0.414f, FallHeight = 1.5f;

    /// <summary>Width or height of a sticker as it lies in its letter.</summary>
    const float StickerSize = 92;

    /// <summary>An item that is less wide and less high than the first grows so many times, but not out of the light.</summary>
    const float SmallItem = 3, SmallItemGrowth = 2.5f, LightHeight = 4.4f;

    /// <summary>Wears the skin of each kind of box: "square", "tall", "wide", "egg", or "letter" with a sticker in it.</summary>
    public required SkeletonGraphic boxSkeleton;

    /// <summary>The egg that comes out of a box.</summary>
    public required Image hatchedItemImage;

    /// <summary>Shines behind it when the box bursts.</summary>
    public required Image eggLight;

    /// <summary>Of creatures that come in twos.</summary>
    public Sprite? rabbitEggsSprite;

    /// <summary>Where stickers fly to.</summary>
    public required RectTransform stickerBookButton;

    /// <summary>By the number of the tap; the second list is for boxes with eggs and stickers.</summary>
    public SoundItem[] boxClickSounds = [], eggBoxClickSounds = [];

    /// <summary>The lid flies off.</summary>
    public SoundItem? boxOpenSound;

    /// <summary>A tap while the box still shakes from the last one.</summary>
    public SoundItem? hastyTapSound;

    HatchableBox? box;

    int CrackCount => box switch { ItemBox => BOX_CRACK_COUNT, EggBox => EGGBOX_CRACK_COUNT, _ => STICKERBOX_CRACK_COUNT };

    public void Open(ItemBox itemBox)
    {
        if (!Begin()) return;
        Report("Item", "Item Purchased", itemBox.item.itemTag);
        AnalyticsWrapper.TrackEventOnce("Started Hatching", "Started Hatching");
        Vector3 size = itemBox.boxData.scaleOverride;
        Wrap(BoxTemplates.NameOf(itemBox.GetBoxType()), itemBox.boxData.Paper);
        Run(OpenBox(itemBox, new Vector3(Grown(size.X), Grown(size.Y), 1)));

        static float Grown(float size) => MathF.Max(MinimumBoxScale, (size == 0 ? 1 : size) + BoxGrowth);
    }

    public void Open(EggBox eggBox)
    {
        if (!Begin()) return;
        animalKey = eggBox.GetAnimalKey();
        Wrap("egg", eggBox.Paper);
        Run(OpenBox(eggBox, new Vector3(1 + BoxGrowth)));
    }

    public void Open(StickerBox stickerBox)
    {
        if (!Begin()) return;
        boxSkeleton.Restart("letter");
        PutIn(stickerBox.GetStickerSprite());
        Run(OpenBox(stickerBox, new Vector3(2)));
    }

    /// <param name="state">"idle" or "click".</param>
    string AnimationOf(string state)
    {
        string name = string.Create(CultureInfo.InvariantCulture, $"{state} 0{unboxLevel}");
        if (box is not ItemBox itemBox) return "box " + name;
        string type = BoxTemplates.NameOf(itemBox.GetBoxType());
        return $"{type}/box {type} {name}";
    }

    static void Report(string name, string category, string action)
    {
        int minutes = (int)(SavedData.total_play_time / 60);
        VexaPulse.TrackEvent(name, category, action, minutes.ToString(CultureInfo.InvariantCulture), minutes);
    }

    /// <summary>Shows a kind of box in the paper in which it stands in the house.</summary>
    void Wrap(string kind, string? paper)
    {
        boxSkeleton.Restart(kind);
        if (paper is null) return;
        Artwork? drawn = Resources.Drawing("ui/boxes");
        foreach (string part in (string[])["back", "body"]) Exchange(part, drawn?.Sprite($"{kind}-{part}.{paper}"));
    }

    /// <summary>Puts a sticker into the skeleton, in the place of the drawn one.</summary>
    void PutIn(Sprite? sticker)
    {
        if (sticker is not null) Exchange("sticker", sticker, StickerSize / (100 * MathF.Max(sticker.Size.X, sticker.Size.Y)));
    }

    /// <summary>Only what the skeleton wears now gets the other picture.</summary>
    void Exchange(string part, Sprite? picture, float scale = 1)
    {
        if (picture is null) return;
        Skin drawn = boxSkeleton.Skeleton.Skin!, worn = new(drawn.Name);
        worn.Add(drawn);
        int slot = boxSkeleton.Skeleton.Data.FindSlot(part);
        if (worn.Find(slot, part) is { } usual) worn.Set(slot, part, usual.With(picture, scale));
        boxSkeleton.Skeleton.Skin = worn;
    }

    /// <param name="size">In the light; it begins as large as it stands in the house.</param>
    IEnumerator<Wait> OpenBox(HatchableBox opened, Vector3 size)
    {
        box = opened;
        unboxLevel = 1;
        RectTransform skeleton = boxSkeleton.RectTransform;
        boxSkeleton.Owner.SetActive(true);
        boxSkeleton.Skeleton.State.Set(0, AnimationOf("idle"), loop: true);
        boxSkeleton.Skeleton.Advance(0);
        if (opened.spriteRenderer is { } picture)
        {
            Bounds place = picture.WorldBounds;
            skeleton.Position = new Vector3(place.Centre.X, place.Min.Y, skeleton.Position.Z);
            skeleton.LocalScale = picture.Transform.WorldScale / inLightSize;
            picture.Owner.SetActive(false);
        }

        UIManager.Instance?.SetActiveWindow(this, true);
        SoundManager.Play(boxSlidesToCenterSound);
        FadeVeil(1, BoxFadeTime).Then(() => onFinishOpening?.Invoke());
        Tween.Scale(skeleton, size, BOX_SCALE_TIME).Ease(Ease.BackOut);
        Tween.MoveAnchored(skeleton, spotlightRect.AnchoredPosition, BOX_FLY_TIME).Ease(Ease.CubicOut);
        yield return Wait.Seconds(BOX_FLY_TIME);
        EndOpening();
    }

    /// <returns>False for a tap that comes too early.</returns>
    bool TapBox()
    {
        if (unboxLevel > CrackCount) return true;
        Burst(clickParticleTemplate, boxSkeleton.Transform.Position + new Vector3(0, 1, 0), 1);
        box!.itemHint?.DestroyHint();
        if (!canClick)
        {
            SoundManager.Play(hastyTapSound);
            return false;
        }

        canClick = false;
        SoundItem[] sounds = box is ItemBox ? boxClickSounds : eggBoxClickSounds;
        if (unboxLevel <= sounds.Length) SoundManager.Play(sounds[unboxLevel - 1]);
        float time = boxSkeleton.Skeleton.State.Set(0, AnimationOf("click"), loop: false).Duration;
        if (unboxLevel++ < CrackCount) Run(WaitForNextTap(box is ItemBox ? MathF.Max(time, WAIT_FOR_AUTO_END_CLICK_TIME) : time));
        else Run(LetOut());
        return true;
    }

    IEnumerator<Wait> WaitForNextTap(float seconds)
    {
        yield return Wait.Seconds(seconds);
        boxSkeleton.Skeleton.State.Set(0, AnimationOf("idle"), loop: true);
        SetCanClick();
    }

    IEnumerator<Wait> LetOut()
    {
        ActionHintManager.Instance?.HideHint(invitation);
        SoundManager.Play(boxOpenSound);
        if (box is not StickerBox) BurstOpen(Middle + new Vector3(0, 1.4f, 0));
        return box switch
        {
            ItemBox itemBox => LetOut(itemBox),
            EggBox eggBox => LetOut(eggBox),
            _ => LetOut((StickerBox)box!),
        };
    }

    IEnumerator<Wait> LetOut(ItemBox itemBox)
    {
        yield return Wait.Seconds(0.2f);
        ItemBase item = itemBox.item;
        Transform place = item.Transform;
        (Vector3 home, Vector3 size) = (place.Position, place.LocalScale);
        item.Owner.SetActive(true);
        Lift(item.Owner, ITEM_SORTING_ORDER);
        Bounds drawn = OutlineOf(item.Owner);
        float growth = drawn.Size is { X: < SmallItem, Y: < SmallItem } ? MathF.Min(SmallItemGrowth, LightHeight / drawn.Size.Y) : 1;
        growth *= inLightSize;
        place.LocalScale = new Vector3(size.X * growth, size.Y * growth, size.Z);
        PutIntoLight(place, new Vector3((drawn.Centre.X - home.X) * growth, (drawn.Min.Y - home.Y) * growth, 0));
        ShootUp(place);

        yield return Wait.Seconds(1);
        Report("Item", "Item Hatched", item.itemTag);
        HouseController.Instance?.CheckForCompletedGame();
        ShowEndingLight();
        yield return Wait.Seconds(WAIT_FOR_ENDING_ANIM_TIME);
        TakeOutOfLight(home);
        place.LocalScale = size;
        posForPlaceParticle = home;
        eventKey = item.itemTag;
        itemBox.SetUnlocked();
        EndBox();

        // It comes down out of the fading light and meets the smoke on the floor.
        place.Position = home + new Vector3(0, FallHeight, 0);
        Tween.Move(place, home, FADE_OUT_TIME).Ease(Ease.CubicIn);
    }

    IEnumerator<Wait> LetOut(EggBox eggBox)
    {
        yield return Wait.Seconds(0.15f);
        AnimalManagerData creatures = AnimalManager.Instance!.Data;
        bool isPair = animalKey.Contains("rabbit", StringComparison.Ordinal) && creatures.ValueExists("rabbit 2");
        hatchedItemImage.Sprite = (isPair ? rabbitEggsSprite : null) ?? creatures.GetValue(animalKey).eggSprite;
        hatchedItemImage.SetNativeSize();
        hatchedItemImage.Transform.LocalScale = new Vector3(1.2f, 1.2f, 1);
        hatchedItemImage.Owner.SetActive(true);
        shadowImage.Owner.SetActive(true);
        ShootUp(hatchedItemImage.Transform);
        yield return Wait.Seconds(1);
        eggBox.SetUnlocked();
        Report("Pets", "Pet Boxes Hatched", AnimalManager.Instance!.GetUnlockedAnimalCount().ToString(CultureInfo.InvariantCulture));
        ShowEndingLight();
        yield return Wait.Seconds(WAIT_FOR_ENDING_ANIM_TIME);
        AnimalManager.Instance!.UnlockAnimal(animalKey, AnimalManager.AnimalStage.Egg);
        if (isPair) AnimalManager.Instance.UnlockAnimal("rabbit 2", AnimalManager.AnimalStage.Egg);
        posForPlaceParticle = HouseController.Instance?.GetAnimalObject(animalKey)?.Transform.Position;
        if (posForPlaceParticle is { } home) CameraController.Instance?.InstantMoveCamera(home);
        eventKey = animalKey;
        hatchedItemImage.Owner.SetActive(false);
        EndBox();
    }

    IEnumerator<Wait> LetOut(StickerBox stickerBox)
    {
        yield return Wait.Seconds(STICKER_WAIT_TIME);
        SceneObject flying = Controls.Element("sticker", Owner.Transform.Parent!.Owner, new Vector2(StickerSize));
        flying.Add(new Image { Sprite = stickerBox.GetStickerSprite(), KeepsAspect = true, TakesPointer = false });
        flying.Transform.Position = boxSkeleton.Transform.ToWorld(
            boxSkeleton.Skeleton.Place(boxSkeleton.Skeleton.Data.FindBone("box center")).Translation.At(0));
        flying.Transform.LocalScale = new Vector3(3 * inLightSize);
        StickerParameterSO sticker = stickerBox.GetSticker();
        boxSkeleton.Owner.SetActive(false);
        TweenClose();
        yield return Wait.Seconds(STICKER_FADE_OUT_TIME);
        StickerBookPopUp.Instance?.ChangeStickerState(sticker, StickerState.Collected);
        stickerBox.SetUnlocked();
        StickerBookPopUp.Instance?.SetStickerButtonFlag(1);
        bool isFirst = !stickerBookButton.Owner.IsActive;
        RectTransform? starBar = CurrencySlider.Instance?.Owner.RectTransform;
        Vector2 place = starBar?.AnchoredPosition ?? default;
        StickerBookPopUp.Instance?.TrySetActiveStickerBookButton(true);
        if (isFirst)
        {
            ShootUp(stickerBookButton);
            PushAside(starBar, place);
        }

        Tween.Scale(flying.Transform, 0.6f, 0.9f).Ease(Ease.CubicOut);
        Tween.Move(flying.Transform, stickerBookButton, 0.9f).Ease(Ease.CubicOut).Then(() =>
        {
            SoundManager.Play(itemAppearSound);
            Tween.Scale(flying.Transform, 0, 0.15f).Then(() => flying.Destroy());
            stickerBookButton.LocalScale = new Vector3(1.25f);
            Tween.Scale(stickerBookButton, 1, 0.3f).Ease(Ease.BackOut);
        });
    }

    /// <summary>It was squeezed into its box, and gets a little too tall at first.</summary>
    static void ShootUp(Transform thing)
    {
        Vector3 size = thing.LocalScale;
        thing.LocalScale = size * new Vector3(1.25f, 0.1f, 1);
        Tween.Scale(thing, size, ShootUpTime).Ease(Ease.BackOut);
    }

    /// <summary>It is in its new place already, and goes there from the old one while the button shoots up.</summary>
    static void PushAside(RectTransform? thing, Vector2 from)
    {
        if (thing is null) return;
        Vector2 aside = thing.AnchoredPosition;
        thing.AnchoredPosition = from;
        Tween.MoveAnchored(thing, aside, ShootUpTime).Ease(Ease.BackOut);
    }

    static Bounds OutlineOf(SceneObject thing)
    {
        (Vector3 min, Vector3 max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (Renderer part in thing.GetAllInChildren<Renderer>())
        {
            // The glow round a lamp does not count.
            if (part is Effect or SpriteRenderer { Colour.A: < 1 }) continue;
            min = Vector3.Min(min, part.WorldBounds.Min);
            max = Vector3.Max(max, part.WorldBounds.Max);
        }

        return min.X > max.X ? default : new Bounds(min, max);
    }

    void EndBox()
    {
        box!.Owner.Destroy();
        boxSkeleton.Owner.SetActive(false);
        TweenClose();
    }
}
