namespace Mollips;

/// <summary>Shows a drawing of the whiteboard as its data say.</summary>
public sealed class WhiteboardSerializedObjectEditModeDisplayer : Component
{
    public required WhiteboardSpriteSO serializedObject;

    SpriteRenderer? sr;

    protected override void Start() => sr = Get<SpriteRenderer>();

    protected override void Update()
    {
        if (sr is null || ReferenceEquals(sr.Sprite, serializedObject.sprite)) return;
        sr.Sprite = serializedObject.sprite;
        sr.Transform.LocalPosition = serializedObject.positionOffset;
    }
}
