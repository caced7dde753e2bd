using MarzelMatch.Data;

/// <summary>All kinds of live events, in a fixed order. Whoever wants to know something about more than one asks here.</summary>
public class EventManager : Manager<EventManager>
{
    public const string EVENT_HUD_PREVIEW_SETTING = "events_preview_hud";
    public const string EVENT_PREVIEW_ENABLED_SETTING = "events_preview_enabled";
    public const string EVENT_HUD_PREVIEW_UNLOCK_SETTING = "events_preview_unlock_level";
    public const string EVENT_HUD_PREVIEW_MAX_SETTING = "events_preview_max_level";

    /// <summary>The order in which they come. A kind that isn't built yet is an abstract class, and absent.</summary>
    private static Type[] Kinds =>
    [
        typeof(RorevUverEventManager),
        typeof(CommunityEventManager),
        typeof(BattlePassEventManager),
        typeof(LeaguesEventFeatureManager),
        typeof(StreakEventManager),
        typeof(GatherEventManager),
        typeof(GamepieceMiniEventManager),
        typeof(StarMiniEventManager),
        typeof(CandyShopEventManager),
        typeof(SpinTheWheelEventManager),
        typeof(Game.PowerUpDiscount.PowerUpDiscountEventManager),
        typeof(FudgeFrenzyManager),
        typeof(TestYourLuckEventManager),
        typeof(TrackingEventManagerInstance_01),
        typeof(TrackingEventManagerInstance_02),
        typeof(TrackingEventManager_WatchToEarn),
        typeof(DiscountEventManager),
    ];

    private readonly OrderedDictionary<Type, EventTypeManager> _allEventTypes = [];

    /// <summary>A kind has another state now.</summary>
    public static event Action<IEventTypeContext, BaseEvent_BaseState>? OnEventTransition;
    public static void RaiseEventTransition(IEventTypeContext context, BaseEvent_BaseState newState) => OnEventTransition.Tell(context, newState);

    /// <summary>A kind goes on where the saved game had left it.</summary>
    public static event Action<IEventTypeContext, BaseEvent_BaseState>? OnEventSessionStart;
    public static void RaiseEventSessionStart(IEventTypeContext context, BaseEvent_BaseState newState) => OnEventSessionStart.Tell(context, newState);

    /// <summary>The widget that tells a new player that there will be events.</summary>
    public static Template? EventsPreviewHUDWidget => (string)JXProtoDatabase.GetSetting(EVENT_HUD_PREVIEW_SETTING) is { Length: > 0 } path ? JXAssetManager.LoadPrefab(path) : null;

    public static bool ShowEventsPreviewHUD
    {
        get
        {
            if (!JXProtoDatabase.GetSetting(EVENT_PREVIEW_ENABLED_SETTING)) return false;
            var level = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;
            return JXProtoDatabase.GetSetting(EVENT_HUD_PREVIEW_UNLOCK_SETTING) < level && level < JXProtoDatabase.GetSetting(EVENT_HUD_PREVIEW_MAX_SETTING);
        }
    }

    /// <summary>Some kind has something to show by itself, and may.</summary>
    public static bool IsEventDialogReady() => All.Any(static kind => kind.IsEventDialogReady);

    /// <summary>Adds what the player has earned in events for this level.</summary>
    public static void SetupLevelLoadBoosts(LevelLoadParameters lvlParams, string levelName)
    {
        foreach (var kind in All) kind.SetupLevelLoadBoosts(lvlParams, levelName);
    }

    // One kind

    public static T? GetEventManagerStatic<T>() where T : EventTypeManager => Instance.OrNull()?.GetEventManager<T>();
    public static IEventTypeContext? GetEventContextStatic<T>() where T : EventTypeManager => GetEventManagerStatic<T>().OrNull()?.Context;

    public T? GetEventManager<T>() where T : EventTypeManager => GetEventManagerByType(typeof(T)) as T;

    /// <summary>Exactly this class; what several kinds derive from isn't a kind.</summary>
    public EventTypeManager? GetEventManagerByType(Type type) => _allEventTypes.GetValueOrDefault(type);

    public static bool IsEventActiveForAll<T>() where T : EventTypeManager => GetEventManagerStatic<T>().OrNull() is { IsActiveForAll: true } kind && !IsEventStripped(kind);
    public static bool IsEventActiveForMe<T>() where T : EventTypeManager => GetEventManagerStatic<T>().OrNull() is { IsActiveForMe: true } kind && !IsEventStripped(kind);

    // All kinds

    /// <summary>A list of its own: asking a kind can change its state.</summary>
    public List<EventTypeManager> GetAllEventManagers() => [.. _allEventTypes.Values];

    public List<EventTypeManager> GetActiveForMeEventManagers(bool ignorePersistentEvents) => GetActiveForMeEventManagersOfType<EventTypeManager>(ignorePersistentEvents);

    /// <summary>T may be what several kinds derive from.</summary>
    public List<T> GetActiveForMeEventManagersOfType<T>(bool ignorePersistentEvents) where T : EventTypeManager =>
        [.. GetAllEventManagers().OfType<T>().Where(kind => kind.IsActiveForMe && !(ignorePersistentEvents && kind.IsPersistent))];

    /// <param name="time">Unix seconds.</param>
    /// <param name="offsetSecondsFromExpireTime">What ends so soon after it doesn't count.</param>
    public List<IEventTypeContext> GetActiveEventsAtTime(long time, long offsetSecondsFromExpireTime, bool ignorePersistentEvents) =>
    [
        .. GetAllEventManagers().Where(kind => !(ignorePersistentEvents && kind.IsPersistent)).Select(static kind => kind.Context).OfType<IEventTypeContext>()
            .Where(context => context.CurrentEventInstance is { state: not EScheduleState.Stripped } && context.StartTimestamp <= time && time < context.EndTimestamp - offsetSecondsFromExpireTime),
    ];

    public bool AnyWatchToEarnMeetsRequirements() => GetAllEventManagers().Exists(static kind => kind.Context?.WatchToEarn.OrNull()?.MeetsSurfacingRequirements(false) == true);

    /// <summary>What is at stake when a level is given up. Kinds with several widgets show them by themselves.</summary>
    public List<WidgetToEventManager> GetDesperateBuyWidgets() =>
        [.. GetAllEventManagers().Where(static kind => kind.HasActiveDesperateBuyWidget && !kind.HasMultipleActiveDesperateBuyWidget).Select(static kind => new WidgetToEventManager(kind.ActiveDesperateBuyWidget, kind))];

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpression.RegisterFunction("isAnyEventActive", null, static (_, _) => All.Any(static kind => !kind.IsPersistent && kind.IsActiveForAll && kind.Context?.CurrentEventInstance != null));
        VarioManager.OnNewExperimentOverrides += ReloadSchedulers;
        foreach (var type in Kinds.Where(static type => !type.IsAbstract))
        {
            var kind = (EventTypeManager)Object.Add(type);
            _allEventTypes.Add(type, kind);
            kind.Initialize();
        }
    }

    protected override void OnDestroyed() => VarioManager.OnNewExperimentOverrides -= ReloadSchedulers;

    private static List<EventTypeManager> All => Instance.OrNull()?.GetAllEventManagers() ?? [];

    private static bool IsEventStripped(EventTypeManager kind) => kind.Context?.CurrentEventInstance is { state: EScheduleState.Stripped };

    /// <summary>The publisher may have said something new about the calendar.</summary>
    private void ReloadSchedulers()
    {
        foreach (var kind in GetAllEventManagers()) kind.ReloadEventScheduler();
    }
}
