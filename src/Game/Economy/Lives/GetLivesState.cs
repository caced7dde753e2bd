using System.Collections;

/// <summary>The player is out of lives: he fills them up for gold and plays on, or goes back to the map.</summary>
public class GetLivesState : JXGameState
{
    protected ModalDialog? _dialog;

    /// <summary>The level that he wanted to play.</summary>
    public ProtoArcadeLevel? SelectedLevel;

    public override void OnEnterState()
    {
        MapHudController.Instance.OrNull()?.SetButtonStatus(false);
        base.OnEnterState();
        StartState();
    }

    public override void OnExitState()
    {
        if (_dialog.Exists()) JXUIManager.Instance.OrNull()?.CloseDialog(_dialog.Object);
        MapHudController.Instance.OrNull()?.SetButtonStatus(true);
        ExitState();
        base.OnExitState();
    }

    protected virtual void StartState()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        StartRoutine(GetLives());
    }

    protected virtual void ExitState()
    {
        StopRoutines();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    protected virtual IEnumerator GetLives()
    {
        if (GameLivesManager.Instance.OrNull() is not { } lives || lives.AreLivesFull())
        {
            yield return null;
            if (TransitionManager.Instance.OrNull() is { IsGameState: true }) yield return ShowFillLivesConfirmDialog();
            else Pop();
            yield break;
        }

        while (true)
        {
            string?[] answer = ["Cancel"];
            _dialog = ModalDialog.DoModal<GetLivesDialog>();
            yield return ModalDialog.WaitOnClose(_dialog, answer);
            if (answer[0] != "Purchase" || lives.AreLivesFull())
            {
                yield return CancelAction();
                yield break;
            }

            if (lives.FillLives(true, "purchase"))
            {
                yield return ShowFillLivesConfirmDialog();
                yield break;
            }

            var refusal = InventoryHelper.PushOutOfCurrencyState(
                GameProtoDatabase.GetHardCostCurrencyName(), lives.GetCostToFillLives() - InventoryHelper.GetHardCurrencyOwned());
            while (refusal.Exists()) yield return null;
        }
    }

    protected virtual IEnumerator ShowFillLivesConfirmDialog()
    {
        _dialog = ModalDialog.DoModal<LiveFillConfirmDialog>();
        while (_dialog.Exists() && _dialog.IsOpen) yield return null;
        HaveNewLifeRestartLevel();
    }

    protected virtual IEnumerator CancelAction()
    {
        yield return null;
        Pop();
        GoBackToMap();
    }

    /// <summary>Where a level was on the screen, it begins again.</summary>
    protected void HaveNewLifeRestartLevel()
    {
        JXGameManager.SaveUserBlobImmediate(true);
        var level = TransitionManager.Instance.OrNull() is { IsGameState: true } ? GameSession.Rack.OrNull()?.RackDef.Level : null;
        Pop();
        if (level == null) return;
        LevelCosts.AddLife();
        LevelNodesBarState.StartGameLevel(level);
    }

    private static void GoBackToMap()
    {
        if (TransitionManager.Instance.OrNull() is not { } transitions) return;
        transitions.LoadLevels = true;
        if (transitions.IsGameState) transitions.ToggleBetweenGameAndOtherStates(null);
    }

    private void Pop() => JXGlobals.GetManager<JXGameStateManager>()?.PopGameState(this);
}
