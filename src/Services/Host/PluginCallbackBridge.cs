using System.Globalization;
using Orvane.Core.JsonUtil;
using Stage;

namespace Orvane.Core.OstelScriptHelper;

/// <summary>Brings the answers of plug-ins to those who have asked. A plug-in knows only the object's name and the number that it was given.</summary>
public sealed class PluginCallbackBridge : Component
{
    public const string ObjectName = "PluginCallbackBridge";

    private const int maxCallbacks = 1024;

    private static PluginCallbackBridge? instance;

    private readonly Lock callbacksLockObject = new();
    private readonly Dictionary<string, (bool KeepRegisteredOnCallback, Action<PluginCallbackResult> Callback)> callbacks = [];
    private int callbackIndex;

    public static PluginCallbackBridge Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            var host = new SceneObject(ObjectName);
            Scenes.Keep(host);
            return instance = host.Add<PluginCallbackBridge>();
        }
    }

    /// <summary>When too many wait already, the number that comes back is never answered.</summary>
    public static string? RegisterPluginCallback(Action<PluginCallbackResult>? callback, bool keepRegisteredOnCallback = false)
    {
        if (callback == null) return null;
        var bridge = Instance;
        lock (bridge.callbacksLockObject)
        {
            var id = (++bridge.callbackIndex).ToString(CultureInfo.InvariantCulture);
            if (bridge.callbacks.Count < maxCallbacks) bridge.callbacks[id] = (keepRegisteredOnCallback, callback);
            return id;
        }
    }

    public static bool UnregisterCallback(string? callbackId)
    {
        if (callbackId == null) return false;
        var bridge = Instance;
        lock (bridge.callbacksLockObject) return bridge.callbacks.Remove(callbackId);
    }

    public void InvokeCallback(string rawResponse)
    {
        if (Json.Deserialize(rawResponse) is not JsonMap answer || answer.GetValueOrDefault("callbackId") is not string id) return;
        Action<PluginCallbackResult> callback;
        lock (callbacksLockObject)
        {
            if (!callbacks.TryGetValue(id, out var waiting)) return;
            if (!waiting.KeepRegisteredOnCallback) callbacks.Remove(id);
            callback = waiting.Callback;
        }

        callback(new PluginCallbackResult(id, answer.GetValueOrDefault("data"), answer.GetValueOrDefault("error")));
    }
}
