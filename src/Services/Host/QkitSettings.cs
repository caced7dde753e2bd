namespace Orvane.Qkit;

public sealed record QkitSettings(string AppId, string AppVersion);
