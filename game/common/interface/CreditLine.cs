namespace Mollips;

/// <summary>One name in the credits, with what that person did.</summary>
public sealed class CreditLine : Component
{
    public required Text nameText, roleText;

    public void SetName(string name) => nameText.Value = name;

    public void SetRole(string role) => roleText.Value = role;
}
