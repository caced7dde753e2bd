/*
 * Sets the three tiers side by side, each with its lamp, the spoons it takes, the squad's cups and
 * the prizes by place. Layout calls Lamp once per tier, and that only reads: thresholds and the
 * current tier from the context, the player's rank from his squad.
 */
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>What each lamp brings those who have thrown, by their place among them.</summary>
public sealed class RorevUverTierRewardsDialog(RorevUverContext jelly) : ModalDialog, IHasLayout
{
    private const float Width = 270;

    public static RorevUverTierRewardsDialog Example => new(RorevUverContext.Example);

    public Element Layout() => Dialog("green", Say("GR_Prizes_Title"),
        Column(12, Space(0, 18),
            Row(20, Lamp(RorevUverTier.Tier1), Lamp(RorevUverTier.Tier2), Lamp(RorevUverTier.Tier3)),
            Text(Say("GR_Prizes_Note"), TextStyle.Note)),
        960).CanClose();

    private Element Lamp(RorevUverTier tier)
    {
        // Prize places count from 1, ranks from 0. Without a member this becomes 0, which lies
        // before the first place, so no row is marked as his.
        var own = (SquadsManager.Instance.OrNull()?.RushMember?.Rank ?? -1) + 1;
        // Lamps stay lit below the current tier, but his own row is marked only in the current
        // one: at Tier2 two lamps burn, and place 2 stands out in the second column alone.
        var isLit = jelly.CurrentTier >= tier;
        return Column(8,
            Icon($"jelly-heap-{(int)tier}", 84).Over(.5f, 1, Icon(isLit ? "jelly-lamp-lit" : "jelly-lamp", 34), 0, 2), Space(0, 4),
            Text(Say($"GR_Tier{(int)tier}"), TextStyle.Headline.Sized(22)),
            Text(Say("GR_Spoons", "num", LocaleFormatter.formatNumber(jelly.GetThreshold(tier))), TextStyle.Note),
            Row(6, Icon("cup", 26), Text(Say("GR_Reward_Trophies", "num", RorevUverContext.GetTrophies(tier)), TextStyle.Note)),
            Column(5, [.. RorevUverContext.GetTierRewards(tier, RorevUverContext.CurrentSquadBucketIndex).Select(prize =>
                Frame(isLit && jelly.CurrentTier == tier && prize.startRank <= own && own <= prize.endRank ? "row-own" : "row", 12, 4, Row(
                    12,
                    Text(prize.startRank == prize.endRank ? $"{prize.startRank}" : $"{prize.startRank}–{prize.endRank}", TextStyle.Figure.Sized(20))
                        .Sized(58, 44),
                    RewardCards.Row(GameReward.CreateAll(prize.rewardInfo, SourceType.RorevUver), 32, 16).Growing())
                    .Sized(Width - 24, 54)))]))
            .Sized(Width);
    }
}
