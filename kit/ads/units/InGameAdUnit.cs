using Quillotar.InGameAds;

namespace Quillotar;

/// <summary>A surface in the world that can carry an ad: a poster, a screen. It offers itself to all networks.</summary>
public sealed class InGameAdUnit : Component
{
    public required InGameAdUnitConfig config;

    /// <summary>Nothing is seen of what stands for the surface while scenes are made.</summary>
    public bool deactivatePlaceholderRendererOnAwake = true;

    /// <summary>The surface was clicked.</summary>
    public event Action<InGameAdUnit>? InteractEvent;

    public event Action<InGameAdUnit, bool>? HandleClickStateChangedEvent;

    public enum State
    {
        Disabled = 0,
        Enabled = 1,
        ShowingAd = 2,
    }

    /// <summary>Stands for the surface.</summary>
    public SceneObject? Placeholder { get; init; }

    /// <summary>Clicks are passed on.</summary>
    public bool InteractableUnit { get; set; } = true;

    /// <summary>Clicks are noticed.</summary>
    public bool HandleClick
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            HandleClickStateChangedEvent?.Invoke(this, value);
        }
    } = true;

    public State CurrentState { get; private set; }

    /// <summary>The network whose ad it carries.</summary>
    public AdService? ActiveService { get; private set; }

    public RenderType AdRenderType => config.RenderType;

    public float AspectRatio => config.AspectRatio;

    /// <returns>Whether a network has an ad for it.</returns>
    public bool Show() =>
        CurrentState != State.ShowingAd
        && AdServices.ShowAd(AdLocation.KEYWORD_IN_GAME, parameters: new AdShowParameters { in_game_ad_unit = this });

    /// <summary>A network has put its ad on it.</summary>
    public void SetShowing(AdService service)
    {
        if (CurrentState != State.Enabled) return;
        ActiveService = service;
        CurrentState = State.ShowingAd;
    }

    public void Reset()
    {
        ActiveService = null;
        CurrentState = State.Disabled;
    }

    public void Interact()
    {
        if (InteractableUnit) InteractEvent?.Invoke(this);
    }

    public void DeactivatePlaceholderRenderer()
    {
        if (Placeholder?.Get<Renderer>() is { } renderer) renderer.Enabled = false;
        if (Placeholder?.Get<Graphic>() is { } graphic) graphic.Enabled = false;
    }

    protected override void Wake()
    {
        if (deactivatePlaceholderRendererOnAwake) DeactivatePlaceholderRenderer();
    }

    protected override void OnEnabled()
    {
        AdServices.AddInGameAdUnit(this);
        CurrentState = State.Enabled;
        Show();
    }

    protected override void OnDisabled()
    {
        AdServices.RemoveInGameAdUnit(this);
        Reset();
    }
}
