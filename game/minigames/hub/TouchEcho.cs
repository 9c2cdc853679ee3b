using Quillotar;

namespace Mollips;

/// <summary>Answers a touch where nothing else does: something small flies up under the finger, with a soft sound.</summary>
public sealed class TouchEcho : Component
{
    /// <summary>Over everything on the screen.</summary>
    const int Order = 40;

    public required SoundItem[] pops;

    readonly List<Graphic> hits = [];

    /// <summary>Places in the world that have an answer of their own.</summary>
    public Predicate<Vector3>? IsAnswered { get; set; }

    protected override void Update()
    {
        PrimaryPointer pointer = Input.Pointer;
        if (!pointer.IsPressed || AdServices.state == AdServices.STATE_SHOWING_AD) return;
        if (SceneTransitionManager.Instance is { IsTransitionActive: true }) return;
        Vector3 place = Camera.Main!.FromScreen(pointer.Position.At(0));
        RayCaster.FindHits(pointer.Position, hits);
        if (!hits.Exists(IsThing) && IsAnswered?.Invoke(place) != true) Answer(place);
    }

    /// <summary>It can be pressed. What is larger than any screen only listens for fingers.</summary>
    static bool IsThing(Graphic hit)
    {
        const float Large = 4000;
        return hit.RectTransform.Size.X < Large && (hit.Owner.GetInParents<IPointerPress>() ?? (object?)hit.Owner.GetInParents<IPointerClick>()) is not null;
    }

    void Answer(Vector3 place)
    {
        const float Life = 1;
        SceneObject echo = Controls.Element("echo", Owner, Vector2.Zero);
        echo.Transform.Position = place with { Z = Transform.Position.Z };

        // It begins as soon as it is active, with the size that it has then.
        echo.SetActive(false);
        Controls.AddEffect(echo, Effects.Touched, Order);
        echo.SetActive(true);
        echo.Destroy(after: Life);
        SoundManager.PlayRandom(pops);
    }
}
