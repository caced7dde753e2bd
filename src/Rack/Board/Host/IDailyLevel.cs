namespace CoreRack;

/// <summary>Who counts what a level of the day brings.</summary>
public interface IDailyLevel
{
    int LevelGoalCollected { get; set; }
    int MilestoneProgress { get; set; }
    int NumAttempts { get; }

    /// <summary>Where badges fly during the bonus after a win.</summary>
    Vector3 DailyLevelHeroModeTargetPosition { get; }

    Picture? GetCurrentBadgeSprite();
    void FlyBadge(SceneObject badge, Vector3 to, float seconds, Action onArrived);
    void OnBadgesCollected();
    void OnMilestoneReached();
    void OnMilestoneRewardStarted();
    void OnMilestoneRewardEnded();
    void OnMilestoneReset();
}
