/// <summary>A bar over a thing of the world that fills in a given time, calls back and is gone.</summary>
public class JXProgressBar : Component
{
    public const string TemplatePath = "UIPrefabs/ProgressBar";

    private ProgressBar? _slider;
    private float _totalTime;
    private float _invTotalTime;
    private float _currentTime;
    private Action? _callback;

    public static void Create(SceneObject followObj, float seconds, Action? callback)
    {
        var template = JXAssetManager.LoadPrefab(TemplatePath, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit);
        if (template == null || !JXUIManager.HasLoaded) return;
        JXUIManager.Instance!.CreateUIElement<JXProgressBar>(template)?.Setup(followObj, seconds, callback);
    }

    public void Setup(SceneObject followObj, float seconds, Action? callback)
    {
        _slider = Object.Get<ProgressBar>();
        (_totalTime, _invTotalTime, _currentTime, _callback) = (seconds, 1 / seconds, 0, callback);
        if (_slider.Exists()) _slider.Value = 0;
        if (Object.Get<JXUIFollowTarget>() is { } follower) follower.Target = followObj;
    }

    protected override void OnFrame()
    {
        if (_currentTime < _totalTime)
        {
            _currentTime += StageClock.Delta;
            if (_slider.Exists()) _slider.Value = _currentTime * _invTotalTime;
            return;
        }

        _callback?.Invoke();
        Object.Destroy();
    }
}
