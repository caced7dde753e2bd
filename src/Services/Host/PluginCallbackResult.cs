using Orvane.Core.JsonUtil;

namespace Orvane.Core.OstelScriptHelper;

/// <summary>What a plug-in answered: texts, maps or lists, as JSON has them.</summary>
public class PluginCallbackResult
{
    private readonly object? data;
    private readonly object? error;

    public PluginCallbackResult(string callbackId, object? data, object? error)
    {
        if (!Preconditions.NotNullOrEmpty(callbackId, "callbackId")) return;
        CallbackId = callbackId;
        this.data = data;
        this.error = error;
    }

    public string? CallbackId { get; set; }
    public string? Data => data as string;
    public string? DataAsString => Data;
    public JsonMap? DataAsDictionary => data as JsonMap;
    public JsonList? DataAsList => data as JsonList;
    public string? Error => error as string;
    public string? ErrorAsString => Error;
    public JsonMap? ErrorAsDictionary => error as JsonMap;
    public JsonList? ErrorAsList => error as JsonList;
    public bool HasError => error != null;

    public string? AsJsonString => data == null ? null : Json.Serialize(new JsonMap { ["callbackId"] = CallbackId!, ["data"] = Data!, ["error"] = Error! });

    public override string? ToString() => AsJsonString;
}
