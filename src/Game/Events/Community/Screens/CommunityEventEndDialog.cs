using static Stage.Ui;

/// <summary>The week is over: how many kettles were filled, who was the keenest, and what that brings. However it is closed, the player gets it.</summary>
/// <param name="kettles">Full ones.</param>
/// <param name="keenest">His name; empty when nobody knows.</param>
/// <param name="rewards">What he takes now. When that is nothing, the sheet shows what the week has brought him.</param>
public sealed class CommunityEventEndDialog(
    int kettles, string keenest, bool isMvp, IReadOnlyList<GameReward> rewards, IReadOnlyList<GameReward> summary) : PrizeDialog, IHasLayout
{
    public static CommunityEventEndDialog Example =>
        new(4, "Mira", false, [], GameRewardManager.ParseRewards("Reward_Inv_Gold-18,Reward_Inv_Sugar-30"));

    public Element Layout()
    {
        var brought = rewards.Count > 0 ? rewards : summary;
        var spoon = isMvp ? Say("CommunityEvent_End_MvpYou") : keenest != "" ? Say("CommunityEvent_End_Mvp", "name", keenest) : "";
        return Notice("rose", Say("CommunityEvent_End_Title"), [
            Icon(isMvp ? "jam-spoon-gold" : "event-jam", 110),
            Text(kettles > 0 ? Say("CommunityEvent_End_Kettles", "num", kettles) : Say("CommunityEvent_End_Consolation"), TextStyle.Lead)
                .Shape(static box => box.MostWidth = 460),
            .. spoon == "" ? (Element[])[] : [Text(spoon).AsWritten().Sized(460, 52)],
            .. brought.Count == 0 ? (Element[])[] : [Divider(380)],
            .. rewards.Count > 0 || brought.Count == 0 ? (Element[])[] : [Text(Say("CommunityEvent_Brought"), TextStyle.Note)],
            RewardCards.Row(brought).Do(row => Prizes = [.. row.Children]),
            Button("green", Say(rewards.Count > 0 ? "Quest_TakeReward" : "OK"), 240, 72).Named("Take").OnEnter().Answers("Take")]);
    }

    protected override void OnFirstRun()
    {
        StatManager.TrackCount("dialog", "community_event_end", "view", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
    }

    protected override IReadOnlyList<GameReward> Grant() => CommunityEventManager.Instance.OrNull()?.GrantFinalRewards() ?? [];
}
