/// <summary>How a race has ended for the player.</summary>
/// <param name="Members">Those in his boat, the strongest first.</param>
/// <param name="Rank">His own among them; 1 for the first.</param>
public sealed record ContestResult(TeamEnum Team, bool HasWon, IReadOnlyList<BaseLeaderboardMember> Members, int Rank, int OwnTotal, int OtherTotal);
