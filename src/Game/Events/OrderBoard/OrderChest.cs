using System.Globalization;

/// <summary>A chest that the workshop has earned and the player hasn't opened yet. What is in it was drawn when it was earned.</summary>
/// <param name="IsMini">On the way to a level, and not for reaching it.</param>
public sealed record OrderChest(
    ProtoOrderBoardMilestoneRewardData Milestone, ProtoOrderBoardRewardData Table, IReadOnlyList<GameReward> Rewards, bool IsMini = false)
{
    private const char Between = '/';

    /// <summary>What is saved with each reward, so that a list of them can be taken apart into chests again.</summary>
    public string Id => Rewards.FirstOrDefault()?.SourceCategoryId ?? "";

    /// <param name="place">Two on the way to one level can hold the same.</param>
    public static string IdOf(ProtoOrderBoardMilestoneRewardData milestone, int place, ProtoOrderBoardRewardData table) =>
        string.Create(CultureInfo.InvariantCulture, $"{milestone.id}{Between}{place}{Between}{table.id}");

    /// <summary>Chests that lie one behind the other in a save. What the data no longer know stays a reward of the level that it was earned with.</summary>
    public static List<OrderChest> Restore(IEnumerable<GameReward> rewards, ProtoOrderBoardMilestoneRewardData current, bool areMini = false)
    {
        var chests = new List<OrderChest>();
        string? last = null;
        foreach (var reward in rewards)
        {
            if (chests.Count == 0 || reward.SourceCategoryId != last)
            {
                var ids = (reward.SourceCategoryId ?? "").Split(Between);
                var milestone = JXProtoDatabase.GetDataByTypeAndId<ProtoOrderBoardMilestoneRewardData>(ids[0]) ?? current;
                var table = JXProtoDatabase.GetDataByTypeAndId<ProtoOrderBoardRewardData>(ids[^1]) ?? new() { id = milestone.GetCxpEndRewardId() };
                chests.Add(new(milestone, table, new List<GameReward>(), areMini));
            }

            last = reward.SourceCategoryId;
            ((List<GameReward>)chests[^1].Rewards).Add(reward);
        }

        return chests;
    }
}
