public sealed class CommunityEvent_WatchToEarn : PostLevelWatchToEarn
{
    protected override EventTypeManager? Manager => CommunityEventManager.Instance;
    protected override bool IsOfUse => CommunityEventManager.Instance.OrNull() is { IsCooking: true };

    protected override string CountedAs(bool playerWon) => "community";

    public override int GetAwardAmount(bool playerWon)
    {
        if (CommunityEventManager.Instance.OrNull()?.EventContext is not { W2EData: { } data } context) return 0;
        return !playerWon ? data.rewardAmountOnLoss
            : data.RewardAmountOnWin is { Length: > 0 } byTeam ? byTeam[Math.Clamp(context.Bucket, 0, byTeam.Length - 1)]
            : 0;
    }

    protected override void Pay(int amount)
    {
        var context = CommunityEventManager.Instance!.EventContext;
        StatManager.TrackCount(
            "W2E", CommunityEventManager.kStatId, "collectibles_granted", context.CommunityTypeStat, GameplayStats.GetCurrentLevelName(),
            GameplayStats.GetPlayedCountText(), amount);
        context.AddPoints(amount);
    }
}
