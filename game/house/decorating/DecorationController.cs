using Quillotar;

namespace Mollips.DecorateMode;

/// <summary>Knows the walls and floors of the house and what the player has made of them.</summary>
public sealed class DecorationController : Component
{
    public const string SAVEDATA_KEY = "DecorateModeData";

    public Sprite? wallButtonSprite, wallButtonSelectedSprite, floorButtonSprite, floorButtonSelectedSprite;
    public required Template decoratableButtonPrefab;

    /// <summary>Every look that a save can name.</summary>
    public required IReadOnlyList<DecorationParameterSO> allParameters;

    /// <summary>Seconds until a new look has grown over its surface.</summary>
    public float transitionDuration = 0.75f;

    public SoundItem? clickSound;
    public DecorateModePopUp? popUpWindow;

    readonly List<IDecoratable> decoratables = [];

    /// <summary>Looks by their surfaces, in the order in which these were decorated first.</summary>
    readonly OrderedDictionary<string, string> decorationSaveData = [];

    bool isLoaded;

    public static DecorationController? Instance { get => field.Living(); private set; }

    /// <summary>The one that the player has picked: its surface gets the next look.</summary>
    public DecoratableButton? selectedButton { get; private set; }

    public void RegisterDecoratable(IDecoratable decoratable) => decoratables.Add(decoratable);

    public void OnPressDecorationOptionButton(DecorationParameterSO option)
    {
        SoundManager.Play(clickSound);
        TryChangeSelectedDecoratable(option);
    }

    /// <returns>False when the surface refuses; then nothing is saved.</returns>
    public bool TryChangeSelectedDecoratable(DecorationParameterSO option)
    {
        if (selectedButton is not { decoratable: { } surface }) return false;
        if (!surface.ApplyNewDecoration(option, selectedButton.Transform.Position.XY(), transitionDuration)) return false;
        LoadData();
        decorationSaveData[surface.Tag] = option.Tag;
        SaveData();
        ResetOverlays();
        return true;
    }

    public void SelectDecoratableButton(DecoratableButton? button)
    {
        if (selectedButton != null && selectedButton != button) selectedButton.SetSelected(false);
        selectedButton = button;
    }

    public void EnableDecoratableButtons(bool enable)
    {
        foreach (IDecoratable surface in decoratables) surface.EnableButtons(enable);
        if (selectedButton is not { } selected) return;
        SelectDecoratableButton(null);
        selected.ResetDeselectTrigger();
    }

    protected override void Wake()
    {
        Instance = this;
        ViewShape.Changed += AdjustToResolution;
        LoadData();
    }

    protected override void Start()
    {
        foreach ((string surface, string option) in decorationSaveData) ChangeDecoratableInstant(surface, option);
    }

    protected override void OnDestroyed() => ViewShape.Changed -= AdjustToResolution;

    void ChangeDecoratableInstant(string decoratableTag, string parameterTag)
    {
        if (decoratables.FindLast(surface => surface.Tag == decoratableTag) is { } surface
            && allParameters.LastOrDefault(option => option.Tag == parameterTag) is { } option)
        {
            surface.ApplyDecorationInstant(option);
        }
    }

    void ResetOverlays()
    {
        foreach (IDecoratable surface in decoratables) surface.ApplyOverlayColor(Colour.Clear);
    }

    /// <summary>Reads the save once. When it was not ready at the start, this comes before the first change.</summary>
    void LoadData()
    {
        if (isLoaded || !SavedData.initialized) return;
        isLoaded = true;
        string saved = SavedData.GetString(SAVEDATA_KEY, "");
        if (saved == "") return;
        foreach (string pair in saved.Split(';'))
        {
            if (pair.Split('|') is [string surface, string option]) decorationSaveData.TryAdd(surface, option);
            else Log.Error("DecorationController - Error parsing saved data, unexpected data pair length.");
        }
    }

    void SaveData() =>
        SavedData.SetString(SAVEDATA_KEY, string.Join(';', decorationSaveData.Select(static pair => $"{pair.Key}|{pair.Value}")));

    void AdjustToResolution()
    {
        foreach (IDecoratable surface in decoratables) surface.AdjustToResolution();
    }
}
