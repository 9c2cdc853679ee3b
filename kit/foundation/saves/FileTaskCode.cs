namespace Quillotar;

/// <summary>How a background file operation went.</summary>
public enum FileTaskCode
{
    NotCompleted,
    Success,
    FileNotFound,
    Error,
}
