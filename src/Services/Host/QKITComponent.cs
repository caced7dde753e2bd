using System.Globalization;
using Stage;

/// <summary>Where services that know no stage hear of its ticks and pauses. Its object outlives all scenes and loads.</summary>
public sealed class QKITComponent : Component
{
    public const string ObjectName = "QKIT";

    private static Dictionary<string, Action<bool>> _callbacks = [];
    private static int _callbackKey;
    private static QKITComponent? _singleton;

    public static event Action? PerFrameUpdate;

    public event Action<bool>? OnAppPaused;

    public static QKITComponent Singleton => _singleton.OrNull() ?? Initialize();

    public static QKITComponent Initialize()
    {
        if (_singleton.Exists()) return _singleton;
        var host = new SceneObject(ObjectName);
        Scenes.Keep(host);
        return _singleton = host.Add<QKITComponent>();
    }

    /// <summary>The key under which the one or the other is called, once.</summary>
    public static string RegisterCallback(Action onComplete, Action onError) => RegisterCallback(isComplete => (isComplete ? onComplete : onError)());

    public static string RegisterCallback(Action<bool> callback)
    {
        var key = _callbackKey++.ToString(CultureInfo.InvariantCulture);
        _callbacks[key] = callback;
        return key;
    }

    public void CallbackComplete(string key) => Answer(key, true);

    public void CallbackError(string key) => Answer(key, false);

    protected override void OnFrame() => PerFrameUpdate.Tell();

    protected override void OnPause(bool isPaused) => OnAppPaused.Tell(isPaused);

    protected override void OnDestroyed() => PerFrameUpdate = null;

    private static void Answer(string key, bool isComplete)
    {
        if (_callbacks.Remove(key, out var callback)) callback(isComplete);
    }
}
