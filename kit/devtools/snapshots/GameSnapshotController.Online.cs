using System.IO.Compression;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using Quillotar.Logging;
using Quillotar.SavedDataManager.Data;
using Quillotar.Utils;

namespace Quillotar.SavedDataManager;

/// <content>Snapshots as archives on the maker's server, for who has a name and a password there.</content>
public static partial class GameSnapshotController
{
    const string CONTENT_TYPE_ZIP = "application/zip", CONTENT_TYPE_JSON = "application/json";

    /// <summary>As much as may come out of an archive.</summary>
    const long LargestSnapshot = 256 << 20;

    static readonly Message not_authenticated_message = new("Not authenticated", Message.Type.Error);

    /// <summary>The service did not do what it was asked for.</summary>
    public static event Action? FailedCommunicatingWithServerEvent;

    /// <summary>Somebody has to log in first.</summary>
    public static event Action<Message>? NotAuthenticatedActionEvent;

    public static bool HasSessionToken => session_token != "";

    /// <summary>Of the last login, until the game ends.</summary>
    internal static string session_token { get; set; } = "";

    /// <returns>None without an answer.</returns>
    public static async Task<LoginResponse?> Authenticate(string username, string password)
    {
        HttpRequestMessage question = new(HttpMethod.Get, AddressOf("login"));
        question.Headers.Add("login-username", Uri.EscapeDataString(username));
        question.Headers.Add("login-password", Uri.EscapeDataString(password));
        LoginResponse? response = Read<LoginResponse>(await Ask(question));
        if (response is not null) session_token = response.SID is { } token && token.All(IsOfAddress) ? token : "";
        return response;

        static bool IsOfAddress(char sign) => sign is > ' ' and <= '~' and not '#';
    }

    static async Task<List<GameSnapshot>> GetOnlineSnapshots()
    {
        if (!CheckSessionToken()) return [];
        GetSnapshotsResponse? response = Read<GetSnapshotsResponse>(await Ask(new HttpRequestMessage(HttpMethod.Get, AddressWithToken("get"))));
        if (response?.status == ResponseCodes.STATUS_SUCCESS) return response.GetGameSnapshots();
        TellRefusal(response, "Failed retrieving snapshots from server", other: null);
        return [];
    }

    static async Task CreateSnapshotOnline(string name)
    {
        if (!CheckSessionToken()) return;
        Tell($"Creating '{name}' snapshot...", Message.Type.Info);
        string copy = "";
        try
        {
            SaveAll();
            copy = SnapshotFiles.CopySavedData();
            if (ZipUtils.Zip(copy, copy + ".zip", CompressionLevel.Optimal, include_base_folder: false)) await Upload(name, copy + ".zip");
            else Tell("Failed zipping snapshot", Message.Type.Error);
        }
        catch (Exception e)
        {
            VexaLogger.LogError($"Failed creating online snapshot '{name}'. Message: {e.Message}");
            Tell("Failed creating snapshot. Check console for details.", Message.Type.Error);
        }

        if (copy == "") return;
        File.Delete(copy + ".zip");
        RemoveSnapshotLocal(new GameSnapshot(SnapshotStorageType.Local, null, Path.GetFileName(copy), copy));
    }

    static async Task Upload(string name, string archive)
    {
        ByteArrayContent file = new(File.ReadAllBytes(archive));
        string field = name.Replace("\"", "%22");
        file.Headers.ContentType = new MediaTypeHeaderValue(CONTENT_TYPE_ZIP);
        file.Headers.TryAddWithoutValidation("Content-Disposition", $"form-data; name=\"{field}\"; filename=\"{field}.zip\"");
        MultipartContent form = new("form-data") { HeaderEncodingSelector = static (_, _) => Encoding.UTF8 };
        form.Add(file);
        WebRequest answer = await Ask(new HttpRequestMessage(HttpMethod.Post, AddressWithToken("upload")) { Content = form });
        if (answer.Result != WebResult.Done) return;
        if (Read<BaseResponse>(answer)?.status != ResponseCodes.STATUS_SUCCESS) Tell("Failed uploading to server", Message.Type.Error);
        else Tell("Successfully uploaded game snapshot to server.", Message.Type.Success);
    }

