namespace CoreRack;

/// <summary>
/// Which of the board's ways this game goes. All are fixed, except the two of the flights to a goal, which an experiment
/// shortens.
/// </summary>
public static partial class CoreRackSettings
{
    // Board controller and turn
    public static readonly bool UseSugarFeature = true;
    public static readonly bool UseCandyWrapperUnwrap = true;
    public static readonly bool UseFrogStealMovesCounter = true;
    public static readonly bool ResetCollapseCountThisTurn = true;
    public static readonly bool WaitForEOTImpactText = false;
    public static readonly bool ShouldSpeedupQXPathRun = true;
    public static readonly bool UseShovelValidationForRowClear = true;
    public static readonly bool ShouldPowerupsIgnoreColorlessPieces = true;
    public static readonly bool ShouldPlumpIgnoreColorizeGoals = true;
    public static readonly bool UseVeKInputBarrelLogic = false;

    // Matches, cascades and analysis
    public static readonly bool ScoreCentered = false;
    public static readonly bool SquareIncludeMatchingOutsidePieces = false;
    public static readonly bool FixColorList = true;
    public static readonly bool Non1x1CollapseCascadeEnabled = false;
    public static readonly bool UseVekNoDropCellLogic = false;
    public static readonly bool RevealCellsBoundsBlockCascade = true;

    // Seekers
    public static readonly bool UseRocketSeeker = true;
    public static readonly int NumPrizedSeekers = 2;
    public static readonly float HeroModeSeekerDelay = 1f / 30;
    public static readonly bool SeekerSplitterRespawn = false;
    public static readonly bool SeekerBubbleRespawn = false;
    public static readonly bool RocketLaunchBlast = true;
    public static readonly bool PrizedSeekerComboLaunchBlast3x3 = true;
    public static readonly bool PaintSeekerIgnoreFrost = true;
    public static readonly bool SplitterSeekersAffectBoulder = false;
    public static readonly bool SeekerSpreadThroughHazards = true;
    public static readonly bool SeekerBarrelAllowMultiRockets = true;
    public static readonly bool SeekerTargertUnspreadDropPiece = true;
    public static readonly bool SeekerTargetDropsIfGoalReached = true;
    public static readonly SeekerRackCellSorter.SeekerSortType FrogCollectGoalPriority = SeekerRackCellSorter.SeekerSortType.CollectableHazard;
    public static readonly HashSet<string> ExcludedSeekerAvatarNames = ["grass"];
    public static readonly bool UseConsumePaintWater = true;
    public static readonly bool ComboPaintToBarrelReward = true;
    public static readonly bool ShouldPaintChangeColorizeColorOnly = true;
    public static readonly bool PaintPaintComboAlwaysPaintClear = true;
    public static readonly bool UseNewOnConsumePaintAnim = true;
    public static readonly bool PaintIsMatchable = false;
    public static readonly bool CanClearPieceSwapWithPaint = false;
    public static readonly bool PaintFlyGravity = true;

    // Barrels and pots
    public static readonly bool BarrelBarrelPopAdjacent = true;
    public static readonly bool BarrelBarrelComboV2 = true;
    public static readonly float BarrelDepthOffset = -1.5f;
    public static readonly bool ManethMedallionCanTargetBoulder = true;
    public static readonly bool ManethMedallionCanTargetMining = true;
    public static readonly bool ManethMedallionIgnoreAllDropPieces = true;
    public static readonly bool SpreadUnderDropItems = true;
    public static readonly bool DesperateBuySplittersHorizontalOnly = true;
    public static readonly bool DropImpactEffect = true;

