using Orvane.Core.HighVolumeDelegates;

/// <summary>Where the player is: main states, the doors between them, the map and the rooms.</summary>
public static partial class GameNotifications
{
    // Main states

    public static event Action? StartMainMenuState;
    public static void RaiseStartMainMenuState() => StartMainMenuState?.Invoke();

    public static event Action? EnterMapFromMainMenu;
    public static void RaiseEnterMapFromMainMenu() => EnterMapFromMainMenu?.Invoke();

    public static event Action<bool>? LandingPageLoaded;
    public static void RaiseLandingPageLoaded(bool specialEvent) => LandingPageLoaded?.Invoke(specialEvent);

    public static event Action? SetupMapState;
    public static void RaiseSetupMapState() => SetupMapState?.Invoke();

    public static event Action? StartMapState;
    public static void RaiseStartMapState() => StartMapState?.Invoke();

    public static event Action? StartRoomState;
    public static void RaiseStartRoomState() => StartRoomState?.Invoke();

    public static event Action? LeaveRoomState;
    public static void RaiseLeaveRoomState() => LeaveRoomState?.Invoke();

    public static event Action<JXGameState>? StateEntered;
    public static void RaiseStateEntered(JXGameState state) => StateEntered?.Invoke(state);

    public static event Action? TranstionToRoomFromGame;
    public static void RaiseTransitionToRoomFromGame() => TranstionToRoomFromGame?.Invoke();

    public static event Action? TranstionToMapFromGTStageComplete;
    public static void RaiseTransitionToMapFromGTStageComplete() => TranstionToMapFromGTStageComplete?.Invoke();

    public static event Action? OutOfCurrencyStateExit;
    public static void RaiseOutOfCurrencyStateExit() => OutOfCurrencyStateExit?.Invoke();

    // The loading doors between them

    public static event Action? LoadingTransitionClosing;
    public static void RaiseLoadingTransitionClosing() => LoadingTransitionClosing?.Invoke();

    public static event Action<LoadingTransitionController.TransitionStage>? LoadingTransitionClosed;
    public static void RaiseLoadingTransitionClosed(LoadingTransitionController.TransitionStage transitionStage) =>
        LoadingTransitionClosed?.Invoke(transitionStage);

    public static event Action? LoadingTransitionOpening;
    public static void RaiseLoadingTransitionOpening() => LoadingTransitionOpening?.Invoke();

    public static event Action? LoadingTransitionOpened;
    public static void RaiseLoadingTransitionOpened() => LoadingTransitionOpened?.Invoke();

    public static event Action? TransitionActive;
    public static void RaiseTransitionActive() => TransitionActive?.Invoke();

    public static event Action? FadeMusic;
    public static void RaiseFadeMusic() => FadeMusic?.Invoke();

    // The map

    public static event Action? RegionsAndMapsLoaded;
    public static void RaiseRegionsAndMapsLoaded() => RegionsAndMapsLoaded?.Invoke();

    public static event Action<string>? TriggerAllAnim;
    public static void RaiseTriggerAllAnim(string animName) => TriggerAllAnim?.Invoke(animName);

    public static event Action? StarAnimated;
    public static void RaiseStarAnimated() => StarAnimated?.Invoke();

    public static event Action? TapMapScreen;
    public static void RaiseTapMapScreen() => TapMapScreen?.Invoke();

    public static event Action? OnMapScreenOpened;
    public static void RaiseMapScreenOpened() => OnMapScreenOpened?.Invoke();

    public static event Action? OnMapScreenClosed;
    public static void RaiseMapScreenClosed() => OnMapScreenClosed?.Invoke();

    public static event Action? MOTDDisplayed;
    public static void RaiseMOTDDisplayed() => MOTDDisplayed?.Invoke();

    public static event Action<bool>? MOTDTimeFrameEvent;
    public static void RaiseMOTDTimeFrameEvent(bool inTimeFrame) => MOTDTimeFrameEvent?.Invoke(inTimeFrame);

    // Rooms and zones

