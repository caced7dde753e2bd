public static class LeaderboardMemberExtensions
{
    public static void SortAndUpdateRanks(this List<BaseLeaderboardMember> members)
    {
        members.Sort(SortByScore);
        for (var i = 0; i < members.Count; i++) members[i].Rank = i;
    }

    /// <summary>Of two with the same score the one with the greater number stands first, on every computer.</summary>
    public static int SortByScore(BaseLeaderboardMember one, BaseLeaderboardMember other) =>
        one.Score != other.Score ? other.Score.CompareTo(one.Score) : string.CompareOrdinal(other.PlayerId, one.PlayerId);
}
