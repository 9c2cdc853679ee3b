using static Mollips.GrownAnimal;

namespace Mollips;

/// <summary>
/// Creatures draw a picture on it, one part each visit. Kids also scribble on the other half; adults wipe off what is finished.
/// </summary>
public sealed class Whiteboard : MultiSlotItem, IClickable
{
    const string SAVEDATA_KEY_WHITEBOARD = "Whiteboard_Drawing_Data", SAVEDATA_KEY_DOODLES = "Whiteboard_Doodle_Data";

    /// <summary>Opacity that a second gives or takes.</summary>
    const float FADE_SPEED = 0.2f;

    static readonly AttachmentData
        attachDataBrush = new("object", "storytime objects", "marker"),
        attachDataCloth = new("object", "storytime objects", "cleaning cloth");

    public required List<WhiteboardSlot> drawingSlots;
    public required Transform partParentTransform, doodleParentTransform;
    public required Animator animator;

    /// <summary>Each drawing with its parts, each part with its looks.</summary>
    public required WhiteboardSpriteSO[][][] drawingSprites;

    public required WhiteboardSpriteSO[] doodleSprites;

    /// <summary>Where the first doodle goes, the second and so on. Later ones begin again, a little beside.</summary>
    public required Vector2[] doodlePlaces;

    public SoundItem? jumpSound, landingSound1, landingSound2, drawingSound, cleaningSound;

    readonly List<SpriteRenderer> partRenderers = [], doodleRenderers = [];

    protected override IEnumerable<Slot> AllSlots => drawingSlots;

    protected override bool AttractsDragged => HouseController.Instance is { isMollipBeingDragged: true };

    protected override bool IsAtWork => drawingSlots.Exists(static slot => slot.activeAnimal is not null);

