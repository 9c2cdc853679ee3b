namespace Quillotar.SavedDataManager.Data;

/// <summary>An answer of the snapshot service.</summary>
public class BaseResponse
{
    /// <summary>One of the <see cref="ResponseCodes"/>.</summary>
    public string? status;
}
