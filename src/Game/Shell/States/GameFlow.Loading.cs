using System.Collections;

/// <summary>Building the board of an attempt.</summary>
public partial class GameFlow
{
    private const float OverlayTime = .5f;

    /// <summary>Nobody should stand before a door for ever.</summary>
    private const float Patience = 15;

    private IEnumerator WaitToLoadNewRack(LevelLoadParameters parameters)
    {
        JXCrashReportingManager.LeaveBreadcrumb("WaitToLoadNewRack Begin");
        if ((GameSession.LevelRestarted || GameSession.TransitionToLevel) && !TesselSimulator.IsSimulating)
        {
            var isFading = true;
            CloseDoor(OverlayTime, () => isFading = false);
            while (isFading) yield return null;
        }

        GameSession.Reset();
        yield return DoWaitForDeferredObjectDestruction();
        RackNotifications.Shown.RaiseWillCreateRackDef(parameters);
        if (!TryCreateRack(parameters)) yield break;

        InitializeRackView();
        SetFlowState(GameFlowState.None);
        var start = StageClock.UnscaledNow;
        while (JXGameManager.CloudSyncIsBusy || (WaitsForHud && !GameSession.GetGameHudControl().Exists()))
        {
            if (StageClock.UnscaledNow - start > Patience)
            {
                GiveUp(JXGameManager.CloudSyncIsBusy ? "The saved game is still being brought in line" : "What stands around the board didn't come");
                yield break;
            }

            yield return null;
        }

        LevelCosts.Take();
        RackNotifications.Shown.RaiseRackLoaded();
        JXCrashReportingManager.LeaveBreadcrumb("WaitToLoadNewRack End");
    }

    private bool TryCreateRack(LevelLoadParameters parameters)
    {
        using var timer = new JXTimer("building boards");
        var reason = "";
        try
        {
            LegendsManager.Instance.OrNull()?.InitLegendGameData(parameters._level?.name);
            _gameSession!.CreateRackForLevel(parameters);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            reason = error.ToString(); // whatever it is, nobody should be left behind a closed door
        }

        if (reason == "" && GameSession.InitializedRack.Exists()) return true;
        GiveUp($"The board could not be built. {reason}");
        return false;
    }

    private void InitializeRackView()
    {
        _rackView = GameSession.RackView.OrNull();
        if (_rackView.Exists()) _screens.Add(_rackView.Object);
    }

    /// <summary>A level that can't be shown costs nothing, and leads back to where the player came from.</summary>
    private static void GiveUp(string reason)
    {
        JXDebugLog.SplunkLog($"A level was given up: {reason}", JXDebugLog.ErrorType.GameEngine, "", JXDebugLog.LogLevel.ERROR);
        LevelNotice.ShowCannotBeLoaded();
        if (TransitionManager.Instance.OrNull() is not { } transitions) return;
        transitions.LoadLevels = true;
        transitions.ToggleBetweenGameAndOtherStates(null);
    }

    /// <summary>A board is built anew behind a closed door, which stays closed for that long.</summary>
    private static void CloseDoor(float duration, Action onComplete)
    {
        if (TransitionManager.Instance.OrNull() is not { } transitions
            || transitions.GetLoadingTransitionController(TransitionManager.LoadingScreen.Animated).OrNull() is not { } door)
        {
            onComplete();
            return;
        }

        door.DoDoorAnim(
            true, LoadingTransitionController.TransitionStage.ToGame, MapRegionManager.TransitionType.None, () => transitions.StartRoutine(Steps()), null);

        IEnumerator Steps()
        {
            yield return Wait.Seconds(duration);
            onComplete();
        }
    }
}
