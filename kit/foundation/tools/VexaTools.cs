namespace Quillotar;

/// <summary>
/// Tells who the device is and where the installation came from. A desktop knows neither, but every question is answered.
/// </summary>
public sealed class VexaTools : Component
{
    public static event Action<string>? onReceivedDeviceAppSetId;

    public static event Action<InstallRefererData>? onReceivedInstallReferer;

    public static VexaTools? instance { get => field == null ? null : field; private set; }

    /// <summary>The answer comes at once, and is empty.</summary>
    public static void RequestDeviceId() => onReceivedDeviceAppSetId?.Invoke("");

    public static void RequestInstallReferer() => onReceivedInstallReferer?.Invoke(new InstallRefererData());

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(instance)) instance = this;
    }
}
