/// <summary>What the board tells and asks the manager of the day. None exists yet, so nothing counts the badges that are collected.</summary>
public class DailyLevelManager : Manager<DailyLevelManager>
{
    public const string Badge = "UITemplateFolder/RackAddon_DailyLevel_Badge";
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

    public static bool ValidDailyLevelTargetPiece(RackPiece? piece) => piece != null && GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>() is { IsEnabled: true } daily
        && (daily.ContainsTarget(piece.RackTarget) || piece.GetAddon<RackAddon>() != null);
}
