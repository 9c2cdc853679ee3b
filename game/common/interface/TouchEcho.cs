using Quillotar;

namespace Mollips;

/// <summary>Answers a touch where nothing else does: something small flies up under the finger, with a soft sound.</summary>
public sealed class TouchEcho : Component
{
    /// <summary>Over everything on the screen.</summary>
    const int Order = 40;

    public required SoundItem[] pops;

    readonly List<Graphic> hits = [];

    public static TouchEcho? Instance { get => field.Living(); private set; }

    /// <summary>Places in the world that have an answer of their own, as long as nothing of the interface covers them.</summary>
    public Predicate<Vector3>? IsAnswered { get; set; }

    /// <param name="finger">On the screen.</param>
    public void Answer(Vector2 finger)
    {
        const float Life = 1;
        SceneObject echo = Controls.Element("echo", Owner, Vector2.Zero);
        echo.Transform.Position = PlaceOf(finger) with { Z = Transform.Position.Z };

        // It begins as soon as it is active, with the size that it has then.
        echo.SetActive(false);
        Controls.AddEffect(echo, Effects.Touched, Order);
        echo.SetActive(true);
        echo.Destroy(after: Life);
        SoundManager.PlayRandom(pops);
    }

    protected override void Wake() => Instance = this;

    protected override void Update()
    {
        PrimaryPointer pointer = Input.Pointer;
        if (!pointer.IsPressed || AdServices.state == AdServices.STATE_SHOWING_AD) return;
        if (SceneTransitionManager.Instance is { IsTransitionActive: true }) return;
        RayCaster.FindHits(pointer.Position, hits);
        bool isAnswered = hits.Find(IsThing) is { } thing
            ? thing.Owner.GetInParents<IPointerPress>() is not (null or Slider { IsInteractable: false })
            : IsAnswered?.Invoke(PlaceOf(pointer.Position)) == true;
        if (!isAnswered) Answer(pointer.Position);
    }

    static Vector3 PlaceOf(Vector2 finger) => Camera.Main!.FromScreen(finger.At(0));

    /// <summary>What is larger than any screen only listens for fingers.</summary>
    static bool IsThing(Graphic hit) => hit.RectTransform.Size.X < 4000;
}
