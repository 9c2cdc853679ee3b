namespace Quillotar.SavedDataManager;

/// <summary>Saved data as it was at some moment.</summary>
/// <param name="creation_date">Local time; none where nobody knows.</param>
/// <param name="path">The folder that holds it, or the address of its archive.</param>
public sealed record GameSnapshot(SnapshotStorageType storage_type, DateTime? creation_date, string name, string path);
