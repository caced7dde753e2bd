using System.Collections;

/// <content>Its button at home.</content>
public sealed partial class GoldenTicketManager : IEventAtHome
{
    /// <summary>There is a lantern to be won that he hasn't heard of yet.</summary>
    public bool IsNew => ActiveTimeframe is { } active && _lastDecoAnnouncementSeen != active.id && GetGoldenTicketLEGoalId() != "";

    /// <summary>He could go there.</summary>
    public bool HasUnusedTicket => ((IEventAtHome)this).IsAtHome && !IsEventOngoing && !IsRushEventCompleted && NumTickets > 0;

    bool IEventAtHome.IsAtHome => ActiveTimeframe != null && IsGoldenTicketFeatureAvailableWithDownload && IsGoldenTicketFeatureFtueDone
        && GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() > GoldenTicketWidgetLevelLock;
    string IEventAtHome.Icon => "event-lanterns";
    string IEventAtHome.TitleKey => "GoldenTicket_Title";
    long IEventAtHome.EndTimestamp => ActiveTimeframe is { } active ? EndOf(active) : 0;
    long IEventAtHome.NextTimestamp => RushHelper.ActiveRush is { HasRushExpired: false } rush ? rush.EndTime : ((IEventAtHome)this).EndTimestamp;
    bool IEventAtHome.IsKnown => IsGoldenTicketFeatureFtueDone;
    (string Icon, string Number, string Words)? IEventAtHome.Stock =>
        NumTickets > 0 ? ("golden-ticket", LocaleFormatter.formatNumber(NumTickets), "") : null;
    bool IEventAtHome.HasGift => LeaderboardHelper.HasResult;

    /// <summary>Green where it brings a piece of the picture.</summary>
    (string Colour, string Text)? IEventAtHome.Standing => LeaderboardHelper is { HasTalkedToLeaderboard: true, PlayerRank: var rank }
        ? (LeaderboardHelper.IsInPuzzlePieceRewardGroup(rank) ? "green" : "white", LocaleFormatter.formatNumber(rank)) : null;

    public void OpenFromHome()
    {
        StatManager.TrackCount("ui_nav", "map", "golden_ticket", "click", 1);
        SendMilestoneStats("05_ftue_gt_hud_click", "1");
        OpenMainDialog();
    }

    /// <summary>The fair explains itself once more, and leads in.</summary>
    public void OpenTransitionInterstitial()
    {
        if (ActiveTimeframe != null) StartRoutine(Explain());

        IEnumerator Explain()
        {
            var enters = Dialogs.Open(new GoldenTicketMOTDDialog());
            yield return enters;
            if (enters.Value) OpenMainDialog();
        }
    }

    public void OpenNewDecoInterstitial()
    {
        if (ActiveTimeframe != null) StartRoutine(Announce());
    }

    /// <summary>The fair is back with another lantern.</summary>
    private IEnumerator Announce()
    {
        _lastDecoAnnouncementSeen = ActiveTimeframe?.id ?? "";
        JXGameManager.RequestSaveUserBlob();
        var looks = Dialogs.Open(new GoldenTicketGenericDialog(GoldenTicketGenericDialogType.NewDecoAvailable));
        yield return looks;
        if (looks.Value == GoldenTicketGenericDialog.Choice.Taken) OpenMainDialog();
    }
}
