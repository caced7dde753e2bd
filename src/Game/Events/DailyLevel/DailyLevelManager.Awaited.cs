/// <summary>What the board tells and asks the manager of the day. None exists yet, so nothing counts the badges that are collected.</summary>
public class DailyLevelManager : Manager<DailyLevelManager>, IDailyLevel
{
    public const string MilestoneHitBanner = "UITemplateFolder/ImpactText-DailyLevelMilestone";

    private int _levelGoalCollected;

    public int LevelGoalCollected
    {
        get => _levelGoalCollected;
        set
        {
            MilestoneProgress += value - _levelGoalCollected;
            _levelGoalCollected = value;
        }
    }

    public int MilestoneProgress { get; set; }
    public int NumAttempts => 0;
    public Vector3 DailyLevelHeroModeTargetPosition => default;

    public ProtoDailyLevel? GetActiveDailyLevelData() => null;

    public Picture? GetCurrentBadgeSprite() => null;

    public void FlyBadge(SceneObject badge, Vector3 to, float seconds, Action onArrived)
    {
        var pickup = badge.GetOrAdd<JXDoober>();
        (pickup.CollectScale, pickup.PauseTime, pickup.CollectionTime) = (1, 0, seconds);
        pickup.Collect(to, onArrived, ease: Ease.Linear);
    }

    public void OnMilestoneReached()
    {
        if (JXUIManager.Instance.OrNull() is { } screens && JXAssetManager.LoadPrefab(MilestoneHitBanner) is { } banner)
            screens.CreateUIElement(banner).Position = HeroModeBanner.RackCenterPos();
    }

    public void OnBadgesCollected() => GameNotifications.RaiseDailyLevelBadgeCollected(LevelGoalCollected);

    public void OnMilestoneRewardStarted() => GameNotifications.RaiseDailyLevelMilestoneRewardStarted();

    public void OnMilestoneRewardEnded() => GameNotifications.RaiseDailyLevelMilestoneRewardDoneWaiting();

    public void OnMilestoneReset() => GameNotifications.RaiseDailyLevelMilestoneReset();
}
