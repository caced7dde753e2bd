using System.Globalization;
using Orvane.Core.JsonUtil;
using Stage;

namespace Orvane.Core.OstelScriptHelper;

/// <summary>Brings the answers of plug-ins to those who have asked. A plug-in knows only the object's name and the number that it was given.</summary>
public sealed class PluginCallbackBridge : Component
{
    public const string ObjectName = "PluginCallbackBridge";

    private const int maxCallbacks = 1024;

    private static PluginCallbackBridge? _instance;

    private readonly Lock _callbacksLockObject = new();
    private readonly Dictionary<string, (bool KeepRegisteredOnCallback, Action<PluginCallbackResult> Callback)> _callbacks = [];
    private int _callbackIndex;

    public static PluginCallbackBridge Instance
    {
        get
        {
            if (_instance.Exists()) return _instance;
            var host = new SceneObject(ObjectName);
            Scenes.Keep(host);
            return _instance = host.Add<PluginCallbackBridge>();
        }
    }

    /// <summary>When too many wait already, the number that comes back is never answered.</summary>
    public static string? RegisterPluginCallback(Action<PluginCallbackResult>? callback, bool keepRegisteredOnCallback = false)
    {
        if (callback == null) return null;
        var bridge = Instance;
        lock (bridge._callbacksLockObject)
        {
            var id = (++bridge._callbackIndex).ToString(CultureInfo.InvariantCulture);
            if (bridge._callbacks.Count < maxCallbacks) bridge._callbacks[id] = (keepRegisteredOnCallback, callback);
            return id;
        }
    }

    /// <summary>For who wants to hear texts alone.</summary>
    public static string? RegisterCallback(Action<PluginCallbackData>? callback, bool keepRegisteredOnCallback = false) => callback == null
        ? null
        : RegisterPluginCallback(answer => callback(new PluginCallbackData(answer.CallbackId!, answer.Data, answer.Error)), keepRegisteredOnCallback);

    public static bool UnregisterCallback(string? callbackId)
    {
        if (callbackId == null) return false;
        var bridge = Instance;
        lock (bridge._callbacksLockObject) return bridge._callbacks.Remove(callbackId);
    }

    public void InvokeCallback(string rawResponse)
    {
        if (Json.Deserialize(rawResponse) is not JsonMap answer || answer.GetValueOrDefault("callbackId") is not string id) return;
        Action<PluginCallbackResult> callback;
        lock (_callbacksLockObject)
        {
            if (!_callbacks.TryGetValue(id, out var waiting)) return;
            if (!waiting.KeepRegisteredOnCallback) _callbacks.Remove(id);
            callback = waiting.Callback;
        }

        callback(new PluginCallbackResult(id, answer.GetValueOrDefault("data"), answer.GetValueOrDefault("error")));
    }
}
