using Orvane.Core.HighVolumeDelegates;

/// <summary>Where the player is: main states, the doors between them, the map and the rooms.</summary>
public static partial class GameNotifications
{
    // Main states

    public static event Action? StartMainMenuState;
    public static void RaiseStartMainMenuState() => StartMainMenuState.Tell();

    public static event Action? EnterMapFromMainMenu;
    public static void RaiseEnterMapFromMainMenu() => EnterMapFromMainMenu.Tell();

    public static event Action<bool>? LandingPageLoaded;
    public static void RaiseLandingPageLoaded(bool specialEvent) => LandingPageLoaded.Tell(specialEvent);

    public static event Action? SetupMapState;
    public static void RaiseSetupMapState() => SetupMapState.Tell();

    public static event Action? StartMapState;
    public static void RaiseStartMapState() => StartMapState.Tell();

    public static event Action? StartRoomState;
    public static void RaiseStartRoomState() => StartRoomState.Tell();

    public static event Action? LeaveRoomState;
    public static void RaiseLeaveRoomState() => LeaveRoomState.Tell();

    public static event Action<JXGameState>? StateEntered;
    public static void RaiseStateEntered(JXGameState state) => StateEntered.Tell(state);

    public static event Action? TranstionToRoomFromGame;
    public static void RaiseTransitionToRoomFromGame() => TranstionToRoomFromGame.Tell();

    public static event Action? TranstionToMapFromGTStageComplete;
    public static void RaiseTransitionToMapFromGTStageComplete() => TranstionToMapFromGTStageComplete.Tell();

    public static event Action? OutOfCurrencyStateExit;
    public static void RaiseOutOfCurrencyStateExit() => OutOfCurrencyStateExit.Tell();

    // The loading doors between them

    public static event Action? LoadingTransitionClosing;
    public static void RaiseLoadingTransitionClosing() => LoadingTransitionClosing.Tell();

    public static event Action<LoadingTransitionController.TransitionStage>? LoadingTransitionClosed;
    public static void RaiseLoadingTransitionClosed(LoadingTransitionController.TransitionStage transitionStage) =>
        LoadingTransitionClosed.Tell(transitionStage);

    public static event Action? LoadingTransitionOpening;
    public static void RaiseLoadingTransitionOpening() => LoadingTransitionOpening.Tell();

    public static event Action? LoadingTransitionOpened;
    public static void RaiseLoadingTransitionOpened() => LoadingTransitionOpened.Tell();

    public static void RaisePlayLevelEvent() => JXGameStateManager.Instance.OrNull()?.PopGameState();

    public static event Action? FadeMusic;
    public static void RaiseFadeMusic() => FadeMusic.Tell();

    public static event Action? TransitionActive;
    public static void RaiseTransitionActive() => TransitionActive.Tell();

    // The map

    public static event Action? RegionsAndMapsLoaded;
    public static void RaiseRegionsAndMapsLoaded() => RegionsAndMapsLoaded.Tell();

    public static event Action<string>? TriggerAllAnim;
    public static void RaiseTriggerAllAnim(string animName) => TriggerAllAnim.Tell(animName);

    public static event Action? StarAnimated;
    public static void RaiseStarAnimated() => StarAnimated.Tell();

    public static event Action? TapMapScreen;
    public static void RaiseTapMapScreen() => TapMapScreen.Tell();

    public static event Action? OnMapScreenOpened;
    public static void RaiseMapScreenOpened() => OnMapScreenOpened.Tell();

    public static event Action? OnMapScreenClosed;
    public static void RaiseMapScreenClosed() => OnMapScreenClosed.Tell();

    public static event Action? MOTDDisplayed;
    public static void RaiseMOTDDisplayed() => MOTDDisplayed.Tell();

    public static event Action<bool>? MOTDTimeFrameEvent;
    public static void RaiseMOTDTimeFrameEvent(bool inTimeFrame) => MOTDTimeFrameEvent.Tell(inTimeFrame);

    // Rooms and zones

    /// <summary>Every listener of OnRoomScenesLoadComplete has run.</summary>
    public static event Action? OnRoomScenesLoadCompletePost;
    public static void RaiseRoomScenesLoadCompletePost() => OnRoomScenesLoadCompletePost.Tell();

    public static event Action? OnRoomReady;
    public static void RaiseRoomReady() => OnRoomReady.Tell();

    public static event Action? OnNextRoom;
    public static void RaiseOnNextRoom() => OnNextRoom.Tell();

    public static event Action? OnPreviousRoom;
    public static void RaiseOnPreviousRoom() => OnPreviousRoom.Tell();

    public static event Action? OnGotoGame;
    public static void RaiseOnGotoGame() => OnGotoGame.Tell();

    public static event Action<string>? OnLoadNextZone;
    public static void RaiseLoadNextZone(string zoneId) => OnLoadNextZone.Tell(zoneId);

    public static event Action<string>? OnCameraZoneChanged;
    public static void RaiseCameraZoneChanged(string zoneName) => OnCameraZoneChanged.Tell(zoneName);

    public static event Action<RoomEntityManager.RoomEntityType, bool, SocketZone?>? OnRoomEntitySpawnEvent;
    public static void RaiseRoomEntitySpawnEvent(RoomEntityManager.RoomEntityType entityType, bool spawnIn, SocketZone? zone) =>
        OnRoomEntitySpawnEvent.Tell(entityType, spawnIn, zone);

    public static event Action<bool>? OnSocketStarTapped;
    public static void RaiseSocketStarTapped(bool owned) => OnSocketStarTapped.Tell(owned);

    public static event Action<string>? OnSocketAccentCompleted;
    public static void RaiseOnSocketAccentCompleted(string socketItemJustPlaced) => OnSocketAccentCompleted.Tell(socketItemJustPlaced);

    public static event Action? DiscoverableDoober;
    public static void RaiseDiscoverableDoober() => DiscoverableDoober.Tell();

    public static event Action<CelebrationIntensity>? StartCelebration;
    public static void RaiseStartCelebration(CelebrationIntensity intensity) => StartCelebration.Tell(intensity);

    public static event Action? CelebrationCompleted;
    public static void RaiseCelebrationCompleted() => CelebrationCompleted.Tell();

    public static event Action? OnRoomHUDWidgetActivated;
    public static void RaiseRoomHUDWidgetActivated() => OnRoomHUDWidgetActivated.Tell();

    public static event Action<EventTypeManager>? EventHudStateChanged;
    public static void RaiseEventHudStateChanged(EventTypeManager manager) => EventHudStateChanged.Tell(manager);

    public static event Action? UpdateAllHuds;
    public static void RaiseUpdateAllHUDs() => UpdateAllHuds.Tell();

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

    public static void RaiseZoneLoadingComplete(string zoneId, bool dlcSuccess) => _zoneLoadingComplete.Tell(zoneId, dlcSuccess);
}
