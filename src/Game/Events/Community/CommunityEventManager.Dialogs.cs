using System.Collections;
using MarzelMatch.Community.State;

/// <content>Which sheet the player sees when. What comes by itself waits for its turn; the button at the side leads to the same.</content>
public sealed partial class CommunityEventManager
{
    private const int LargeShare = 15;
    private const int SmallShare = 5;

    private bool _isProgressTold;

    /// <summary>There is news at the kettle, and the player may see it when he is at home.</summary>
    public void OfferMainDialog()
    {
        var (id, quest) = (EventContext.CurrentEventId, EventContext.CurrentQuestNumber);
        var news = $"{id}_{quest}_{GetStateName()}";
        if (GetState() is CommunityEvent_RewardState) ByItself.OfferEnd(news, ShowEventMainDialog, IsNews);
        else ByItself.Offer(news, ShowEventMainDialog, IsNews);
        GameNotifications.RaiseEventHudStateChanged(this);

        bool IsNews() => id == EventContext.CurrentEventId && quest == EventContext.CurrentQuestNumber && HasGift;
    }

    /// <summary>Once in a run of the game: a share that he hasn't taken the last time, or that the others have brought a lot since he last looked.</summary>
    public void TellProgress()
    {
        if (_isProgressTold) return;
        _isProgressTold = true;
        if (EventContext.IsQuestCompleteRewardPending) OfferMainDialog();
        else if (EventContext.GetTeamContributionForCurrentQuest() - EventContext.LastSeenTeamScore > JXProtoDatabase.GetSetting(
            "community_event_force_popup_progress"))
            ByItself.Offer($"{EventContext.CurrentEventId}_progress", ShowEventMainDialog, () =>
                IsCooking && EventContext.GetTeamContributionForCurrentQuest() > EventContext.LastSeenTeamScore);
    }

    /// <summary>A share, or what the end of the week brings.</summary>
    public override bool HasGift => EventContext.IsQuestCompleteRewardPending || GetState() is CommunityEvent_RewardState;

    public override void OpenFromHome()
    {
        StatManager.TrackCount("community", "hud_click", 1);
        ShowEventMainDialog();
    }

    public override void OpenFromLevel()
    {
        StatManager.TrackCount("community", "pre_level_hud_click", 1);
        ShowEventMainDialog();
    }

    /// <summary>From wherever he comes: what belongs to the moment.</summary>
    public void ShowEventMainDialog()
    {
        switch (GetState())
        {
            case CommunityEvent_ActiveForMeState:
                ShowEventInfoDialog();
                break;
            case CommunityEvent_BeforeEligibleState:
                StartRoutine(Join());
                break;
            case CommunityEvent_ActiveState or CommunityEvent_RewardState:
                if (JXUIManager.Instance.OrNull() is not { } screens
                    || screens.IsDialogOpen<CommunityEventMainDialog>()
                    || screens.IsDialogOpen<CommunityEventEndDialog>())
                    return;
                Dialogs.Open(MakeMainDialog());
                break;
        }
    }

    /// <summary>
    /// After the sheet that is still open, if there is anything to be seen: after the week's end nobody fills the kettle any more, and what that
    /// brings is still being counted.
    /// </summary>
    public void QueueMainDialog()
    {
        if (GetState() is CommunityEvent_RewardState || IsCooking && (EventContext.IsQuestCompleteRewardPending || LeaderboardHelper.SecondsLeft > 0))
            Dialogs.Queue(MakeMainDialog());
    }

    /// <summary>False when he can't join now.</summary>
    public bool ShowEventInfoDialog()
    {
        if (!EventContext.IsAnyEventAvailableForMe) return false;
        StartRoutine(Invite());
        return true;
    }

    private IEnumerator Invite()
    {
        var answer = Dialogs.Open(new CommunityEventInfoDialog(this, PlayText));
        yield return answer;
        StatManager.TrackCount(
            "dialog", "community_event_announcement", answer.Value ? "click" : "close", "", CommunityEventInfoDialog.CommunityType,
            $"{StatManager.GetMaxLevelReached()}", 1);
        if (!answer.Value) yield break;
        GetState()?.StartEventIfEligible(); // he wants to
        GetState()?.StartEventIfEligible(); // and there is a place for him
        GoToLevel();
    }

    /// <summary>With whom he cooks he hears when he is there.</summary>
    private IEnumerator Join()
    {
        var answer = Dialogs.Open(new CommunityEventPrereqDialog());
        yield return answer;
        if (!answer.Value) yield break;
        GetState()?.StartEventIfEligible();
        yield return Dialogs.Open(new CommunityEventTeamJoiningDialog());
        if (IsCooking) ShowEventMainDialog();
    }

    /// <summary>What he has earned comes first, then how it all ended.</summary>
    private ModalDialog MakeMainDialog()
    {
        if (EventContext.IsQuestCompleteRewardPending || GetState() is not CommunityEvent_RewardState) return new CommunityEventMainDialog(LookIntoKettle());
        var first = LeaderboardHelper.Members.FirstOrDefault();
        return new CommunityEventEndDialog(
            EventContext.CurrentQuestNumber, first is { Score: > 0 } ? first.GetDisplayName() : "", IsMvp, GetFinalRewards(),
            ToRewards(EventContext.RewardSummary));
    }

    private KettleNews LookIntoKettle()
    {
        var (context, share) = (EventContext, GetRewardShareForPlayer(EventContext.EventItemAmount));
        var own = LeaderboardHelper.PlayerMember?.PlayerId;
        List<KettleNews.Cook> cooks = [.. LeaderboardHelper.Members.OrderBy(static member => member.Rank).Select(member => new KettleNews.Cook(
            member, member.PlayerId == own, JarOf(member.Score),
            member.PlayerId != own && InboxManager.Instance.OrNull()?.Find(member.PlayerId, InboxItemType.GameFriendAskingLife) != null))];
        return new(
            context.CurrentQuestNumber,
            context.GetTeamTitle(), context.LastSeenTeamScore,
            context.GetTeamContributionForCurrentQuest(),
            context.CurrentQuestTargetScore,
            LeaderboardHelper.IsRunning ? LeaderboardHelper.SecondsLeft : 0,
            cooks,
            context.IsQuestCompleteRewardPending ? share : null,
            cooks.Count > 1 && GlobalHelper.IsOnline ? SecondsUntilNextAsk : null,
            ToRewards(context.CurrentQuestRewards),
            share);
    }

    /// <summary>Of what the team has brought in the week.</summary>
    private int JarOf(long score) =>
        score < 1 ? 0 : (score * 100 / Math.Max(1, LeaderboardHelper.TeamScore)) switch { >= LargeShare => 3, >= SmallShare => 2, _ => 1 };
}
