using Quillotar.Logging;
using Quillotar.Utils;
using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>
/// Measures for ten seconds how many frames a second a scene shows, and reports it once in the life of an installation. Developers, who
/// have their console open, see the figure instead.
/// </summary>
public sealed class SceneFPSTracker : Component
{
    /// <summary>Seconds until a scene has settled.</summary>
    const float DEFAULT_DELAY = 5;

    const float DEFAULT_MEASURE_DURATION = 10;
    const float DEFAULT_TEXT_SHOW_DURATION = 10;

    /// <summary>It begins by itself.</summary>
    public bool autoStart = true;

    /// <summary>"default" stands for the name of the scene.</summary>
    public string locationName = "default";

    Text? debugText;
    int framesElapsed;
    double measureTime;
    bool measuringInProgress;

    public static SceneFPSTracker? instance { get => field.Living(); private set; }

    string TrackingLocation =>
        locationName.Trim().Equals("default", StringComparison.OrdinalIgnoreCase) ? Scenes.ActiveName : locationName;

    string SaveKey => "tracked FPS_" + TrackingLocation;

    public void StartMeasuring(float customDelay = DEFAULT_DELAY, string? customLocation = null)
    {
        locationName = customLocation ?? locationName;
        StopAllRoutines();
        Run(Begin(customDelay));
    }

    /// <param name="shouldTrack">What has been measured so far counts.</param>
    public void StopMeasuring(bool shouldTrack)
    {
        if (measuringInProgress && shouldTrack) Report();
        measuringInProgress = false;
    }

    public override void Call(string method)
    {
        if (method == nameof(HideText)) HideText();
        else base.Call(method);
    }

    protected override void Wake()
    {
        if (instance is null)
        {
            instance = this;
            return;
        }

        VexaLogger.LogWarning("Found another SceneFPSTracker instance, destroying this script...");
        Destroy();
    }

    protected override void Start()
    {
        if (autoStart && instance == this) StartMeasuring();
    }

    protected override void Update()
    {
        if (!measuringInProgress) return;
        framesElapsed++;
        measureTime += TimeUtils.unscaled_delta_time;
        if (measureTime >= DEFAULT_MEASURE_DURATION) StopMeasuring(shouldTrack: true);
    }

    IEnumerator<Wait> Begin(float delay)
    {
        yield return Wait.Seconds(delay);
        if (SavedData.HasKey(SaveKey))
        {
            VexaLogger.Log($"FPS already tracked in '{TrackingLocation}'");
            yield break;
        }

        VexaLogger.Log($"Started measuring FPS for '{TrackingLocation}'");
        (framesElapsed, measureTime, measuringInProgress) = (0, 0, true);
    }

    void Report()
    {
        int fps = (int)Math.Round(framesElapsed / Math.Max(measureTime, float.Epsilon));
        if (SDKDebug.IsConsoleOpen)
        {
            ShowText($"'{TrackingLocation}' average FPS: {fps}. Measure duration: {DEFAULT_MEASURE_DURATION}s.");
            return;
        }

        VexaPulseListener.TrackLocationFPS(TrackingLocation, fps);
        SavedData.SetInt(SaveKey, 1);
        VexaLogger.Log($"FPS tracked successfully for '{TrackingLocation}'");
    }

    void ShowText(string text)
    {
        VexaLogger.Log(text);
        if (debugText == null) debugText = MakeText();
        debugText.Value = text;
        debugText.Enabled = true;
        CallLater(nameof(HideText), DEFAULT_TEXT_SHOW_DURATION);
    }

    void HideText() => debugText?.Enabled = false;

    static Text MakeText()
    {
        SceneObject container = new("FPS measure container", rect: true);
        container.Add(new Canvas { Plane = CanvasPlane.Overlay });
        SceneObject holder = new("Text", container, rect: true);
        holder.RectTransform.Anchor = Vector2.One;
        holder.RectTransform.AnchoredPosition = new Vector2(-80, -200);
        return holder.Add(new Text { Size = 24, Alignment = new Vector2(1, 0.5f), Shadow = new Colour(0, 0, 0), TakesPointer = false });
    }
}
