using System.Collections;
using static LoadingTransitionController;

/// <summary>
/// While a level is played the game does nothing else: no saving, no copies, no signing in, no question whether the publisher is there. It makes up
/// for that on the map and in rooms. The doors between them are also the moment to let go of what isn't needed any more.
/// </summary>
public sealed class BackgroundActivityManager : Component
{
    private const float kDelayBeforeSwitchingState = .05f;

    /// <summary>So that the three groups of work don't meet in one picture.</summary>
    private const float Stagger = .1f;

    private bool _clearAnimRef;
    private bool _evictRegionChange;
    private bool _evictAll;

    /// <summary>Whether anything but the level may happen now.</summary>
    public static bool IsBackgroundActivityEnabled { get; private set; } = true;

    public void EnableBackgroundActivity(float delay) => StartRoutine(Enable(delay));

    public void DisableBackgroundActivity(float delay) => StartRoutine(Disable(delay));

    protected override void OnCreated()
    {
        GameNotifications.LoadingTransitionClosed += OnLoadingTransitionClosed;
        JXEngineNotifications.GameDidLoad += OnGameLoad;
        RackNotifications.Shown.StartLevel += OnStartLevel;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.LoadingTransitionClosed -= OnLoadingTransitionClosed;
        JXEngineNotifications.GameDidLoad -= OnGameLoad;
        RackNotifications.Shown.StartLevel -= OnStartLevel;
    }

    private static void FreeMemory(JXAssetManager.CachePolicy policy)
    {
        JXAssetManager.ClearAssetCache(policy);
        GC.Collect();
    }

    private static IEnumerator Disable(float delay)
    {
        if (!IsBackgroundActivityEnabled) yield break;
        IsBackgroundActivityEnabled = false;
        if (delay != 0) yield return Wait.Seconds(delay);
        if (IsBackgroundActivityEnabled) yield break;
        Packages.Net?.NetStatus.StopPeriodicCheck();
        if (JXGameManager.Instance.OrNull() is { } game) game.AutomaticCloudSyncDisabled = game.AutomaticBlobSaveDisabled = true;
        JXOrvaneAuthInitializer.AuthCheckDisabled = true;
        if (CrossGameManager.Instance.OrNull() is { } games) games.BriselRewardsSyncEnabled = false;
        JXCrashReportingManager.LeaveBreadcrumb("Disable Background Activity");
    }

    /// <summary>Whoever switches it off meanwhile stops what is left of it.</summary>
    private static IEnumerator Enable(float delay)
    {
        if (IsBackgroundActivityEnabled) yield break;
        JXCrashReportingManager.LeaveBreadcrumb("Enable Background Activity - Start");
        IsBackgroundActivityEnabled = true;
        if (delay != 0) yield return Wait.Seconds(delay);
        if (!IsBackgroundActivityEnabled) yield break;
        World.Find(SimpleGameObjectPoolSystem.kParentObjectName)?.Destroy();
        JXOrvaneAuthInitializer.AuthCheckDisabled = false;
        if (CrossGameManager.Instance.OrNull() is { } games) games.BriselRewardsSyncEnabled = true;
        yield return Wait.Seconds(Stagger);
        if (!IsBackgroundActivityEnabled) yield break;
        JXGameManager.SaveUserBlobImmediate(true);
        if (JXGameManager.Instance.OrNull() is { } game) game.AutomaticCloudSyncDisabled = game.AutomaticBlobSaveDisabled = false;
        yield return Wait.Seconds(Stagger);
        if (!IsBackgroundActivityEnabled) yield break;
        Packages.Net?.NetStatus.StartPeriodicCheck();
        FreeMemory(JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit);
        JXCrashReportingManager.LeaveBreadcrumb("Enable Background Activity - End");
    }

    private void OnGameLoad()
    {
        _clearAnimRef = JXProtoDatabase.GetSetting("clear_animation_ref");
        _evictRegionChange = JXProtoDatabase.GetSetting("evict_region_change");
        _evictAll = JXProtoDatabase.GetSetting("evict_all");
    }

    /// <summary>From the title and the map one comes to a level without a door.</summary>
    private void OnStartLevel() => DisableBackgroundActivity(kDelayBeforeSwitchingState);

    private void OnLoadingTransitionClosed(TransitionStage transitionStage)
    {
        var policy = _evictAll ? JXAssetManager.CachePolicy.EvictAll : JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit;
        switch (transitionStage)
        {
            case TransitionStage.ToMap:
                EnableBackgroundActivity(kDelayBeforeSwitchingState);
                if (_evictAll) JXAssetManager.ClearAssetCache(policy);
                break;
            case TransitionStage.ToRoom:
                EnableBackgroundActivity(kDelayBeforeSwitchingState);
                if (_clearAnimRef) AnimatorManager.Instance.OrNull()?.ClearAnimationReferences();
                FreeMemory(_evictRegionChange && !_evictAll ? JXAssetManager.CachePolicy.EvictOnRegionChange : policy);
                break;
            case TransitionStage.ToGame:
                DisableBackgroundActivity(kDelayBeforeSwitchingState);
                FreeMemory(policy);
                break;
        }
    }
}
