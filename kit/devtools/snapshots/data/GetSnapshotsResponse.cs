using System.Globalization;

namespace Quillotar.SavedDataManager.Data;

/// <summary>The snapshots that the service keeps for this game.</summary>
public sealed class GetSnapshotsResponse : BaseResponse
{
    public List<File?>? files;

    /// <summary>In the service's order. A date that cannot be read is none.</summary>
    public List<GameSnapshot> GetGameSnapshots() =>
        [.. (files ?? []).OfType<File>().Select(static file => new GameSnapshot(
            SnapshotStorageType.Online,
            DateTime.TryParse(file.creation_date, CultureInfo.CurrentCulture, out DateTime date) ? date : null,
            file.name ?? "",
            file.url ?? ""))];

    public sealed class File
    {
        public string? creation_date, name, url;
    }
}
