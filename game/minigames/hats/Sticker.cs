namespace Mollips.HatDecoration;

/// <summary>A sticker in the room, in the hand before the tray. It stays where it is let go on the hat, and is gone beside it.</summary>
public sealed class Sticker : Component, IDraggable
{
    public required SpriteRenderer picture;
    public SoundItem? DecorateRemoveItem, placeSound;

    Vector2 touchOffset;

    public bool isDragging { get; private set; }

    static GameController Controller => GameController.Instance!;

    public void Show(Sprite sprite, int order, Vector2[] outline)
    {
        Owner.Name = sprite.Name;
        picture.Sprite = sprite;
        picture.SortingOrder = order;
        Owner.Add(new PolygonCollider2D { Points = outline });
    }

    /// <summary>Nearer to the camera or farther away.</summary>
    public void MoveTo(float depth) => Transform.Position = Transform.Position with { Z = depth };

    public bool IsInterruptible(bool isDrag) => !isDragging;

    public void OnDragStart(Vector3 touchPos)
    {
        if (isDragging) return;
        isDragging = true;
        picture.SortingLayer = SortingLayers.ForeGround;
        touchOffset = Transform.Position.XY() - Place(touchPos);
        Controller.SortStamps(this);
    }

    public void OnDragContinue(Vector3 touchPos, TouchPhase phase) =>
        Transform.Position = (Place(touchPos) + touchOffset).At(Transform.Position.Z);

    public void OnDragEnd(Vector3 touchPos)
    {
        const float PopTime = 0.1f, GoneTime = 0.15f;
        isDragging = false;
        if (IsOnHat())
        {
            SoundManager.Play(placeSound);
            picture.SortingLayer = SortingLayers.Default;
            Transform.LocalScale = new Vector3(0.8f);
            Tween.Scale(Transform, 1.1f, PopTime).Then(() => Tween.Scale(Transform, 1, PopTime));
            return;
        }

        Controller.activeStickers.Remove(this);
        SoundManager.Play(DecorateRemoveItem);
        Get<PolygonCollider2D>()!.Enabled = false;
        Tween.Scale(Transform, 0, GoneTime).Then(() => Owner.Destroy());
    }

    /// <summary>Whatever took the finger away, the sticker has been let go.</summary>
    public void OnDragCanceled(Vector3 touchPos) => OnDragEnd(touchPos);

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    static Vector2 Place(Vector3 touchPos) => Controller.gameCam.FromScreen(touchPos).XY();

    bool IsOnHat() => Query2D.Point(Transform.Position.XY(), 1 << GameLayers.Hat) is not null;
}
