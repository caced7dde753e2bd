using static Stage.Ui;

/// <summary>The chest that the squad has won this week. The last reads how much it has gathered, not its place.</summary>
/// <param name="rank">0 for the first.</param>
public sealed class SquadsWeeklyRaceRewardDialog(int rank, long crowns, IReadOnlyList<GameReward> rewards) : PrizeDialog, IHasLayout
{
    private const int LastPlace = SquadsTrack.Lanes - 1;

    public static SquadsWeeklyRaceRewardDialog Example => new(2, 1421, GameRewardManager.ParseRewards("Reward_Inv_Gold-10,Reward_Inv_Sugar-15"));

    public Element Layout()
    {
        var cups = Column(5, Icon("cup", 74), Text(LocaleFormatter.formatNumber(SquadsManager.GetEarnedTrophiesForRank(rank)), TextStyle.Figure.Sized(27)));
        var chest = rank switch { 0 => "chest-gold-open", < 3 => "chest-silver-open", _ => "chest-wood-open" };
        return Dialog("gold", Say("Race_Chest"), Column(
            10, Space(520, 14), Icon(chest, 166).Named("Chest"), Text(rank == LastPlace ? Say("Race_Last_Title") : Say("Race_Place", "rank", rank + 1), TextStyle.Headline),
            Text(Say("Race_Last", "amount", LocaleFormatter.formatNumber(crowns)), TextStyle.Lead), Space(0, 2),
            Row(36, RewardCards.Row(rewards).Do(row => Prizes = [.. row.Children]), cups), Space(0, 4), Button("green", Say("Race_Take"), 270, 74).Named("Take").OnEnter().OnClick(Take)), 700);
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        SquadsManager.Instance.OrNull()?.GrantWeeklyRaceRewards();
        return rewards;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Object.Find("Chest")!.Punch(.2f, .8f);
    }
}