    public void ActivateDrawing(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        WhiteboardSlot? slot = (WhiteboardSlot?)FindFree(animal, nameof(ActivateDrawing));
        Use(slot, animal, onComplete, stop => InteractDrawing(slot!, animal, stop));
    }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        // On the way to the other half.
        if (animal.bodyState == ANIMAL_BODY_STATE.Moving) drawingSlots.Find(slot => slot.activeAnimal == animal)?.leave?.Invoke(false);
        base.Interrupt(animal, instant, callback);
    }

    /// <summary>Whoever draws may finish.</summary>
    public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

    public void BounceLandingEvent()
    {
        SoundManager.Play(Transform, landingSound1);
        SoundManager.Play(Transform, landingSound2);
    }

    public override void Call(string method)
    {
        if (method == nameof(BounceLandingEvent)) BounceLandingEvent();
        else base.Call(method);
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => drawingSlots;

    protected override void MarkPlaces()
    {
        foreach (WhiteboardSlot slot in drawingSlots.Where(static slot => slot.activeAnimal is null)) Mark(slot);
    }

    protected override void Start()
    {
        WhiteboardSlot slot = drawingSlots[0];
        slot.currentDrawing.ParseData(SavedNumbers.Read(SAVEDATA_KEY_WHITEBOARD), drawingSprites);
        slot.doodles = [.. SavedNumbers.Read(SAVEDATA_KEY_DOODLES).Where(doodle => doodle >= 0 && doodle < doodleSprites.Length)];
        ShowAll(slot, seconds: 0);
    }

    protected override void OnTap()
    {
        animator.SetTrigger("Click");
        SoundManager.Play(Transform, jumpSound);
    }

    protected override void End(Slot slot, bool success)
    {
        WhiteboardSlot place = (WhiteboardSlot)slot;
        SavedNumbers.Write(SAVEDATA_KEY_WHITEBOARD, place.currentDrawing.drawingData);
        SavedNumbers.Write(SAVEDATA_KEY_DOODLES, place.doodles);
        slot.activeAnimal?.DeactivateAttachment(attachDataBrush);
        slot.activeAnimal?.DeactivateAttachment(attachDataCloth);

        // Somebody may have been taken away in the middle of a line.
        ShowAll(place, seconds: 0.3f);
        base.End(slot, success);
    }

    static SpriteRenderer Renderer(List<SpriteRenderer> renderers, int index, Transform parent)
    {
        while (renderers.Count <= index)
        {
            SpriteRenderer picture = new SceneObject("line " + renderers.Count, parent.Owner).Add<SpriteRenderer>();
            picture.Colour = Colour.White with { A = 0 };
            renderers.Add(picture);
        }

        return renderers[index];
    }

    static SpriteRenderer Show(SpriteRenderer picture, WhiteboardSpriteSO look, int index)
    {
        const float Step = 0.0001f;
        picture.Sprite = look.sprite;
        picture.Transform.LocalPosition = look.positionOffset - new Vector3(0, 0, index * Step);
        return picture;
    }

    SpriteRenderer ShowDoodle(WhiteboardSlot slot, int index)
    {
        const float Beside = 0.15f;
        SpriteRenderer picture = Show(Renderer(doodleRenderers, index, doodleParentTransform), doodleSprites[slot.doodles[index]], index);
        (int round, int place) = Math.DivRem(index, doodlePlaces.Length);
        picture.Transform.LocalPosition += (doodlePlaces[place] + new Vector2(round % 3 * Beside)).At(0);
        return picture;
    }

    void InteractDrawing(WhiteboardSlot slot, GrownAnimal animal, Action<bool> stop)
    {
        WhiteboardDrawing drawing = slot.currentDrawing;
        bool isAdult = animal is Adult;
        if (isAdult ? slot.doodles.Count > 0 : drawing.IsComplete || Chance.Range(0, 2) == 0)
        {
            animal.WalkTo(Transform.Position + slot.doodlingPositionOffset, isThere =>
            {
                if (!slot.Holds(animal)) return;
                if (!isThere) stop(false);
                else if (isAdult) Run(Clean(slot, animal, doodleRenderers, slot.doodles.Clear, stop));
                else Doodle(slot, animal, stop);
            });
        }
        else if (drawing.IsComplete)
        {
            Run(Clean(slot, animal, partRenderers, drawing.ResetData, stop));
        }
        else
        {
            DrawPart(slot, animal, stop);
        }
    }

    void DrawPart(WhiteboardSlot slot, GrownAnimal animal, Action<bool> stop)
    {
        WhiteboardDrawing drawing = slot.currentDrawing;
        if (drawing.Variant == -1)
        {
            int variant = Chance.Range(0, drawingSprites.Length);
            drawing.SetUpNewDrawing(variant, drawingSprites[variant].Length);
        }

        int part = drawing.GetRandomFreeStepIndex();
        WhiteboardSpriteSO[] looks = drawingSprites[drawing.Variant][part];
        int look = Chance.Range(0, looks.Length);
        drawing.SetDrawingVariantData(part, look);
        SpriteRenderer picture = Show(Renderer(partRenderers, part, partParentTransform), looks[look], part);
        Run(Draw(slot, animal, picture, "storytime/bodyLeftPaint01", stop));
    }

    void Doodle(WhiteboardSlot slot, GrownAnimal animal, Action<bool> stop)
    {
        slot.doodles.Add(Chance.Range(0, doodleSprites.Length));
        Run(Draw(slot, animal, ShowDoodle(slot, slot.doodles.Count - 1), "storytime/bodyLeftPaint02", stop));
    }

    IEnumerator<Wait> Draw(WhiteboardSlot slot, GrownAnimal animal, SpriteRenderer picture, string body, Action<bool> stop)
    {
        animal.ActivateAttachment(attachDataBrush);
        animal.PlayAnimation(body, loop: false, AnimationTrack.TrackBody);
        SoundObject? sound = SoundManager.Play(Transform, drawingSound, loop: true);
        for (float opacity = 0; opacity < 1 && slot.Holds(animal);)
        {
            opacity = MathF.Min(opacity + (FADE_SPEED * Time.Delta), 1);
            picture.Colour = Colour.White with { A = opacity };
            yield return Wait.NextFrame;
        }

        if (sound != null) sound.Stop();
        if (slot.Holds(animal)) stop(true);
    }

    IEnumerator<Wait> Clean(WhiteboardSlot slot, GrownAnimal animal, List<SpriteRenderer> pictures, Action forget, Action<bool> stop)
    {
        animal.ActivateAttachment(attachDataCloth);
        animal.PlayAnimation("storytime/bodyLeftPaint01", loop: true, AnimationTrack.TrackBody);
        SoundObject? sound = SoundManager.Play(Transform, cleaningSound, loop: true);
        for (float opacity = 1; opacity > 0 && slot.Holds(animal);)
        {
            opacity = MathF.Max(opacity - (FADE_SPEED * Time.Delta), 0);
            foreach (SpriteRenderer picture in pictures)
            {
                picture.Colour = picture.Colour with { A = MathF.Min(picture.Colour.A, opacity) };
            }

            yield return Wait.NextFrame;
        }

        if (sound != null) sound.Stop();
        if (!slot.Holds(animal)) yield break;
        forget();
        stop(true);
    }

    /// <summary>All that has been drawn is there whole, and nothing else.</summary>
    void ShowAll(WhiteboardSlot slot, float seconds)
    {
        WhiteboardDrawing drawing = slot.currentDrawing;
        for (int i = 0; i < drawing.PartCount; i++)
        {
            if (drawing.PartVariant(i) is >= 0 and int look)
            {
                Appear(Show(Renderer(partRenderers, i, partParentTransform), drawingSprites[drawing.Variant][i][look], i));
            }
        }

        for (int i = 0; i < slot.doodles.Count; i++) Appear(ShowDoodle(slot, i));

        void Appear(SpriteRenderer picture)
        {
            if (seconds == 0) picture.Colour = Colour.White;
            else if (picture.Colour.A < 1) Tween.Alpha(picture, 1, seconds);
        }
    }
}
