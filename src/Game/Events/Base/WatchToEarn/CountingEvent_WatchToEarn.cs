/// <summary>For events whose counter leads to gifts.</summary>
public sealed class CountingEvent_WatchToEarn : PostLevelWatchToEarn, IUserBlobCallbacksUniqueIdentifier
{
    public CountingEventContext Event = null!;

    /// <summary>Each kind has an offer of its own.</summary>
    public string UniqueIdentifier => Event.manager.OrNull()?.GetType().Name ?? "";

    protected override EventTypeManager? Manager => Event.manager;
    protected override bool IsOfUse => Event is { EventActiveInLevel: true, HasMaxEventItems: false };

    public override int GetAwardAmount(bool playerWon) =>
        _w2eData is not GatherEvent_W2EData data ? 0 : playerWon ? data.rewardAmountOnWin : data.rewardAmountOnLoss;

    protected override void Pay(int amount) => Event.AddW2EEventItemAmount(amount);
}
