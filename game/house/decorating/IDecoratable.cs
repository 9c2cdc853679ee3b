namespace Mollips.DecorateMode;

/// <summary>A surface of the house whose look can change.</summary>
public interface IDecoratable
{
    /// <summary>Its name in the save.</summary>
    string Tag { get; }

    /// <summary>The kind of <see cref="DecorationParameterSO"/> that it takes; it refuses all others.</summary>
    Type ApplicableParameterType { get; }

    /// <summary>Lets a new look grow from a point of the world over it.</summary>
    /// <returns>False when the surface refuses.</returns>
    bool ApplyNewDecoration(DecorationParameterSO parameters, Vector2 startPos, float time);

    void ApplyDecorationInstant(DecorationParameterSO parameters);

    /// <summary>Lays a colour over it, as much as its alpha says.</summary>
    void ApplyOverlayColor(Colour color);

    /// <summary>Reaches the edge of the view in windows that are higher than planned.</summary>
    void AdjustToResolution();

    /// <summary>Shows or hides the buttons by which the player picks it.</summary>
    void EnableButtons(bool enable);
}
