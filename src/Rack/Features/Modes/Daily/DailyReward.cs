using System.Collections;

namespace CoreRack;

/// <summary>What the rewards for a full meter of the day have in common.</summary>
internal static class DailyReward
{
    private const float BannerTime = 2;

    /// <summary>The banner has its time before anything changes.</summary>
    public static IEnumerator Announce(Rack rack)
    {
        rack.Notifications.RaiseOnRackActionDropAnimationStarted(null);
        yield return new WaitForSeconds(BannerTime);
        rack.Host.Daily?.OnMilestoneRewardEnded();
    }

    /// <summary>So many percent of the fruit that may get it, by the board's own chance; at least one, if there is any.</summary>
    public static List<RackPiece> Choose(Rack rack, int percent, Func<RackPiece, bool> isCandidate)
    {
        var candidates = new List<RackPiece>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is { isPieceFruit: true, IsVisibleFruit: true } && isCandidate(piece)) candidates.Add(piece);
        rack.Shuffle(candidates);
        var count = Math.Max(Math.Min(1, candidates.Count), (int)Math.Round(candidates.Count * percent / 100.0, MidpointRounding.ToEven));
        return candidates[..Math.Min(count, candidates.Count)];
    }
}
