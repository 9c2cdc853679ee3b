namespace Quillotar.SavedDataManager.Data;

/// <summary>What the snapshot service says of itself in every answer.</summary>
static class ResponseCodes
{
    public const string STATUS_SUCCESS = "success", STATUS_FAILED = "failed", STATUS_UNAUTHENTICATED = "unauthenticated";
}
