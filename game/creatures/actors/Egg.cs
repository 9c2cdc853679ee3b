using Engine;

namespace Mollips;

/// <summary>A creature that has still to hatch: it takes its time, then it wants to be tapped open.</summary>
public sealed class Egg : BabyAnimal
{
    public Timer? GetTimer() => null;

    /// <summary>Shortens the time by a negative span.</summary>
    public void SkipTimer(TimeSpan timeSpan) { }

    public void SetHideTimer() { }

    public void SetShowTimer() { }

    /// <param name="instant">Without any flight into the light: the first egg of the game.</param>
    public void OpenHatchingScreen(bool instant) { }

    /// <summary>One tap on it in the light. The fifth hatches it.</summary>
    public void AdvanceCrack() { }

    public void PlayHatchingStartFadeOutAnim(Action onComplete) => onComplete();

    public void PlayHatchingStartFadeInAnim(Action onComplete) => onComplete();

    public void PlayIdleAnim() { }

    public void SetScale(Vector3 newScale) => Transform.LocalScale = newScale;

    public override string GetAnimalKey() => animalKey;

    public override void GetInterrupted(bool instant, Action? callback) => callback?.Invoke();

    public override void StartEating(Food food) { }

    public override void StartSleeping() { }
}
