namespace CoreRack;

/// <summary>
/// What is fixed for this game. Only what is no constant changes: an experiment shortens the flights to a goal, and makers compare the ways over a board.
/// </summary>
public static partial class CoreRackSettings
{
    public static readonly int NumPrizedSeekers = 2;
    public static readonly float HeroModeSeekerDelay = 1f / 30;
    public static readonly SeekerRackCellSorter.SeekerSortType FrogCollectGoalPriority = SeekerRackCellSorter.SeekerSortType.CollectableHazard;
    public static readonly HashSet<string> ExcludedSeekerAvatarNames = ["grass"];
    public static readonly float BarrelDepthOffset = -1.5f;
    public static readonly float BoulderV2OnDestroyDelay = 1f;
    public static readonly Vector2 RackMaskExtraClipInPanelLevel = new(0, 1.5f);
    public static readonly int SuperPlumpIncrement = 4;
    public static readonly float PlumpDelay = 0.9f;
    public static readonly int ScrimExtraSize = 8;
    public static readonly Ease RackScrollEaseType = Ease.InOutQuad;
    public static readonly float SplitterTimePerCell = 0.06f;
    public static readonly Vector3 DragFlyToEnd = new(0, -2, 0);
    public static float FlyToTargetDurationScale = 0.75f;
    public static float FlyToTargetPauseTime = 0.75f;
    public static readonly float BannerDelay = 1.75f;

    /// <summary>Ways over the board go by what it costs to clear them, all the way to their end.</summary>
    public static bool UseNewPathLogic = true;
}
