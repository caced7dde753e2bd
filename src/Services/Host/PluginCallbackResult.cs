using Orvane.Core.JsonUtil;

namespace Orvane.Core.OstelScriptHelper;

/// <summary>What a plug-in answered: texts, maps or lists, as JSON has them.</summary>
public class PluginCallbackResult
{
    private readonly object? _data;
    private readonly object? _error;

    public PluginCallbackResult(string callbackId, object? data, object? error)
    {
        if (!Preconditions.NotNullOrEmpty(callbackId, "callbackId")) return;
        CallbackId = callbackId;
        _data = data;
        _error = error;
    }

    public string? CallbackId { get; set; }
    public string? Data => _data as string;
    public string? DataAsString => Data;
    public JsonMap? DataAsDictionary => _data as JsonMap;
    public JsonList? DataAsList => _data as JsonList;
    public string? Error => _error as string;
    public string? ErrorAsString => Error;
    public JsonMap? ErrorAsDictionary => _error as JsonMap;
    public JsonList? ErrorAsList => _error as JsonList;
    public bool HasError => _error != null;

    public string? AsJsonString => _data == null ? null : Json.Serialize(new JsonMap { ["callbackId"] = CallbackId!, ["data"] = Data!, ["error"] = Error! });

    public override string? ToString() => AsJsonString;
}

public sealed class PluginCallbackData(string callbackId, string? data, string? error) : PluginCallbackResult(callbackId, data, error);
