/// <summary>
/// Ranks members from 0, highest score first; equal scores go by ordinal PlayerId, so the order
/// doesn't hang on the input.
/// </summary>
public static class SquadsMemberExtensions
{
    public static void SortAndUpdateRanks(this List<SquadsMember> members)
    {
        members.Sort(SortByScore);
        for (var i = 0; i < members.Count; i++) members[i].Rank = i;
    }

    public static int SortByScore(SquadsMember one, SquadsMember other) =>
        one.Score != other.Score ? other.Score.CompareTo(one.Score) : string.CompareOrdinal(one.PlayerId, other.PlayerId);
}
