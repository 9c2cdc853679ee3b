namespace Mollips;

/// <summary>How much foam is on a creature. It fades by itself.</summary>
public sealed class AnimalFoamController(GrownAnimal animal)
{
    const float FadingPerSecond = 0.2f;

    SkeletonAnimation? foamAnimation;
    float currentFoamTime;
    bool wasUpdated;

    public void Update()
    {
        if (!wasUpdated) currentFoamTime -= FadingPerSecond * Time.Delta;
        wasUpdated = false;
        currentFoamTime = MathF.Max(0, currentFoamTime);
        ApplyFoamAmount();
    }

    /// <summary>Lays the moment of the foam's animation that shows this much over whatever the body does.</summary>
    public void ApplyFoamAmount()
    {
        if (foamAnimation is not null) animal.skeletonAnimation.Skeleton.Apply(foamAnimation, currentFoamTime);
    }

    public void SetFoamAnimation(SkeletonAnimation? animation)
    {
        foamAnimation = animation;
        ApplyFoamAmount();
    }

    public void AddFoamTime(float t) => SetFoamTime(currentFoamTime + t);

    public void SetFoamTime(float t)
    {
        currentFoamTime = t;
        wasUpdated = true;
    }

    public float GetFoamTime() => currentFoamTime;
}
