namespace Mollips;

/// <summary>A wheel of sectors, each as wide as its chance, and the arrow that draws one of them.</summary>
public sealed class SpinningWheel : Component
{
    /// <summary>The arrow never stops so near an edge that one would have to guess: shares of the sector, and of the circle.</summary>
    const float PREFERRED_EDGE_PADDING_PERCENTAGE = 0.1f, MIN_EDGE_PADDING_ABSOLUTE = 0.03f;

    const int SPIN_CYCLES = 7;
    const float SpinTime = 3;

    public required RectTransform arrow;

    /// <summary>Builds a sector with its <see cref="SpinningWheelPart"/>.</summary>
    public required Template wheelPartTemplate;

    /// <summary>What the sectors are added to.</summary>
    public required SceneObject sectors;
    public SoundItem? spinningSound;

    /// <summary>Flies off the sector at which the arrow stops.</summary>
    public Effect? chosenParticle;
    public List<SpinningWheelPart>? wheelParts;

    /// <summary>Where the next sector begins; once all stand, where the last one ends.</summary>
    float startAmount;

    /// <summary>Lays the sectors out, once: a second call keeps them. The first one lies round the top.</summary>
    public void SetupWheelParts(WheelPartData[] wheelPartsData)
    {
        if (wheelParts is not null) return;
        wheelParts = [];
        startAmount = -0.5f * wheelPartsData[0].amount;
        foreach (WheelPartData data in wheelPartsData)
        {
            SpinningWheelPart part = wheelPartTemplate.Copy(sectors).Get<SpinningWheelPart>()!;
            part.InitData(data, startAmount);
            startAmount += data.amount;
            wheelParts.Add(part);
        }
    }

    public void StartSpin(Action<SpinningWheelPart> OnSpinEnd)
    {
        (SpinningWheelPart chosen, float stop) = Choose(Chance.Range(0f, 1f));
        arrow.LocalAngle = 0;
        SoundManager.Play(spinningSound);
        float degrees = ((stop + startAmount) * -360) - (SPIN_CYCLES * 360);
        Tween.Turn(arrow, degrees, SpinTime).Ease(Ease.QuarticOut).Then(() =>
        {
            chosenParticle?.Transform.Position = chosen.indicatorTransform.Position;
            chosenParticle?.Play();
            OnSpinEnd(chosen);
        });
    }

    /// <param name="draw">0 to 1. What lies beyond all sectors belongs to the last one.</param>
    /// <returns>The sector, and where in the circle the arrow stops: from the beginning of the first one.</returns>
    public (SpinningWheelPart Part, float Stop) Choose(float draw)
    {
        float start = 0;
        int last = wheelParts!.Count - 1;
        for (int i = 0; i < last; i++)
        {
            float amount = wheelParts[i].partData!.amount;
            if (draw < start + amount) return (wheelParts[i], ClampRotation(draw, start, amount));
            start += amount;
        }

        return (wheelParts[last], ClampRotation(draw, start, wheelParts[last].partData!.amount));
    }

    /// <summary>Where the arrow stops within a sector.</summary>
    /// <param name="arrowRotation">What was drawn, within the sector.</param>
    /// <param name="startRotation">Where the sector begins, and below how much of the circle it takes.</param>
    static float ClampRotation(float arrowRotation, float startRotation, float partRotationAmount)
    {
        float way = Math.Clamp(
            (arrowRotation - startRotation) / partRotationAmount,
            PREFERRED_EDGE_PADDING_PERCENTAGE,
            1 - PREFERRED_EDGE_PADDING_PERCENTAGE) * partRotationAmount;
        return startRotation + (way < MIN_EDGE_PADDING_ABSOLUTE
            ? MIN_EDGE_PADDING_ABSOLUTE
            : MathF.Min(way, partRotationAmount - MIN_EDGE_PADDING_ABSOLUTE));
    }
}
