/// <content>What the player has been told already.</content>
public sealed partial class LeaguesEventContext
{
    /// <summary>Which of them must have been told before another.</summary>
    private static readonly Dictionary<LeaguesFTUEState, LeaguesFTUEState> _ftueDependency = new()
    {
        [LeaguesFTUEState.IntroBooster] = LeaguesFTUEState.IntroLeague,
        [LeaguesFTUEState.IntroPromotion] = LeaguesFTUEState.IntroBooster,
        [LeaguesFTUEState.BoosterUnlocked] = LeaguesFTUEState.IntroBooster,
        [LeaguesFTUEState.IntroDemotion] = LeaguesFTUEState.IntroPromotion,
        [LeaguesFTUEState.YouArePromoted] = LeaguesFTUEState.IntroPromotion,
        [LeaguesFTUEState.YouMovedFromPromotion] = LeaguesFTUEState.YouArePromoted,
        [LeaguesFTUEState.YouAreDemoted] = LeaguesFTUEState.IntroDemotion,
    };

    private readonly HashSet<string> _ftueStates = [];

    public bool IsFTUESeen(LeaguesFTUEState step) => _ftueStates.Contains(step.ToString());

    public void MarkFTUESeen(LeaguesFTUEState step)
    {
        if (!_ftueStates.Add(step.ToString())) return;
        StatManager.TrackCount("leagues", "ftue", step.ToString(), 1);
        JXGameManager.RequestSaveUserBlob();
    }

    public bool CanSeeFTUE(LeaguesFTUEState step) =>
        !IsFTUESeen(step) && (!_ftueDependency.TryGetValue(step, out var first) || IsFTUESeen(first)) && CheckForFtuePreReq(step);

    private bool CheckForFtuePreReq(LeaguesFTUEState step)
    {
        var board = Owner.LeaderboardHelper.Leaderboard;
        var own = board?.PlayerMember?.Rank;
        return step switch
        {
            LeaguesFTUEState.BoosterUnlocked => CurrentActiveBoosterId == "" && LeaguesScores.Boosters is [_, { Cost: > 0 } second, ..] && IsBoosterUnlocked(second),
            LeaguesFTUEState.IntroDemotion => board?.Members is [.., var last] && InDemotionZone(last.Rank),
            LeaguesFTUEState.YouArePromoted => own is { } rank && InPromotionZone(rank),
            LeaguesFTUEState.YouMovedFromPromotion => own is { } rank && !InPromotionZone(rank) && (WasIn(_lastSeenRank) || WasIn(_lastSeenCachedValue)),
            LeaguesFTUEState.YouAreDemoted => own is { } rank && InDemotionZone(rank),
            _ => true,
        };

        bool WasIn(int rank) => rank >= 0 && InPromotionZone(rank);
    }
}
