using System.Collections;

/// <summary>
/// The end of a won level. What the player has won is written down before anything is shown of it, so that neither a dialog that fails nor
/// a game that is closed can take it away.
/// </summary>
public partial class CheckForWinLossState
{
    private const float LongestOutro = 4;

    private bool _winHandled;
    private bool _showsWin;
    private bool _isNewLevelWin;

    private static bool HasSeenEnough => Input.Mouse.WasPressed || UiKeys.GoOn;

    private IEnumerator HandleWin()
    {
        if (_winHandled)
        {
            // Something that was opened from the dialog has been left.
            if (!_showsWin) PopStateAndReturnToMap(true);
            yield break;
        }

        _winHandled = _showsWin = true;
        GameHardwareManager.Instance.OrNull()?.SetBackButtonEnabled(false);
        var rack = GameSession.Rack!;
        _isNewLevelWin = GameProgressManager.Instance.OrNull()?.NewLevelBeaten(rack.RackDef.LevelName) == true;
        if (_isNewLevelWin) rack.SetStarsForWin(Math.Max(1, (int)rack.Stars));
        if (_isNewLevelWin && rack.RackDef.Level?.levelNum == GoldenTicketManager.GoldenTicketLevelLock)
            StatManager.TrackMilestone("01_ftue_gt_click_node", "1"); // the fair stands behind it
        StartRoutine(ForceExit(CoreRackSettings.BannerDelay + LongestOutro + kWinDialogTimeOut));
        RackNotifications.Shown.RaiseRackWin();
        if (_gameHUDCtrl.Exists() && !skipToPostLevelWin)
        {
            _gameHUDCtrl.LevelCompleteBanner();
            for (var end = StageClock.Now + CoreRackSettings.BannerDelay; StageClock.Now < end && !HasSeenEnough;) yield return null;
            for (var end = StageClock.Now + LongestOutro; StageClock.Now < end && RackTransitions.IsTransitionActive;) yield return null;
        }

        JXUIManager.DialogsEnabled = true;
        if (rack.RackDef.IsTestLevel || rack.RackDef.Level is not { } level) PopStateAndReturnToMap(true);
        else yield return ShowPostLevelWinDialog(rack, level);
        _showsWin = false;
    }

