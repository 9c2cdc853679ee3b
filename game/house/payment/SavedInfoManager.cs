using Quillotar;

namespace Mollips;

/// <summary>Remembers things from one scene to the next; they are forgotten when the game is closed.</summary>
public sealed class SavedInfoManager : Component
{
    readonly Dictionary<string, string> savedDataContainer = [];

    public static SavedInfoManager? Instance { get => field.Living(); private set; }

    public void SetInfo(string key, string value) => savedDataContainer[key] = value;

    /// <returns>Empty for what nobody has set.</returns>
    public string GetInfo(string key) => savedDataContainer.GetValueOrDefault(key, "");

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(Instance)) Instance = this;
    }
}
