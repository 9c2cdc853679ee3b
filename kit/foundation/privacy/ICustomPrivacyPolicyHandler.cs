namespace Quillotar;

/// <summary>Shows the privacy policy in its own way.</summary>
public interface ICustomPrivacyPolicyHandler
{
    void Show();
}
