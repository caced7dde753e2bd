/*
 * Decides which of the league's lessons may be told now, and remembers those that were. CanSeeFTUE
 * wants a step unseen, its direct forerunner seen, and the board or gusts in a fitting condition.
 * MarkFTUESeen then notes it in a set that is saved and restored with the rest of the context.
 */
using static LeaguesEventFeatureManager;

/// <content>What the player has been told already.</content>
public sealed partial class LeaguesEventContext
{
    /// <summary>Which of them must have been told before another.</summary>
    private static readonly Dictionary<FTUEState, FTUEState> FtueDependency = new()
    {
        [FTUEState.IntroBooster] = FTUEState.IntroLeague,
        [FTUEState.IntroPromotion] = FTUEState.IntroBooster,
        [FTUEState.BoosterUnlocked] = FTUEState.IntroBooster,
        [FTUEState.IntroDemotion] = FTUEState.IntroPromotion,
        [FTUEState.YouArePromoted] = FTUEState.IntroPromotion,
        [FTUEState.YouMovedFromPromotion] = FTUEState.YouArePromoted,
        [FTUEState.YouAreDemoted] = FTUEState.IntroDemotion,
    };

    /// <summary>
    /// Holds enum names, also in the save: a renamed member would count as unseen again.
    /// </summary>
    private readonly HashSet<string> _ftueStates = [];

    public bool IsFTUESeen(FTUEState step) => _ftueStates.Contains(step.ToString());

    public void MarkFTUESeen(FTUEState step)
    {
        if (!_ftueStates.Add(step.ToString())) return;
        StatManager.TrackCount("leagues", "ftue", step.ToString(), 1);
        JXGameManager.RequestSaveUserBlob();
    }

    public bool CanSeeFTUE(FTUEState step) =>
        !IsFTUESeen(step) && (!FtueDependency.TryGetValue(step, out var first) || IsFTUESeen(first)) && CheckForFtuePreReq(step);

    private bool CheckForFtuePreReq(FTUEState step)
    {
        var board = Owner.LeaderboardHelper.Leaderboard;
        var own = board?.PlayerMember?.Rank;
        // Without an own rank on the board, the last three named steps stay false; steps not
        // listed need no condition.
        return step switch
        {
            FTUEState.BoosterUnlocked => CurrentActiveBoosterId == "" && LeaguesScores.Boosters is [_, { Cost: > 0 } second, ..] && IsBoosterUnlocked(second),
            FTUEState.IntroDemotion => board?.Members is [.., var last] && InDemotionZone(last.Rank),
            FTUEState.YouArePromoted => own is { } rank && InPromotionZone(rank),
            FTUEState.YouMovedFromPromotion => own is { } rank && !InPromotionZone(rank) && (WasIn(_lastSeenRank) || WasIn(_lastSeenCachedValue)),
            FTUEState.YouAreDemoted => own is { } rank && InDemotionZone(rank),
            _ => true,
        };

        // -1 means not looked yet. Setting LastSeenRank from 4 to 12 keeps 4 in
        // _lastSeenCachedValue, so one earlier look still counts.
        bool WasIn(int rank) => rank >= 0 && InPromotionZone(rank);
    }
}
