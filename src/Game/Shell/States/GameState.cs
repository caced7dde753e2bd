/// <summary>The player is in a level: the board gets what he touches, Escape pauses, and when the game is over the board plays its end.</summary>
public class GameState : MainState
{
    public static GameFlow? GetGameFlow() => GameFlow.GetGameFlow();

    public override void Setup()
    {
        if (Object.Get<GameGestureHandler>() is { } handler) AddListener(handler);
        RackNotifications.Shown.RaiseStartGameState();
        if (GameSession.Rack.Exists() && GameSession.RackView.Exists()) OnRackLoaded();
        RackNotifications.Shown.RackLoaded -= OnRackLoaded;
        RackNotifications.Shown.RackLoaded += OnRackLoaded;
    }

    protected override void OnFirstRun()
    {
        JXStateTracker.Push(JXStateTracker.State.InLevel, GameSession.Rack.OrNull()?.RackDef?.LevelName);
        Init();
        if (GameHardwareManager.Instance.OrNull() is not { } hardware || GameSession.GetGameHudControl() is not { } hud) return;
        hardware.ToggleExitCallback(hud.HardwarePauseLevel);
        JXHardware.Singleton.BackButtonTooEarlyCallback = hud.PauseLevelSoon;
    }

    protected override void OnDestroyed()
    {
        JXStateTracker.Pop(JXStateTracker.State.InLevel);
        Exit();
        GameHardwareManager.Instance.OrNull()?.ToggleExitCallback(null);
        JXHardware.Singleton.BackButtonTooEarlyCallback = null;
        RackNotifications.Shown.RaiseLeaveGameState();
        RackNotifications.Shown.RackLoaded -= OnRackLoaded;
        if (GameSession.Rack.Exists()) GameSession.Rack.GamePing -= OnGamePing;
    }

    private static void OnRackLoaded()
    {
        if (!GameSession.Rack.Exists()) return;
        GameSession.Rack.GamePing -= OnGamePing;
        GameSession.Rack.GamePing += OnGamePing;
    }

    private static void OnGamePing(object? sender, GamePingEventArgs ping)
    {
        if (ping.Type == GamePingType.GameOver && GameSession.Rack.Exists()) GameSession.Rack.ActionManager.QueueAction<RackActionGameOver>(null);
    }
}