    static async void LoadOnline(GameSnapshot snapshot)
    {
        if (!CheckSessionToken()) return;
        Tell($"Loading '{snapshot.name}' snapshot...", Message.Type.Info);
        if (!Links.IsWebAddress(snapshot.path, out Uri? address))
        {
            VexaLogger.LogError($"'{snapshot.name}' has no web address: \"{snapshot.path}\"");
            FailedCommunicatingWithServerEvent?.Invoke();
            return;
        }

        // It may lie on any server: the address is all that goes there.
        WebRequest answer = await Ask(new HttpRequestMessage(HttpMethod.Get, address));
        if (answer.Result != WebResult.Done) return;
        if (answer.ContentType == CONTENT_TYPE_JSON)
        {
            TellRefusal(Read<BaseResponse>(answer), "Server failed to return a snapshot.", "Unhandled response from server.");
        }
        else if (answer.ContentType != CONTENT_TYPE_ZIP)
        {
            Tell("Unknown content-type for received file.", Message.Type.Error);
        }
        else if (answer.Content.Length == 0)
        {
            Tell("Server returned an empty file", Message.Type.Warning);
        }
        else if (Try($"Failed to load '{snapshot.name}'", () => Unpack(answer.Content)))
        {
            Restart($"Loaded '{snapshot.name}' snapshot");
        }
    }

    static void Unpack(byte[] archive)
    {
        string folder = SnapshotFiles.NewFolder();
        try
        {
            using MemoryStream stream = new(archive);
            if (!ZipUtils.Extract(stream, folder, LargestSnapshot)) throw new InvalidDataException("The archive cannot be unpacked.");
            SnapshotFiles.PrepareLoad(folder);
        }
        finally
        {
            SnapshotFiles.Remove(folder);
        }
    }

    static async void RemoveSnapshotOnline(GameSnapshot snapshot)
    {
        if (!CheckSessionToken()) return;
        Tell($"Removing {snapshot.name} snapshot...", Message.Type.Info);
        string address = $"{AddressWithToken("delete")}&file={Uri.EscapeDataString(snapshot.name)}";
        WebRequest answer = await Ask(new HttpRequestMessage(HttpMethod.Get, address));
        if (answer.Result != WebResult.Done) return;
        BaseResponse? response = Read<BaseResponse>(answer);
        if (response?.status == ResponseCodes.STATUS_SUCCESS) OnSnapshotDeletedEvent?.Invoke(snapshot);
        else TellRefusal(response, "Failed deleting snapshot", "Unhandled response from server");
    }

    static string AddressOf(string operation) => Servers.AddressOf(Servers.Snapshots, "saved_data_manager/" + operation);

    static string AddressWithToken(string operation) => $"{AddressOf(operation)}?{session_token}&bundle_id={SystemUtils.GetBundleID()}";

    static bool CheckSessionToken()
    {
        if (!HasSessionToken) NotAuthenticatedActionEvent?.Invoke(not_authenticated_message);
        return HasSessionToken;
    }

    static async Task<WebRequest> Ask(HttpRequestMessage question)
    {
        WebRequest answer = await WebRequest.SendSafely(question, TimeSpan.FromMinutes(2));
        if (answer.Result == WebResult.Done) return answer;
        VexaLogger.LogError("Failed communicating with server, error: " + answer.Text);
        FailedCommunicatingWithServerEvent?.Invoke();
        return answer;
    }

    /// <returns>None when it is empty or damaged.</returns>
    static T? Read<T>(WebRequest answer)
        where T : BaseResponse
    {
        try
        {
            return answer.Content.Length == 0 ? null : Json.Read<T>(Encoding.UTF8.GetString(answer.Content));
        }
        catch (JsonException e)
        {
            VexaLogger.LogException(e);
            return null;
        }
    }

    /// <param name="other">For an answer that says neither why nor how.</param>
    static void TellRefusal(BaseResponse? response, string failed, string? other)
    {
        if (response?.status == ResponseCodes.STATUS_UNAUTHENTICATED) NotAuthenticatedActionEvent?.Invoke(not_authenticated_message);
        else if (response?.status == ResponseCodes.STATUS_FAILED) Tell(failed, Message.Type.Error);
        else if (other is not null) Tell(other, Message.Type.Error);
    }
}
