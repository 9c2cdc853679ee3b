namespace Quillotar.SavedDataManager.Data;

/// <summary>Answers a name and a password.</summary>
public sealed class LoginResponse : BaseResponse
{
    /// <summary>Opens everything else from then on.</summary>
    public string? SID;
}