    /// <summary>Every listener of OnRoomScenesLoadComplete has run.</summary>
    public static event Action? OnRoomScenesLoadCompletePost;
    public static void RaiseRoomScenesLoadCompletePost() => OnRoomScenesLoadCompletePost?.Invoke();

    public static event Action? OnRoomReady;
    public static void RaiseRoomReady() => OnRoomReady?.Invoke();

    public static event Action? OnNextRoom;
    public static void RaiseOnNextRoom() => OnNextRoom?.Invoke();

    public static event Action? OnPreviousRoom;
    public static void RaiseOnPreviousRoom() => OnPreviousRoom?.Invoke();

    public static event Action? OnGotoGame;
    public static void RaiseOnGotoGame() => OnGotoGame?.Invoke();

    public static event Action<string>? OnLoadNextZone;
    public static void RaiseLoadNextZone(string zoneId) => OnLoadNextZone?.Invoke(zoneId);

    public static event Action<string>? OnCameraZoneChanged;
    public static void RaiseCameraZoneChanged(string zoneName) => OnCameraZoneChanged?.Invoke(zoneName);

    public static event Action? OnMaxCameraZoomOut;
    public static void RaiseMaxCameraZoomOut() => OnMaxCameraZoomOut?.Invoke();

    public static event Action<Camera, Vector2>? OnFactoryScreenClicked;
    public static void RaiseFactoryScreenClicked(Camera camera, Vector2 screenPos) => OnFactoryScreenClicked?.Invoke(camera, screenPos);


    public static event Action<RoomEntityManager.RoomEntityType, bool, SocketZone>? OnRoomEntitySpawnEvent;
    public static void RaiseRoomEntitySpawnEvent(RoomEntityManager.RoomEntityType entityType, bool spawnIn, SocketZone zone) =>
        OnRoomEntitySpawnEvent?.Invoke(entityType, spawnIn, zone);

    public static event Action<bool>? OnSocketStarTapped;
    public static void RaiseSocketStarTapped(bool owned) => OnSocketStarTapped?.Invoke(owned);

    public static event Action<string>? OnSocketAccentCompleted;
    public static void RaiseOnSocketAccentCompleted(string socketItemJustPlaced) => OnSocketAccentCompleted?.Invoke(socketItemJustPlaced);

    public static event Action? DiscoverableDoober;
    public static void RaiseDiscoverableDoober() => DiscoverableDoober?.Invoke();

    public static event Action<CelebrationIntensity>? StartCelebration;
    public static void RaiseStartCelebration(CelebrationIntensity intensity) => StartCelebration?.Invoke(intensity);

    public static event Action? CelebrationCompleted;
    public static void RaiseCelebrationCompleted() => CelebrationCompleted?.Invoke();

    public static event Action? OnRoomHUDWidgetActivated;
    public static void RaiseRoomHUDWidgetActivated() => OnRoomHUDWidgetActivated?.Invoke();

    public static event Action<EventTypeManager>? EventHudStateChanged;
    public static void RaiseEventHudStateChanged(EventTypeManager manager) => EventHudStateChanged?.Invoke(manager);

    public static event Action? UpdateAllHuds;
    public static void RaiseUpdateAllHUDs() => UpdateAllHuds?.Invoke();

    // Special cases

    /// <summary>The room's scenes stand. Many listen, and most leave again in their own handler.</summary>
    public static HighVolumeDelegateAdvanced<EventArgs> OnRoomScenesLoadComplete = new();

    public static void RaiseRoomScenesLoadComplete() => OnRoomScenesLoadComplete.Invoke(null, EventArgs.Empty);

    private static Action<string, bool>? _zoneLoadingComplete;

    /// <summary>A zone change has ended; false when the zone's content could not be made ready. A handler counts once.</summary>
    public static event Action<string, bool>? OnZoneLoadingComplete
    {
        add => _zoneLoadingComplete = _zoneLoadingComplete - value + value;
        remove => _zoneLoadingComplete -= value;
    }

    public static void RaiseZoneLoadingComplete(string zoneId, bool dlcSuccess) => _zoneLoadingComplete?.Invoke(zoneId, dlcSuccess);
}
