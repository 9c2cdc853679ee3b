namespace Quillotar;

/// <summary>Reads and writes files in the background, in order for each path, and answers on the main thread.</summary>
public sealed class FileWrapper : Component
{
    static FileWrapper? instance;

    public delegate void OnFileSavedCallback(FileTaskCode code);

    public delegate void OnFileReadCallback(FileTaskCode code, string contents);

    public static void WriteFileAsync(string? path, string contents, OnFileSavedCallback? callback = null) =>
        Start(path, () => Files.Write(path!, contents), callback);

    public static void AppendFileAsync(string? path, string contents, OnFileSavedCallback? callback = null) =>
        Start(path, () => File.AppendAllText(path!, contents), callback);

    public static void ReadFileAsync(string? path, OnFileReadCallback callback)
    {
        string contents = "";
        Start(path, () => contents = Read(path!), code => callback(code, contents));
    }

    public static void Serialize<T>(string? path, T record, OnFileSavedCallback? callback = null) =>
        Start(path, () => Files.Write(path!, Json.Write(record)), callback);

    /// <summary>Answers with nothing when the file is missing or damaged.</summary>
    public static void Deserialize<T>(string? path, Action<T?> callback)
    {
        T? record = default;
        Start(path, () => record = Json.Read<T>(Read(path!)), _ => callback(record));
    }

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(instance)) instance = this;
    }

    static void Start(string? path, Action work, OnFileSavedCallback? callback)
    {
        if (string.IsNullOrEmpty(path))
        {
            callback?.Invoke(FileTaskCode.FileNotFound);
            return;
        }

        FileTaskCode code = FileTaskCode.NotCompleted;
        Task task = FileQueue.Add(path, () => code = Try(path, work));
        if (callback is not null) instance!.Run(Answer());

        IEnumerator<Wait> Answer()
        {
            yield return task;
            callback(code);
        }
    }

    static string Read(string path) => File.Exists(path) ? File.ReadAllText(path) : throw new FileNotFoundException("File not found", path);

    static FileTaskCode Try(string path, Action work)
    {
        try
        {
            work();
            return FileTaskCode.Success;
        }
        catch (FileNotFoundException)
        {
            return FileTaskCode.FileNotFound;
        }
        catch (Exception e)
        {
            Log.Exception(e, path);
            return FileTaskCode.Error;
        }
    }
}
