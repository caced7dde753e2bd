using System.Collections;
using System.Globalization;
using MarzelMatch.Subscription;

/// <summary>The player is out of lives: he fills them up for gold and plays on, or goes back to the map.</summary>
public class GetLivesState : JXGameState
{
    protected ModalDialog? _dialog;

    /// <summary>The level that he wanted to play.</summary>
    public ProtoArcadeLevel? SelectedLevel;

    /// <summary>He plays, and wants to begin anew. Without a life he goes on where he was.</summary>
    private static bool IsPlaying => TransitionManager.Instance.OrNull() is { IsGameState: true } && GameSession.Rack.OrNull() is { WinLose.IsOver: false };

    /// <summary>He was still choosing between another attempt and the way home, and only looked after his lives: he comes back to that.</summary>
    private static bool IsChoosing => JXUIManager.Instance.OrNull()?.GetOpenDialog<PostLevelOutOfMovesDialog>().OrNull() is { IsOpen: true };

    /// <summary>He has gone to get gold for them, and buys them when he comes back with enough.</summary>
    private bool _wantsToBuy;

    public override void OnEnterState()
    {
        JXHud.SetPursesUsable(false);
        base.OnEnterState();
        StartState();
    }

    public override void OnExitState()
    {
        if (_dialog.Exists()) Dialogs.Close(_dialog);
        JXHud.SetPursesUsable(true);
        ExitState();
        base.OnExitState();
    }

    /// <summary>Asks once more.</summary>
    public void Restart()
    {
        StopRoutines();
        StartRoutine(GetLives());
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
        while (SubscriptionManager.IsWithPlayer) yield return null;
        if (GameLivesManager.Instance.OrNull() is not { } lives || lives.AreLivesFull())
        {
            yield return null;
            if (TransitionManager.Instance.OrNull() is { IsGameState: true }) yield return ShowFillLivesConfirmDialog();
            else Leave();
            yield break;
        }

        if (!_wantsToBuy || lives.GetCostToFillLives() > InventoryHelper.GetHardCurrencyOwned())
        {
            _wantsToBuy = false;
            string?[] answer = ["Cancel"];
            var starter = StarterPackConditions() ? ModalDialog.DoModal<GetLivesStarterDialog>() : null;
            _dialog = starter.OrNull() ?? ModalDialog.DoModal<GetLivesDialog>();
            yield return ModalDialog.WaitOnClose(_dialog, answer);
            if (_dialog is GetLivesStarterDialog && answer[0] is "Starterpack" or "Cancel") // though it has gone by now
                StatManager.TrackCount(
                    "dialog", "starter_pack", answer[0] == "Cancel" ? "click_close" : "click_buy", "ooe", "",
                    GameProgressManager.GetLastUnlockedLevelName(), 1);
            if (answer[0] == "Starterpack")
            {
                StarterPackHelper.BuyStarterPack("lives", starter!.ItemCode); // this state begins anew after it
                yield break;
            }

            if (answer[0] == "WatchVideo")
            {
                yield return WatchVideo();
                yield break;
            }

            if (answer[0] == "Subscription") yield break; // the membership leads on from here
            if (answer[0] != "Purchase" || lives.AreLivesFull())
            {
                yield return CancelAction();
                yield break;
            }
        }

        _wantsToBuy = !lives.FillLives(true, "purchase");
        // This state begins anew after it.
        if (!_wantsToBuy) yield return ShowFillLivesConfirmDialog();
        else
            InventoryHelper.PushOutOfCurrencyState(
                GameProtoDatabase.GetHardCostCurrencyName(), lives.GetCostToFillLives() - InventoryHelper.GetHardCurrencyOwned());
    }

    /// <summary>Who can't pay for lives, and may have the pack that brings them.</summary>
    protected virtual bool StarterPackConditions() =>
        Packages.IsOnline && StarterPackHelper.ExperimentAllows() && StarterPackHelper.GetPackage() != null
        && GameLivesManager.Instance.OrNull() is { } lives && lives.GetLivesCount() == 0
        && InventoryHelper.GetHardCurrencyOwned() < lives.GetCostToFillLives()
        && Random.Shared.Next(100) < JXQRuntime.GetOrDefault("starter_pack_outoflives_contextual_chance", 100);

    /// <summary>One life for a clip. Who closes it early may choose again.</summary>
    protected IEnumerator WatchVideo()
    {
        if (!Packages.IsOnline)
        {
            JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
            yield break;
        }

        if (WatchToEarnOutOfLivesManager.Instance.OrNull() is not { } offer)
        {
            yield return CancelAction();
            yield break;
        }

        var isEarned = false;
        yield return offer.DisplayAdvertisement(success => isEarned = success, WatchToEarnOutOfLivesManager.AD_PLACEMENT);
        if (!isEarned)
        {
            yield return GetLives();
            yield break;
        }

        var watched = offer.GetWatchCountToday().ToString(CultureInfo.InvariantCulture);
        GameLivesManager.Instance.OrNull()?.AddLives(1, null,
            StatManager.econReasonField("w2e", "out_of_lives", watched, GameProgressManager.GetLastUnlockedLevelName(), "lives"));
        _dialog = ModalDialog.DoModal<WatchToEarnCongratsDialog>();
        while (_dialog.Exists() && _dialog.IsOpen) yield return null;
        HaveNewLifeRestartLevel();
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
        Leave();
        if (IsPlaying || IsChoosing) yield break;
        if (GoldenTicketManager.Instance.OrNull()?.OfferInsteadOfLives(SelectedLevel) != true && TransitionManager.Instance.OrNull() is { IsGameState: false })
            CrossPromoDialog.OfferInsteadOfLives();
        GoBackToMap();
    }

    /// <summary>Where a level was on the screen, it begins again.</summary>
    protected void HaveNewLifeRestartLevel()
    {
        JXGameManager.SaveUserBlobImmediate(true);
        if (IsPlaying && GameSession.GetGameHudControl() is { } hud)
        {
            Leave();
            hud.RestartLevel();
            return;
        }

        var level = TransitionManager.Instance.OrNull() is { IsGameState: true } && !IsChoosing ? GameSession.Rack.OrNull()?.RackDef.Level : null;
        Leave();
        if (level == null) return;
        if (GameLivesManager.Instance.OrNull() is { } lives) LevelCosts.AddLife(lives);
        LevelNodesBarState.StartGameLevel(level);
    }

    protected static void GoBackToMap()
    {
        if (TransitionManager.Instance.OrNull() is not { } transitions) return;
        transitions.ReturnToLevels();
        if (transitions.IsGameState) transitions.ToggleBetweenGameAndOtherStates(null);
    }
}
