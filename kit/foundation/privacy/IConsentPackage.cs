namespace Quillotar;

/// <summary>A dialog package that asks for consent.</summary>
public interface IConsentPackage
{
    event Action<bool> OnCanShowSettingsValueChanged;

    bool CanShowSettingsPopup { get; }

    void ShowConsentPopup();

    void ShowSettingsPopup();
}
