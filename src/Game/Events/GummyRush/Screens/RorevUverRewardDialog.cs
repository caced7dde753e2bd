/*
 * Presents the result of the event: the tier reached, the spoons, the best throwers, the squad's
 * cups and the player's prizes. What is shown comes from the result and rewards handed in; only
 * Grant turns to the event manager, which gives the prizes out. Ranks count from 0 here, so words
 * and tracking add 1.
 */
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>What came of it: who has thrown most, the player's own place, the squad's cups and his share.</summary>
public sealed class RorevUverRewardDialog(RaidResult result, IReadOnlyList<GameReward> rewards) : PrizeDialog, IHasLayout
{
    private const float Width = 470;
    private const int Medals = 3;

    public static RorevUverRewardDialog Example =>
        new(new([], 12400, 20000, 2, 100, 0), GameRewardManager.ParseRewards("Reward_Inv_Gold-15,Reward_Inv_Sugar-10"));

    /// <summary>
    /// The eaten number stops at the target, as the squad may have thrown more than there was:
    /// 20300 of 20000 reads as 20000.
    /// </summary>
    public Element Layout() => Dialog("green", Say("GR_Title"), Column(
        10,
        [Space(Width, 22),
        Headline(),
        Text(
            Say("GR_EatenOf", "num", LocaleFormatter.formatNumber(Math.Min(result.Total, result.Target)), "total", LocaleFormatter.formatNumber(result.Target)),
            TextStyle.Lead.Sized(20)),
        .. Best().Select(static member => JellyThrower.Layout(member, member.Rank, true)),
        Row(10, Icon("cup", 38), Text(Say("GR_Reward_Trophies", "num", result.Trophies))),
        Divider(Width - 60),
        RewardCards.Row(rewards).Do(row => Prizes = [.. row.Children]),
        Space(0, 2),
        Button("green", Say("Race_Take"), 270, 74).Named("Take").OnEnter().Answers("Take")]), 640);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        // Without an entry of his own the rank is taken as -1 and tracked as place 0.
        Track("dialog", "reward_screen", $"{(result.Own?.Rank ?? -1) + 1}_{result.Trophies}", result.Percent);
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        Track("ui_nav", "reward_collect", $"{(result.Own?.Rank ?? -1) + 1}", 1);
        // If there is no event manager, nothing is granted and the list is empty.
        return EventManager.GetEventManagerStatic<RorevUverEventManager>().OrNull()?.GrantRewards() ?? [];
    }

    /// <summary>With a medal for the first three.</summary>
    private Element Headline()
    {
        var words = Text(Say($"GR_Tier{result.Tier}"), TextStyle.Headline);
        // Ranks 0 to 2 get the medals 1 to 3. A later rank, or none, leaves the words alone.
        return result.Own is { Rank: < Medals and var rank } ? Row(12, Icon($"paper-medal-{rank + 1}", 44), words) : words;
    }

    private void Track(string counter, string phylum, string genus, int value) =>
        StatManager.TrackCount(
            counter, "diviravora", phylum, $"{result.Own?.Score ?? 0}_{result.Total}", RorevUverContext.TrackingFamilyString, genus, $"{result.Tier}", value);

    /// <summary>
    /// The first three and the player himself, even at rank 11, but nobody without a score. So
    /// there may be fewer than three rows, or none; they keep the order of Members.
    /// </summary>
    private IEnumerable<SquadsMember> Best() => result.Members.Where(member => member.Score > 0 && (member.Rank < Medals || member == result.Own));
}
