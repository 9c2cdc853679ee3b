using System.Globalization;
using Quillotar.SavedDataManager;

namespace Quillotar.Utils.Debug.Console;

/// <summary>The row of a snapshot.</summary>
public sealed class SavedDataSnapshotEntry : Component
{
    public required GameSnapshot snapshot { get; init; }

    public required PushButton LoadButton { get; init; }

    public required PushButton DeleteButton { get; init; }

    public static SavedDataSnapshotEntry Add(SceneObject list, GameSnapshot snapshot)
    {
        SceneObject row = ConsoleControls.Line(list, isRow: true);
        ConsoleControls.Label(row, GetFormattedLabel(snapshot));
        return row.Add(new SavedDataSnapshotEntry
        {
            snapshot = snapshot,
            LoadButton = ConsoleControls.Button(row, "Load"),
            DeleteButton = ConsoleControls.Button(row, "Delete"),
        });
    }

    static string GetFormattedLabel(GameSnapshot snapshot) =>
        string.Create(CultureInfo.InvariantCulture, $"{snapshot.creation_date:yyyy-MM-dd HH:mm:ss} {snapshot.name.Trim('/')}");
}
