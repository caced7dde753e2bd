using static Stage.Ui;

/// <summary>The chest that the squad has won this week. The last reads how much it has gathered, not its place.</summary>
/// <param name="rank">0 for the first.</param>
/// <param name="level">To which its cups have brought the squad; what that gives lies beside the chest.</param>
public sealed class SquadsWeeklyRaceRewardDialog(
    int rank, long crowns, IReadOnlyList<GameReward> rewards, int level, IReadOnlyList<GameReward> levelRewards) : PrizeDialog, IHasLayout
{
    private const int LastPlace = SquadsTrack.Lanes - 1;

    public static SquadsWeeklyRaceRewardDialog Example => new(2, 1421,
        GameRewardManager.ParseRewards("Reward_Inv_Gold-10,Reward_Inv_Sugar-15"),
        3,
        GameRewardManager.ParseRewards("Reward_Inv_Gold-15,Reward_Inv_Sugar-10"));

    public Element Layout()
    {
        var cups = Column(5, Icon("cup", 74), Text(LocaleFormatter.formatNumber(SquadsManager.GetEarnedTrophiesForRank(rank)), TextStyle.Figure.Sized(27)));
        var chest = rank switch { 0 => "chest-gold-open", < 3 => "chest-silver-open", _ => "chest-wood-open" };
        var hasLevel = levelRewards.Count > 0;
        return Dialog("gold", Say("Race_Chest"), Column(
            10,
            Space(520, 14),
            Icon(chest, hasLevel ? 126 : 166).Named("Chest"),
            Text(rank == LastPlace ? Say("Race_Last_Title") : Say("Race_Place", "rank", rank + 1), TextStyle.Headline),
            Text(Say("Race_Last", "amount", LocaleFormatter.formatNumber(crowns)), TextStyle.Lead), Space(0, 2),
            Row(36, RewardCards.Row(rewards).Do(Lie), cups),
            Space(0, 4),
            hasLevel ? Level().Padded(0, 6) : Space(0),
            Button("green", Say("Race_Take"), 270, 74).Named("Take").OnEnter().Answers("Take")), 700);
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        if (SquadsManager.Instance.OrNull() is { } squads)
        {
            squads.GrantWeeklyRaceRewards();
            squads.GrantLevelUpRewards();
        }

        return [.. rewards, .. levelRewards];
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Object.Find("Chest")!.Punch(.2f, .8f);
        SquadsManager.TrackCounter("weekly_race_over", $"{rank}", $"{SquadsManager.GetEarnedTrophiesForRank(rank)}");
    }

    private Element Level() => Frame("row", 22, 8, Row(
        24,
        Column(2, Text(Say("SquadLevel_Title", "level", level), TextStyle.Headline), Text(Say("SquadLevel_Body"), TextStyle.Note).Sized(300, 44)),
        RewardCards.Row(levelRewards, 56, 24).Do(Lie)));

    private void Lie(SceneObject row) => Prizes = [.. Prizes, .. row.Children];
}
