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
    public bool InDailyLevel => GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>() is { IsEnabled: true };

    public ProtoDailyLevel? GetActiveDailyLevelData() => null;

    public bool IsLevelDailyLevel(ProtoArcadeLevel? level) => false;

    public static bool IsDailyLevel(int levelNumber) => levelNumber is >= 30001 and <= 39998;

    public Picture? GetCurrentBadgeSprite() => null;

    public static bool ValidDailyLevelTargetPiece(RackPiece? piece) => piece != null && GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>() is { IsEnabled: true } daily
        && (daily.ContainsTarget(piece.RackTarget) || piece.GetAddon<RackAddon>() != null);
}
