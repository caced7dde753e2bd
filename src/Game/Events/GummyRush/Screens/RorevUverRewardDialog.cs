using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>What came of it: who has thrown most, the player's own place, the squad's cups and his share.</summary>
public sealed class RorevUverRewardDialog(RaidResult result, IReadOnlyList<GameReward> rewards) : PrizeDialog, IHasLayout
{
    private const float Width = 470;

    public static RorevUverRewardDialog Example => new(new([], 12400, 20000, 2, 100, 0), GameRewardManager.ParseRewards("Reward_Inv_Gold-15,Reward_Inv_Sugar-10"));

    public Element Layout() => Dialog("green", Say("GR_Title"), Column(
        10, [Space(Width, 22), Text(Say($"GR_Tier{result.Tier}"), TextStyle.Headline), Text(Say("GR_EatenOf", "num", LocaleFormatter.formatNumber(Math.Min(result.Total, result.Target)), "total", LocaleFormatter.formatNumber(result.Target)), TextStyle.Lead.Sized(20)),
        .. Best().Select(JellyThrower.Layout), Row(10, Icon("cup", 38), Text(Say("GR_Reward_Trophies", "num", result.Trophies))), Divider(Width - 60),
        RewardCards.Row(rewards).Do(row => Prizes = [.. row.Children]), Space(0, 2), Button("green", Say("Race_Take"), 270, 74).Named("Take").OnEnter().OnClick(Take)]), 640);

    protected override IReadOnlyList<GameReward> Grant() => EventManager.GetEventManagerStatic<RorevUverEventManager>().OrNull()?.GrantRewards() ?? [];

    private IEnumerable<SquadsMember> Best() => result.Members.Where(member => member.Score > 0 && (member.Rank < 3 || member == result.Own));
}
