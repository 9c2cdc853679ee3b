namespace Quillotar.SavedDataManager;

/// <summary>Where a snapshot is kept.</summary>
public enum SnapshotStorageType
{
    Local,
    Online,
}
