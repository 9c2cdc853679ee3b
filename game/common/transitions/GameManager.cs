using Quillotar;

namespace Mollips;

/// <summary>What stays while scenes come and go: the settings, and where the camera stood when the house was left.</summary>
public sealed class GameManager : Component
{
    public const string TAG_COLLISION_IGNORE = "CollisionIgnore";

    const string SETTINGS_SAVED_DATA_STRING = "Toggle_Settings";

    /// <summary>Stands for "no position remembered".</summary>
    static readonly Vector3 INVALID_CAMERA_POSITION = new(0, 0, -255);

    SaveDataContainer<int>? settingsData;
    Vector3 savedCameraPosition = INVALID_CAMERA_POSITION;

    /// <summary>The player is about to leave the house.</summary>
    public static event Action? OnHouseLeft;

    /// <summary>A creature that has been away shall stand at this x when the player comes home.</summary>
    public static event Action<string, float>? OnBroughtIntoView;

    public static GameManager? Instance { get => field.Living(); private set; }

    /// <returns>False while another change runs: whoever asked keeps its state.</returns>
    public bool ChangeScene(string sceneName)
    {
        if (Scenes.ActiveName == SceneTransitionManager.HOUSE_SCENE_NAME)
        {
            SaveCameraPosition();
            OnHouseLeft?.Invoke();
        }

        if (SceneTransitionManager.Instance is not { } transitions) return false;
        if (!transitions.IsTransitionActive) return transitions.LoadScene(sceneName);
        Log.Warning($"Cannot start loading scene {sceneName} because there is an ongoing transition");
        return false;
    }

    /// <summary>Gives the remembered position once.</summary>
    public bool GetSavedCameraPosition(out Vector3 cameraPosition)
    {
        bool isKnown = !savedCameraPosition.Near(INVALID_CAMERA_POSITION);
        cameraPosition = isKnown ? savedCameraPosition : Vector3.Zero;
        savedCameraPosition = INVALID_CAMERA_POSITION;
        return isKnown;
    }

    /// <summary>Lets a creature that has been away stand where the player looks on coming home.</summary>
    public void BringIntoView(string animalKey)
    {
        if (!savedCameraPosition.Near(INVALID_CAMERA_POSITION)) OnBroughtIntoView?.Invoke(animalKey, savedCameraPosition.X);
    }

    public bool GetSettingState(Setting setting) => settingsData!.GetValue((int)setting) != 0;

    public void SetSettingState(Setting setting, bool state) => settingsData!.SetValue((int)setting, state ? 1 : 0);

    /// <summary>Half a second from the covered scene to the clear one, or back.</summary>
    public IEnumerator<Wait> Fade(bool fadeIn, Action? onComplete)
    {
        if (CanvasReferences.Instance?.fadeBox is { } box)
        {
            for (float alpha = fadeIn ? 1 : 0; fadeIn ? alpha > 0 : alpha < 1; alpha += 2 * Time.Delta * (fadeIn ? -1 : 1))
            {
                box.Colour = box.Colour with { A = alpha };
                yield return Wait.NextFrame;
            }

            box.Colour = box.Colour with { A = fadeIn ? 0 : 1 };
        }

        onComplete?.Invoke();
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        settingsData = new SaveDataContainer<int>(SETTINGS_SAVED_DATA_STRING, 1);
    }

    protected override void Start() => AnalyticsWrapper.TrackEventOnce("Started the game", "Started");

    void SaveCameraPosition()
    {
        if (Camera.Main is { } camera) savedCameraPosition = camera.Transform.Position;
    }
}
