using System.Collections;

/// <summary>The small board comes out of a white light, and the level's own one stands still until it is over.</summary>
public partial class GameBonusManager
{
    private const string BonusLevel = "BonusLevel_01";
    private const float Moment = .75f, FadeToWhite = 1.5f, FadeBack = 1;

    private readonly RoutineHandle _change = new();
    private SceneObject? _bonusRackGO;
    private (string Text, string Name) _mainScript;
    private bool _whiteOverlayFadedIn;

    public static string ReadBonusLevel() => GameTuningManager.Instance.OrNull()?.GetLevel(BonusLevel) ?? "";

    private IEnumerator StartBonusMode()
    {
        if (GameSession.Instance.OrNull() is not { } session || ReadBonusLevel() is not { Length: > 0 } script)
        {
            JXDebugLog.SplunkLog($"There is no level {BonusLevel}.", JXDebugLog.ErrorType.GameEngine);
            yield break;
        }

        GameBusyLockManager.Lock(GameBusyLockManager.LockType.BonusLevelTransition);
        yield return Wait.Seconds(Moment);
        StartFadingWhiteOverlay();
        while (!_whiteOverlayFadedIn) yield return null;

        InitializeBonusRack(session, script);
        GameNotifications.RaiseBonusModeStarted();
        CameraFade.StartAlphaFade(Color.White, true, FadeBack, 0, CameraFade.Die);
        JXFlyOffTextManager.Instance.OrNull()?.SpawnCenteredHeroText(GameSession.Rack!, QLoc.T("Dialogs", "PauseDialog_BonusLevel").ToUpperInvariant() + "!");
        _bonusModeActive = true;
        _bonusMeterCurrent = _bonusBarCurrent = 0;
        yield return Wait.Seconds(Moment);
        GameBusyLockManager.Unlock(GameBusyLockManager.LockType.BonusLevelTransition);
    }

    private IEnumerator EndBonusLevel()
    {
        yield return Wait.Seconds(Moment);
        StartFadingWhiteOverlay();
        while (!_whiteOverlayFadedIn) yield return null;

        BringMainRackBack();
        CameraFade.StartAlphaFade(Color.White, true, FadeBack, 0, CameraFade.Die);
        GameNotifications.RaiseBonusModeEnded();
        if (EarnedMoves is > 0 and var moves) GiveMoves(GameSession.Rack!, moves);
    }

    private static void GiveMoves(Rack rack, int moves)
    {
        rack.AddMoves(moves);
        RackNotifications.Shown.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
        JXFlyOffTextManager.Instance.OrNull()?.SpawnCenteredHeroText(rack, BonusBar.SayMoves(moves));
    }

    private void StartFadingWhiteOverlay()
    {
        _whiteOverlayFadedIn = false;
        CameraFade.StartAlphaFade(Color.White, false, FadeToWhite, 0, () => _whiteOverlayFadedIn = true);
    }

    private void InitializeBonusRack(GameSession session, string script)
    {
        _mainScript = (Rack.LevelScript, Rack.LevelScriptName);
        (Rack.LevelScript, Rack.LevelScriptName) = (script, "BonusLevel");
        var parameters = new LevelLoadParameters { _rackDefinition = RackScript.TryParse(script).CreateRackDef(null), _hintActualSeed = 0 };
        _bonusRackGO = session.InstantiateRackObject("BonusRack");
        ShowBoard(_bonusRackGO);
        var rack = GameSession.Rack!;
        rack.IsBonusRack = true;
        rack.GamePing += OnGamePing;
        rack.Initialize(parameters);
        rack.Begin();
    }

    private void BringMainRackBack()
    {
        (Rack.LevelScript, Rack.LevelScriptName) = _mainScript;
        ShowBoard(GameSession.Instance!.RackObject!);
        _bonusRackGO!.Destroy();
        _bonusRackGO = null;
        _bonusModeActive = false;
        GameSession.RackView!.FruitMan!.TakeOver();
        GameSession.RackView.Layout!.ScreenWidthInTiles = GameSession.Rack!.Dimension.kVisibleTilesWide;
        GameSession.RackView.RefreshGameCamera();
    }

    /// <summary>One of the two, never both.</summary>
    private void ShowBoard(SceneObject board)
    {
        var isMain = board != _bonusRackGO;
        (isMain ? _bonusRackGO! : GameSession.Instance!.RackObject!).IsActive = false;
        board.IsActive = true;
        GameSession.SwitchRack(board);
        if (Game3DManager.Instance.OrNull()?.ForegroundVignetteRoot.OrNull() is { } beside) beside.IsActive = isMain;
        if (isMain) GameSession.GetGameHudControl().OrNull()?.SetRackDef(GameSession.Rack!.RackDef);
    }

    private void OnGamePing(object? sender, GamePingEventArgs ping)
    {
        if (ping.Type != GamePingType.GameOver) return;
        ((Rack)sender!).GamePing -= OnGamePing;
        _change.Start(EndBonusLevel(), this);
    }

    /// <summary>Whoever leaves the level, or begins it again, leaves its own board, also from the middle of the change.</summary>
    public void Leave()
    {
        _change.Stop();
        _bonusModeActive = false;
        GameBusyLockManager.Unlock(GameBusyLockManager.LockType.BonusLevelTransition);
        if (!_bonusRackGO.Exists()) return;
        BringMainRackBack();
        CameraFade.Die();
    }
}
