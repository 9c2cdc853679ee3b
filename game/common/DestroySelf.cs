namespace Mollips;

/// <summary>Takes its object away after a while.</summary>
public sealed class DestroySelf : Component
{
    public void Init(float time, Action? onStop) => Run(WaitAndDestroy(time, onStop));

    IEnumerator<Wait> WaitAndDestroy(float time, Action? onStop)
    {
        yield return Wait.Seconds(time);
        onStop?.Invoke();
        Owner.Destroy();
    }
}
