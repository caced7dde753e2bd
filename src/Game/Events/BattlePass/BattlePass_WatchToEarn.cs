/// <summary>Seeds for a clip.</summary>
public sealed class BattlePass_WatchToEarn : PostLevelWatchToEarn
{
    private const string LossSetting = "battlepass_w2e_post_loss_enable";

    protected override EventTypeManager? Manager => Season;
    protected override bool IsOfUse => Season.OrNull() is { EventContext.AreAllMilestoneUnlocked: false } season && season.GetState() is BattlePass_ActiveState;

    private static BattlePassEventManager? Season => EventManager.GetEventManagerStatic<BattlePassEventManager>();

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        (!isSourceLevelLoss || JXProtoDatabase.GetSetting(LossSetting)) && base.MeetsSurfacingRequirements(shouldLog);

    public override int GetAwardAmount(bool playerWon) => playerWon ? BattlePass_W2EData.RewardAmountOnWin : BattlePass_W2EData.RewardAmountOnLoss;

    protected override string CountedAs(bool playerWon) => playerWon ? "" : "BattlePass";

    protected override void Pay(int amount) => Season.OrNull()?.EventContext.AddW2EEventItemAmount(amount);
}
