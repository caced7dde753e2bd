/// <summary>A state with a scene of its own: the map, a level, the rooms. Only one of them is there at a time.</summary>
public abstract class MainState : JXGameState
{
    public enum MainStateEnum
    {
        Map = 0,
        Game = 1,
        Room = 2,
    }

    public const string SCENE_TYPE = "main_state";

    private static string[] _mainScenes = ["Map", "Game", "RoomManager"];

    /// <summary>The scene stands: it begins with this state.</summary>
    public void Init()
    {
        if (TransitionManager.Instance.OrNull() is { } transitions) transitions.CurrentState = this;
        JXGameStateManager.Instance.OrNull()?.PushGameState<JXGameState>(this);
        JXEngineNotifications.RaiseMainSceneLoaded(this);
    }

    public void Exit()
    {
        JXGameStateManager.Instance.OrNull()?.PopAllGameStates();
        if (Object.Exists()) Object.Destroy();
    }

    /// <summary>A wish of the player's: nothing happens while he is on his way already.</summary>
    public void ToggleBetweenMapAndRoomState()
    {
        if (Journeys.IsUnderWay) return;
        switch (this)
        {
            case MapState:
                MapCameraManager.Instance.OrNull()?.RemoveInteractableMapElements();
                SwitchMainState(MainStateEnum.Room, false, null);
                break;
            case RoomState:
                SwitchMainState(MainStateEnum.Map, false, null);
                break;
        }

        if (TransitionManager.Instance.OrNull() is { } transitions) transitions.TransitionFromLevel = false;
    }

    /// <summary>Closes the doors that belong to the way, exchanges the scene behind them, and then calls back.</summary>
    public void SwitchMainState(MainStateEnum newState, bool useLoadingScreen, Action? TransitionCompleteCallback)
    {
        if (SceneTransitionManager.Instance.OrNull() is not { } scenes) return;
        var complete = TransitionCompleteCallback;
        if (this is GameState && newState == MainStateEnum.Room)
            complete = () =>
            {
                TransitionCompleteCallback?.Invoke();
                GameNotifications.RaiseTransitionToRoomFromGame();
            };
        if (scenes.Join(SCENE_TYPE, _mainScenes[(int)newState], complete)) return;
        var screen = TakeLoadingScreen();
        if (newState == MainStateEnum.Room) GameSession.LevelRestarted = GameSession.TransitionToLevel = false;
        if (newState == MainStateEnum.Map) GameProgressManager.InviteAgain();
        JXEngineNotifications.RaiseLevelTransition();
        var stage = TransitionManager.Instance.OrNull()?.GetLoadingTransitionController(screen) == null
            ? LoadingTransitionController.TransitionStage.NA
            : newState switch
            {
                MainStateEnum.Map => LoadingTransitionController.TransitionStage.ToMap,
                MainStateEnum.Game => LoadingTransitionController.TransitionStage.ToGame,
                _ => LoadingTransitionController.TransitionStage.ToRoom,
            };
        scenes.SceneUnloadTransitionLoad(SCENE_TYPE, stage, _mainScenes[(int)newState], complete, screen, false);
    }

    private TransitionManager.LoadingScreen TakeLoadingScreen()
    {
        if (this is not MapState map) return this is GameState or RoomState ? TransitionManager.LoadingScreen.Animated : TransitionManager.LoadingScreen.Static;
        var isContract = map.isContractScene;
        map.isContractScene = false;
        return isContract ? TransitionManager.LoadingScreen.Black : TransitionManager.LoadingScreen.Static;
    }
}