    // Hazards and other pieces
    public static readonly bool BouldersV2 = true;
    public static readonly float BoulderV2OnDestroyDelay = 1f;
    public static readonly bool ShoulderRowClearRemoveBoulder = true;
    public static readonly bool LimitRockDecrementing = true;
    public static readonly bool LimitRockAdjacentDecrementing = false;
    public static readonly bool LimitMineDecrementing = false;
    public static readonly bool MineRackParticleDifferentLevels = false;
    public static readonly bool UseRockSprinkles = true;
    public static readonly bool UseRockLevelVfx = true;
    public static readonly Vector2 RackMaskExtraClipInPanelLevel = new(0, 1.5f);
    public static readonly bool ClearMineRocksPostScroll = true;
    public static readonly bool AllowHazardsToSpread = false;
    public static readonly bool HayClearsPath = true;
    public static readonly bool HayClearsMud = true;
    public static readonly bool LollipopLollipopComboPopsAllHazards = false;
    public static readonly bool UseFrostSprites = true;
    public static readonly bool IgnoreWasTriggered = true;
    public static readonly bool ScalePieceOnCurtainReveal = true;
    public static readonly bool UseNewExpandHudSystem = true;
    public static readonly bool UseCustomSpawners = true;

    // Frogs
    public static readonly bool CanFrogsBecomeSupers = false;
    public static readonly bool CanFrogsSpreadSpread = true;
    public static readonly bool CanFrogsSwapHazards = true;
    public static readonly bool ShouldFrogsIgnoreSupers = true;
    public static readonly bool ShouldFrogsSwapDrops = true;
    public static readonly bool ShouldFrogsRespawnAfterDesperateBuy = true;

    // Pieces without a colour
    public static readonly bool DraggerCanDragColorlessPieces = true;
    public static readonly bool ShouldColorlessPiecesCollectAllGoals = true;

    // The final bonus
    public static readonly bool HeroModeSetSolveNoMatchCollapseLimitOverride = true;
    public static readonly bool HeroModeIgnoreCrates = true;
    public static readonly bool HeroModeRegardlessOfMoves = true;
    public static readonly bool HeroModeIncreasedGravity = true;

    // Plumping
    public static readonly int SuperPlumpIncrement = 4;
    public static readonly float PlumpDelay = 0.9f;
    public static readonly bool PlumpLeftToRight = true;
    public static readonly bool OffsetPlumpAnimByGameboardOffset = true;
    public static readonly bool PlumpUseRainbowTrail = true;
    public static readonly bool AllowPlumpingOfNonTargets = true;

    // Paths
    public static readonly bool UseNewPathLogic = true;
    public static readonly bool PathShouldTakeIntoAccountDir = true;

    // Input and hints
    public static readonly bool UseBoxingGlove = true;
    public static readonly bool UseInputTriggerPiece = false;
    public static readonly bool ShovelPowerupPopAdjacent = true;
    public static readonly bool DisableDraggerHintsOnDeselect = true;
    public static readonly bool DisableHintsInAllDragLevels = true;

    // View, effects and flow
    public static readonly bool CustomParticlePoolSize = true;
    public static readonly bool ParticlesFromProtoData = true;
    public static readonly bool RackParticleUseDefaultSortOrder = false;
    public static readonly bool RotateAxis = false;
    public static readonly Vector4? LevelBackgroundColor = null;
    public static readonly bool SpreadWobble = false;
    public static readonly bool SpreadDistort = true;
    public static readonly int ScrimExtraSize = 8;
    public static readonly bool NewTileLayout = true;
    public static readonly bool UseRackClipping = true;
    public static readonly bool UseSmoothInterpolateScroll = false;
    public static readonly bool UseAutoScrollTriggers = true;
    public static readonly Ease RackScrollEaseType = Ease.InOutQuad;
    public static readonly bool TweenOutHUDOnPanelScroll = false;
    public static readonly bool StartBoostFlowBeforeScrolling = true;
    public static readonly float SplitterTimePerCell = 0.06f;
    public static readonly Vector3 DragFlyToEnd = new(0, -2, 0);
    public static float FlyToTargetDurationScale = 0.75f;
    public static float FlyToTargetPauseTime = 0.75f;
    public static readonly bool AutoStartLevel = true;
    public static readonly float BannerDelay = 1.75f;
    public static readonly bool TrackTopScoreStat = true;
    public static readonly bool TrackLifelineGameplayStats = false;
}
