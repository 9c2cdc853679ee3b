using Engine;

namespace Mollips;

/// <summary>The buttons along the edges of the house, and what flies from them into it.</summary>
public sealed class HouseUI : Component
{
    public static HouseUI? Instance { get => field == null ? null : field; private set; }

    /// <summary>Shows or hides the buttons; either way an open window closes.</summary>
    public void EnableUI(bool enable)
    {
        for (int i = 0; i < Transform.ChildCount; i++) Transform[i].Owner.SetActive(enable);
        UIManager.Instance?.GetActiveWindow()?.Close();
    }

    /// <summary>Where tokens fly from, in the scene.</summary>
    public Vector2 GetCurrencyPos() => Camera.Main?.FromViewport(new Vector3(0.9f, 0.93f, 0)).XY() ?? default;

    /// <summary>Flies a picture into the house: it grows, turns once on its way, and opens up where it lands.</summary>
    /// <param name="OnComplete">It has opened up.</param>
    /// <param name="OnCompleteBeforeSpin">It has landed.</param>
    public void VisualItemMove(
        Sprite? sprite, Vector2 fromPos, Vector3 toPos, Vector3 starScale, Action? OnComplete, Action? OnCompleteBeforeSpin, bool spin)
    {
        SceneObject icon = new("flying icon");
        icon.Transform.Position = fromPos.At(toPos.Z - 0.1f);
        icon.Transform.LocalScale = Vector3.Zero;
        icon.Add(new SpriteRenderer { Sprite = sprite, SortingLayer = SortingLayers.ForeGround, SortingOrder = 30 });
        Tween.Scale(icon.Transform, starScale, 0.1f).Ease(Ease.ExponentialIn).Then(() =>
        {
            Tween.TurnBy(icon.Transform, -360, 1);
            Tween.Move(icon.Transform, toPos - new Vector3(0, 0, 0.1f), 0.7f).Ease(Ease.SineInOut).Then(Land);
        });

        void Land()
        {
            OnCompleteBeforeSpin?.Invoke();
            if (spin) Tween.Turn(icon.Transform, 0, 0.5f);
            Tween.Scale(icon.Transform, 3, 0.5f).Ease(Ease.BackIn).Then(() =>
            {
                OnComplete?.Invoke();
                Tween.Scale(icon.Transform, 0, 0.5f).Ease(Ease.BackIn).Then(() => icon.Destroy());
            });
        }
    }

    protected override void Wake() => Instance = this;
}
