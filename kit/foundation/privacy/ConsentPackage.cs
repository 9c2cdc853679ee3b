namespace Quillotar;

/// <summary>The place where a consent dialog plugs in. Without one there is nothing to show.</summary>
public static class ConsentPackage
{
    static IConsentPackage? implementation;

    public static event Action<bool> OnCanShowSettingsValueChanged
    {
        add { if (implementation is not null) implementation.OnCanShowSettingsValueChanged += value; }
        remove { if (implementation is not null) implementation.OnCanShowSettingsValueChanged -= value; }
    }

    public static bool CanShowSettingsPopup => implementation?.CanShowSettingsPopup ?? false;

    public static void SetConsentPackageImplementation(IConsentPackage? package) => implementation = package;

    public static void ShowConsentPopup() => implementation?.ShowConsentPopup();

    public static void ShowSettingsPopup() => implementation?.ShowSettingsPopup();
}
