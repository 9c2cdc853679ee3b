using Quillotar.Utils.Debug.Console;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <summary>A piece of furniture, to be taken out of its box.</summary>
public sealed class ItemsTestItem : Component
{
    ItemBase? item;

    public required Text text { get; init; }

    /// <summary>Its lamp is red while the item is in its box.</summary>
    public required PushButton unlockButton { get; init; }

    public static ItemsTestItem Add(SceneObject list)
    {
        SceneObject line = Line(list, isRow: true);
        return line.Add(new ItemsTestItem { text = Label(line), unlockButton = Button(line, "Unlock") });
    }

    public void Init(ItemBase shownItem, string itemKey)
    {
        item = shownItem;
        text.Value = $"{itemKey} state: {(item.IsLocked() ? "Locked" : "Unlocked")}";
        unlockButton.Clicked = UnlockItem;
        UpdateButtonColor();
    }

    public void UnlockItem()
    {
        if (item == null || item.GetItemBox() is not { } box || box == null) return;
        QuietHouse.Make();
        box.Unpack();
        UpdateButtonColor();
    }

    void UpdateButtonColor() => unlockButton.State = item!.IsLocked() ? Red : Green;
}
