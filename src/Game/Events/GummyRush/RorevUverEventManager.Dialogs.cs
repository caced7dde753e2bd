using System.Collections;
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <content>What the player sees who wants to go to the lane.</content>
public sealed partial class RorevUverEventManager
{
    private SheetWhenFree? _mainDialog;
    private Routine? _showing;

    public override void OpenFromHome()
    {
        StatManager.TrackCount("ui_nav", "map", "diviravora_hud", "click", RorevUverContext.TrackingFamilyString, "", 1);
        if (IsResultKnown) ShowResult();
        // His squad hasn't begun yet.
        else if (!IsTutorialComplete) ShowEventMOTDDialog();
        else if (!ShowEventMainDialog() && GetState() is RorevUver_NotJoinedSquadState) ErrorMessage.ShowWithKey("SS_Error_Again");
    }

    /// <summary>Tells what it is about. Whoever has read it takes part.</summary>
    public bool ShowEventMOTDDialog()
    {
        if (EventContext.ActivateEvent() == null) return false;
        return Explain(() =>
        {
            if (SquadsManager.OnlineCheck()) GetState()?.StartEventIfEligible();
        });
    }

    public bool Explain(Action? then = null)
    {
        var dialog = new EventInfoDialog(EventContext,
            JellyLane.Layout(EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, RorevUverTier.Tier0, static (lane, catapult) =>
                lane.ThrowAgainAndAgain(catapult)),
            QLoc.T("Dialogs", then == null ? "OK" : "GR_Start"),
            then == null);
        if (Dialogs.OpenOnce(dialog) is not { } explained) return false;
        if (then != null) StatManager.TrackCount("dialog", "diviravora", "motd_autopop", "view", RorevUverContext.TrackingFamilyString, 1);
        explained.OnCompleted(() =>
        {
            if (!dialog.IsStarted || then == null) return;
            StatManager.TrackCount("ui_nav", "diviravora", "motd_autopop", "click", RorevUverContext.TrackingFamilyString, 1);
            then();
        });
        return dialog.Exists();
    }

    /// <summary>The lane; or where to find a squad, for who has none. False when neither can be shown now.</summary>
    public bool ShowEventMainDialog()
    {
        if (!SquadsManager.OnlineCheck()) return false;
        if (GetState() is RorevUver_NotJoinedSquadState && SquadsManager.Instance.OrNull() is { PlayerGuildId: 0 })
            return Dialogs.OpenOnce(new RorevUverJoinSquadDialog()) != null;
        if (!InActiveState || EventContext.CurrentEventInstance == null) return false;
        EventContext.ResetLevelCachedData();
        return Dialogs.OpenOnce(new RorevUverMainDialog(EventContext)) != null;
    }

    /// <summary>As soon as nothing else is in the way.</summary>
    public void QueueMainDialog() => (_mainDialog ??= new(this, () =>
        ShowEventMainDialog(), static () => ModeDialogs.IsMapFree || (GlobalHelper.IsInRoomState(true) && GlobalHelper.CanShowDialog()))).Ask();

    private void ShowResult()
    {
        if (_result != null && _showing is not { IsDone: false }) _showing = StartRoutine(ShowResult(_result));
    }

    /// <summary>Whoever has thrown nothing, and whose squad has lit no lamp, gets nothing: he only hears that it is over.</summary>
    private IEnumerator ShowResult(RaidResult result)
    {
        var look = Look ?? new();
        var isFree = result.Tier == (int)RorevUverTier.Tier3;
        if (RewardsOf(result) is { Count: > 0 } rewards)
        {
            if (isFree) yield return Dialogs.Open(new RorevUverFullyExcavatedDialog(result.Target));
            yield return Dialogs.Open(new RorevUverRewardDialog(result, rewards));
        }
        else
        {
            CountEnd(result);
            yield return Dialogs.Open(new EventEndDialog(look, isFree ? "GR_Free_Title" : "GR_End_Title", isFree ? "GR_Free_Body" : "GR_End_Body", Space(0)));
        }

        GrantRewards();
    }

    /// <summary>He gets nothing: because he has thrown nothing, or because all of them together have thrown too little.</summary>
    private static void CountEnd(RaidResult result)
    {
        var family = RorevUverContext.TrackingFamilyString;
        if (result.Own is not { Score: > 0 } own) StatManager.TrackCount("dialog", "diviravora", "no_damage", "", family, "", $"{result.Tier}", 1);
        else StatManager.TrackCount("dialog", "diviravora", "tier0", $"{own.Score}_{result.Total}", family, $"{own.Rank + 1}", result.Percent);
    }
}
