namespace Quillotar.Logging;

/// <summary>Which kinds of log lines a build is interested in.</summary>
public sealed class LogConfig : DataAsset
{
    public LogType selectedlogType = (LogType)~0;

    public bool IsLogTypeEnabled(LogType type) => (selectedlogType & type) == type;
}
