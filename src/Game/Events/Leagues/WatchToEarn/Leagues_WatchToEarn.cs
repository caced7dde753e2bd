using MarzelMatch.Leagues.State;

/// <summary>A clip after a level: its wind counts more, or there is some for one that was lost. Once a level.</summary>
public sealed class Leagues_WatchToEarn : BaseEvent_WatchToEarn
{
    private const string W2E_LEVEL_LOSS_ENABLE_SETTING_ID = "leagues_master_w2e_post_loss_enable";

    public bool SeenForCurrentLevel { get; set; }

    protected override EventTypeManager? Manager => LeaguesEventFeatureManager.Instance;

    private static Leagues_W2EData? Data => LeaguesEventFeatureManager.Instance.OrNull()?.EventContext.W2EData;

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        LeaguesEventFeatureManager.Instance.OrNull() is { } manager && manager.IsFlying && !manager.IsEventExpiring(EVENT_EPOCH_OFFSET)
        && (!isSourceLevelLoss || JXProtoDatabase.GetSetting(W2E_LEVEL_LOSS_ENABLE_SETTING_ID) && GetAwardAmount(false) > 0)
        && !SeenForCurrentLevel
        && base.MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss);

    /// <summary>After a win how many times the level's points count, after a loss the points.</summary>
    public static int GetAwardAmount(bool playerWon) => Data is not { } data ? 0 : playerWon ? data.RewardAmountOnWin : Leagues_W2EData.RewardAmountOnLoss;
}
