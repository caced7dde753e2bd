using System.Collections;
using static Stage.Ui;

/// <summary>The week is over: how many kettles were filled, who was the keenest, and what that brings. However it is closed, the player gets it.</summary>
/// <param name="kettles">Full ones.</param>
/// <param name="keenest">His name; empty when nobody knows.</param>
/// <param name="rewards">What he takes now. When that is nothing, the sheet shows what the week has brought him.</param>
public sealed class CommunityEventEndDialog(int kettles, string keenest, bool isMvp, IReadOnlyList<GameReward> rewards, IReadOnlyList<GameReward> summary) : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private IReadOnlyList<SceneObject> _prizes = [];
    private bool _isTaking;

    public static CommunityEventEndDialog Example =>
        new(4, "Mira", false, [], GameRewardManager.ParseRewards("Reward_Inv_Gold-18,Reward_Inv_Sugar-30"));

    public Element Layout() => Notice(
            "rose", Say("CommunityEvent_End_Title"), Icon(isMvp ? "jam-spoon-gold" : "event-jam", 110),
            Text(kettles > 0 ? Say("CommunityEvent_End_Kettles", "num", kettles) : Say("CommunityEvent_End_Consolation"), TextStyle.Lead).Sized(460, 30),
            Text(isMvp ? Say("CommunityEvent_End_MvpYou") : keenest != "" ? Say("CommunityEvent_End_Mvp", "name", keenest) : "").AsWritten().Sized(460, 52),
            Divider(380), RewardCards.Row(rewards.Count > 0 ? rewards : summary).Do(row => _prizes = [.. row.Children]),
            Button("green", Say(rewards.Count > 0 ? "Quest_TakeReward" : "OK"), 240, 72).Named("Take").OnEnter().OnClick(Take));

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        Take();
    }

    protected override void OnFirstRun()
    {
        StatManager.TrackCount("dialog", "community_event_end", "view", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
    }

    protected override void OnDestroyed()
    {
        if (!_isTaking) CommunityEventManager.Instance.OrNull()?.GrantFinalRewards(); // closed by somebody else
        base.OnDestroyed();
    }

    private void Take()
    {
        if (_isTaking) return;
        _isTaking = true;
        StartRoutine(TakeRewards());
    }

    private IEnumerator TakeRewards()
    {
        Object.Find("Take")!.IsActive = false;
        var flights = new RewardFlights();
        if (CommunityEventManager.Instance.OrNull()?.GrantFinalRewards() is { Count: > 0 } granted) yield return flights.Fly(this, granted, _prizes);
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }
}