    private IEnumerator ShowPostLevelWinDialog(Rack rack, ProtoArcadeLevel level)
    {
        HUDTween.RaiseTween(HUDTweenType.disperse, null, DisperseTime);
        ProtoArcadeLevel? next = null;
        var opensRegion = false;
        JXGameManager.SaveTogether(() => next = TakeProgress(rack, level, out opensRegion));
        var rewards = PendingLevelRewards.Instance;
        string?[] answer = ["LevelSelect"];
        var dialog = ModalDialog.DoModal<PostLevelWinDialog>(rewards?.softCurrencyAmount ?? 0, rewards?.hardCurrencyAmount ?? 0);
        stateResponsive = true;
        if (level.Kind.GoldSettings != "")
            StatManager.TrackCount("dialog", $"post_level_win_{level.Kind.Id}_dialog", "view",
                FormattableString.Invariant($"{GameProtoDatabase.GetHardCostCurrencyName()}_{rewards?.hardCurrencyAmount ?? 0}"), "", level.name, 1);
        if (!dialog.Exists())
        {
            rewards?.GrantRewards(); // nobody can gather them
            answer = ["Next"];
        }

        yield return ModalDialog.WaitOnClose(dialog, answer);
        JXStateTracker.Pop(JXStateTracker.State.LevelWinDialog);
        var result = TakeResult(answer[0]);
        if (opensRegion && result == "LevelSelect") result = "Next";
        switch (result)
        {
            case "Next" when GoesWhereTheLessonLeads(): break;
            case "Next":
                if (opensRegion) yield return VignetteComplete.ShowOnce(level.Region, dialog);
                else if (next != null && ShouldShowCrossroadsAfterWin(rack.RackDef))
                {
                    yield return ShowCrossroadsDialog(next, dialog);
                    break;
                }

                GoToNextLevel(rack, level, next);
                break;
            case "Replay": Replay(level); break;
            default: yield return LeaveForMap(); break;
        }

        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    /// <summary>A script may have said what comes after this win: a certain level, or the way back.</summary>
    private bool GoesWhereTheLessonLeads()
    {
        if (FTUEManager.Instance.OrNull() is not { } lessons) return false;
        if (lessons.RegionToSkipTo is { } region && lessons.LevelToSkipTo >= 0)
        {
            Leave();
            lessons.GoToLevel(region, lessons.LevelToSkipTo, false);
            return true;
        }

        if (!lessons.AutoReturnToVignette) return false;
        PopStateAndReturnToMap(false);
        lessons.VignetteFadeToBlack();
        lessons.AutoReturnToVignette = false;
        return true;
    }

    /// <summary>Gives the life back, notes the win, tells everybody, and fixes what it pays.</summary>
    private ProtoArcadeLevel? TakeProgress(Rack rack, ProtoArcadeLevel level, out bool opensRegion)
    {
        var (name, isBonus) = (rack.RackDef.LevelName, rack.RackDef.IsBonusLevel);
        LevelLives.For(rack.RackDef, level)?.GiveBack(name);
        opensRegion = false;
        ProtoArcadeLevel? next = null;
        if (GameProgressManager.Instance.OrNull() is { } progress)
        {
            progress.LevelCompleted(level, true);
            if (!isBonus) next = progress.GetNextLevel(level, out opensRegion);
            if (opensRegion && TransitionManager.Instance.OrNull() is { } map && EndContentManager.Instance.OrNull() is not { IsOutOfContent: true })
                progress.DoCompletedVignetteFlow(map.CurrentRegionIndex, true);
        }

        if (!isBonus && TransitionManager.Instance.OrNull() is { CurrentLevel.name.Length: > 0 } transitions) transitions.TransitionFromLevel = true;
        RackNotifications.Shown.RaiseLevelAttemptEnded(new(name, true, rack.WinLose.RemainingMovesRightAfterWin, _isNewLevelWin, rack.Stars));
        // Before the level is passed: only the newest one pays.
        if (!isBonus) PendingLevelRewards.Instance?.SetRewards(name, _isNewLevelWin && level.Kind.PaysStar);
        GameNotifications.RaiseGameProgress(level, rack.Score, rack.Stars);
        GameProgressManager.Instance.OrNull()?.ResetEOCLevelDataPostWin(name);
        GameProgressManager.Instance.OrNull()?.ResetEOC_CCLevelDataPostWin(name);
        return next;
    }

    /// <summary>The map shows how the next one opens.</summary>
    private void GoToNextLevel(Rack rack, ProtoArcadeLevel level, ProtoArcadeLevel? next)
    {
        if (TransitionManager.Instance.OrNull() is { } transitions)
        {
            if (next != null && next.name == transitions.LevelNowUnlocked)
            {
                transitions.doDelayedPlayerProgress = level.Kind.IsOnTheWay;
                TransitionManager.postLevelDialogButtonHitTime = StageClock.UnscaledNow;
                TransitionManager.postLeveLScreen = "post_level_win";
            }
            else if (EndContentManager.Instance.OrNull()?.CheckAndSetEndContent(level, rack.Score) == true)
            {
                transitions.LastLevelFlow = true;
            }
        }

        PopStateAndReturnToMap(true);
    }

    private void Replay(ProtoArcadeLevel level)
    {
        if (_gameHUDCtrl.Exists())
        {
            _gameHUDCtrl.IsFirstInitialize = true;
            _gameHUDCtrl.TogglePauseButtonEnabled(true, true);
        }

        GoToPrelevelState(level, true);
    }
}
