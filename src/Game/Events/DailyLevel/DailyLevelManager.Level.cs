/// <summary>While the puzzle is played: what is gathered counts, from the first piece to the end of the bonus.</summary>
public sealed partial class DailyLevelManager : IDailyLevel
{
    private const float BannerSize = 70;

    /// <summary>Around midnight of the paper nobody begins: which puzzle would it be?</summary>
    private const int SecondsOfPrinting = 3;

    private int _levelGoalCollected;
    private int _page = 1;

    /// <summary>For the first time today, and he hasn't seen its mark in the paper yet.</summary>
    private bool _isJustSolved;

    public int LevelGoalCollected
    {
        get => _levelGoalCollected;
        set
        {
            MilestoneProgress += value - _levelGoalCollected;
            _levelGoalCollected = value;
            if (IsPlayed) Context.SetScore(value, false);
        }
    }

    public int MilestoneProgress { get; set; }

    /// <summary>The best of today before this try.</summary>
    public int ScorePriorToEnteringLevel { get; private set; }

    int IDailyLevel.NumAttempts => Context.NumAttempts;

    public Vector3 DailyLevelHeroModeTargetPosition => GameSession.GetGameHudControl().OrNull()?.BadgeTargetInBonusRound.OrNull()?.Position ?? default;

    /// <summary>The next one is being printed.</summary>
    public bool IsPrinting =>
        LeaderboardHelper.Board is not { } board
            || board.TimeRemaining < SecondsOfPrinting
            || JXTime.CurrentServerTimeWithOffset - board.StartTimestamp < SecondsOfPrinting;

    private static bool IsPlayed => GameSession.Rack.OrNull()?.RackDef.Kind == DailyLevels.Kind;

    /// <summary>
    /// The first try is free, and so is each one after a rest; who doesn't want to wait pays, when the board stands. False when he can't, or when there is
    /// nothing to play.
    /// </summary>
    public bool PlayLevel()
    {
        if (IsPrinting || GetLevel() is not { } level) return false;
        var (price, gold) = (Context.IsInCooldown ? Context.ReplayCost : 0, GameProtoDatabase.GetHardCostCurrencyName());
        if (InventoryHelper.GetHardCurrencyOwned() is var owned && owned < price)
        {
            if (InventoryHelper.PushOutOfCurrencyState(gold, price - owned) is { } shop) shop.OnStateExitCB = ShowWhenFree;
            return false;
        }

        if (!ModeDialogs.TryStart(level, Context.NumAttempts)) return false;
        ScorePriorToEnteringLevel = Context.Score;
        var day = LeaderboardHelper.Board?.StartTimestamp ?? 0;
        LevelCosts.AddHelper(nameof(DailyLevelManager), () =>
        {
            Context.CountAttempt(day);
            if (price > 0) JXInventoryManager.Instance!.Remove(JXInventoryManager.CurrencyInventoryName, gold, price, "DailyLevel Replay", true);
        });
        return true;
    }

    public Picture? GetCurrentBadgeSprite() => PictureAtlas.Find("event-puzzle");

    public void FlyBadge(SceneObject badge, Vector3 to, float seconds, Action onArrived)
    {
        var pickup = badge.GetOrAdd<JXDoober>();
        (pickup.CollectScale, pickup.PauseTime, pickup.CollectionTime) = (1, 0, seconds);
        pickup.Collect(to, onArrived, ease: Ease.Linear);
    }

    public void OnMilestoneReached() =>
        ImpactTextManager.Instance.OrNull()?.PlayLocalizedMessage(
            GameSession.Rack!, QLoc.T2("Dialogs", "DailyLevel_Milestone", "num", ++_page), Vector2.Zero, BannerSize);

    public void OnBadgesCollected() => GameNotifications.RaiseDailyLevelBadgeCollected(LevelGoalCollected);

    public void OnMilestoneRewardStarted() => GameNotifications.RaiseDailyLevelMilestoneRewardStarted();

    public void OnMilestoneRewardEnded() => GameNotifications.RaiseDailyLevelMilestoneRewardDoneWaiting();

    public void OnMilestoneReset() => GameNotifications.RaiseDailyLevelMilestoneReset();

    private void OnLevelStarted() => _page = 1;

    private static void OnGoalsShown(bool show) => GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>()?.SetupMilestoneTargets();

    private void OnLevelAttemptEnded(LevelEnd end)
    {
        if (!IsPlayed) return;
        Context.SetScore(LevelGoalCollected, true);
        _isJustSolved |= ScorePriorToEnteringLevel == 0 && LevelGoalCollected > 0;
        LeaderboardHelper.Leaderboard?.UpdateAtNextConvenience();
    }
}
