namespace Mollips.DecorateMode;

/// <summary>A surface that shows one look, or two while a new one grows over the old.</summary>
public abstract class Decoratable<TOption> : Component, IDecoratable where TOption : DecorationParameterSO
{
    public required MeshRenderer mainRenderer;

    Routine? applicationCoroutine;
    TOption? appliedParameters;

    public required string Tag { get; init; }

    public Type ApplicableParameterType => typeof(TOption);

    protected Material Look => mainRenderer.Material;

    protected Vector2 Size => mainRenderer.WorldBounds.Size.XY();

    public virtual bool ApplyNewDecoration(DecorationParameterSO parameters, Vector2 startPos, float time)
    {
        if (parameters is not TOption option) return false;
        Reveal(option, startPos, time, Size.Length());
        return true;
    }

    public void ApplyDecorationInstant(DecorationParameterSO parameters)
    {
        if (parameters is TOption option) Finish(option);
    }

    public virtual void ApplyOverlayColor(Colour color) => Look.SetColour("_OverlayColor", color);

    public virtual void AdjustToResolution() { }

    public virtual void EnableButtons(bool enable) { }

    /// <param name="option">None leaves the surface bare.</param>
    /// <param name="reach">How far the new look has grown at the end, in the world.</param>
    internal virtual void Reveal(TOption? option, Vector2 startPos, float time, float reach)
    {
        if (applicationCoroutine is { IsRunning: true }) Finish(appliedParameters);
        appliedParameters = option;
        applicationCoroutine = Run(DecorationApplicationCoroutine(option, startPos, time, reach));
    }

    /// <summary>Shows this look and nothing else.</summary>
    internal virtual void Finish(TOption? option)
    {
        applicationCoroutine?.Stop();
        appliedParameters = option;
        FinalizeDecorationParameters(option);
    }

    /// <summary>Writes the values of a look.</summary>
    /// <param name="prefix">What their names begin with: "_" for the look that shows, "_New" for the one that grows.</param>
    protected abstract void Write(TOption? option, string prefix);

    /// <summary>A point of the world as the shader counts, and by how much a unit of the world is there.</summary>
    protected virtual (Vector2 Click, float Unit) GetClickXY(Vector2 startPos)
    {
        Bounds place = mainRenderer.WorldBounds;
        return ((startPos - place.Min.XY()) / Size, 1 / Size.Y);
    }

    protected void ShapeChanged() => Look.SetFloat("_ShapeAspectRatio", Size.X / Size.Y);

    IEnumerator<Wait> DecorationApplicationCoroutine(TOption? option, Vector2 startPos, float time, float reach)
    {
        (Vector2 click, float unit) = GetClickXY(startPos);
        Look.SetTexture("_NewTex", option?.Texture);
        Write(option, "_New");
        Look.SetFloat("_ClickX", click.X);
        Look.SetFloat("_ClickY", click.Y);
        ShapeChanged();
        for (float activeTime = 0; activeTime < time; activeTime += Time.Delta)
        {
            float way = activeTime / time * reach * unit;
            Look.SetFloat("_TransitionAmount", way * way);
            yield return Wait.NextFrame;
        }

        FinalizeDecorationParameters(option);
    }

    void FinalizeDecorationParameters(TOption? option)
    {
        Look.SetTexture("_MainTex", option?.Texture);
        Write(option, "_");
        Look.SetFloat("_TransitionAmount", 0);
    }
}
