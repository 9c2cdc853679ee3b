using Engine;

namespace Mollips;

/// <summary>The buttons along the edges of the house.</summary>
public sealed class HouseUI : Component
{
    /// <summary>Shows or hides the buttons; either way an open window closes.</summary>
    public void EnableUI(bool enable)
    {
        for (int i = 0; i < Transform.ChildCount; i++) Transform[i].Owner.SetActive(enable);
        UIManager.Instance?.GetActiveWindow()?.Close();
    }
}
