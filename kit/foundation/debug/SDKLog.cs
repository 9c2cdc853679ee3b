namespace Quillotar.Utils.Debug.Console;

/// <summary>What a service had to say, and when by the local clock.</summary>
public readonly record struct SDKLog(SDKDebug.ServiceName service_name, string message, DateTime date);
