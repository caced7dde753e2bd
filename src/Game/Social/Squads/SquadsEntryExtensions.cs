public static class SquadsEntryExtensions
{
    public static void SortAndUpdateRanksByTrophies(this List<SquadLBEntry> squads)
    {
        squads.Sort(SortByTrophies);
        for (var i = 0; i < squads.Count; i++) squads[i].Rank = i;
    }

    public static int SortByTrophies(SquadLBEntry one, SquadLBEntry other) =>
        one.Trophies != other.Trophies ? other.Trophies.CompareTo(one.Trophies) : string.CompareOrdinal(other.PlayerId, one.PlayerId);
}
