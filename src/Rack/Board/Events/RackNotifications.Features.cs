namespace CoreRack;

/// <summary>What stands, hides and moves on the board besides the fruit, and the final bonus.</summary>
public static partial class RackNotifications
{
    /// <summary>The new owner, the cell, and whether a bought power-up did it.</summary>
    public static event Action<RackTile.Owner, Vector2, bool>? TileCaptured;
    public static void RaiseTileCaptured(RackTile.Owner owner, Vector2 coord, bool isDespBuy) => TileCaptured.Tell(owner, coord, isDespBuy);

    /// <summary>A bought tile power-up comes with the level.</summary>
    public static event Action? TileDesperateBuy;
    public static void RaiseTileDesperateBuy() => TileDesperateBuy.Tell();

    public static event Action? RackBigMoverReachedEnd;
    public static void RaiseRackBigMoverEnd() => RackBigMoverReachedEnd.Tell();

    public static event Action? OnPathReached;
    public static void RaiseOnPathReached() => OnPathReached.Tell();

    public static event Action? FrogJumpedOutTop;
    public static void RaiseFrogJumpedOutTop() => FrogJumpedOutTop.Tell();

    public static event Action? MineRewardCleared;
    public static void RaiseMineRewardCleared() => MineRewardCleared.Tell();

    public static event Action? BoulderCleared;
    public static void RaiseBoulderCleared() => BoulderCleared.Tell();

    public static event Action? DropPieceCreated;
    public static void RaiseDropPieceCreated() => DropPieceCreated.Tell();

    public static event Action? ElectricPostPower;
    public static void RaiseElectricPostPower() => ElectricPostPower.Tell();

    public static event Action? FrostBroken;
    public static void RaiseFrostBroken() => FrostBroken.Tell();

    public static event Action? RockDestroyed;
    public static void RaiseRockDestroyed() => RockDestroyed.Tell();

    public static event Action? OnRevealSmoke;
    public static void RaiseOnRevealSmoke() => OnRevealSmoke.Tell();

    public static event Action? RevealCells;
    public static void RaiseRevealCells() => RevealCells.Tell();

    public static event Action? GrassRevealSparkles;
    public static void RaiseGrassRevealSparkles() => GrassRevealSparkles.Tell();

    public static event Action<Vector2, int, RackFeatureCellDivider.EDirection>? OnDividerLevelChange;
    public static void RaiseOnDividerLevelChange(Vector2 position, int newLevel, RackFeatureCellDivider.EDirection direction) => OnDividerLevelChange.Tell(position, newLevel, direction);

    public static event Action<Vector2, RackFeatureCellDivider.EDirection>? OnDividerDestroyed;
    public static void RaiseOnDividerDestroyed(Vector2 position, RackFeatureCellDivider.EDirection direction) => OnDividerDestroyed.Tell(position, direction);

    /// <summary>The level went on to its next panel.</summary>
    public static event Action? PanelChanged;
    public static void RaisePanelChanged() => PanelChanged.Tell();

    public static event Action? PanelTransitionTrigger;
    public static void RaisePanelTransitionTrigger() => PanelTransitionTrigger.Tell();

    public static event Action<bool>? PanelTransitionStateChanged;
    public static void RaisePanelTransitionStateChanged(bool active) => PanelTransitionStateChanged.Tell(active);

    public static event Action? MovableDraggerPairCollected;
    public static void RaiseMovableDraggerPairCollected() => MovableDraggerPairCollected.Tell();

    public static event Action? SpreadUpdated;
    public static void RaiseSpreadUpdated() => SpreadUpdated.Tell();

    /// <summary>An effect hit these pieces: what spreads may go on from them.</summary>
    public static event Action<RackPiece?, List<RackPiece>, bool>? CheckSpreadOnPieces;
    public static void RaiseCheckSpreadOnPieces(RackPiece? triggerPiece, List<RackPiece> pieces, bool checkDividers) => CheckSpreadOnPieces.Tell(triggerPiece, pieces, checkDividers);

    /// <summary>An effect hit these cells: what spreads may go on from them.</summary>
    public static event Action<Vector2, List<Vector2>, bool>? CheckSpreadAtPositions;
    public static void RaiseCheckSpreadAtPositions(Vector2 triggerPosition, List<Vector2> positions, bool checkDividers) => CheckSpreadAtPositions.Tell(triggerPosition, positions, checkDividers);

    public static event Action? StartHeroMode;
    public static void RaiseStartHeroMode() => StartHeroMode.Tell();

    /// <summary>The player has seen enough of the final bonus.</summary>
    public static event Action? SkipHeroMode;
    public static void RaiseSkipHeroMode() => SkipHeroMode.Tell();

    /// <summary>The final bonus begins or ends.</summary>
    public static event Action<bool>? HeroModeActive;
    public static void RaiseHeroModeActive(bool active) => HeroModeActive.Tell(active);

    /// <summary>The moves left when the final bonus begins.</summary>
    public static event Action<int>? MovesBeforeHeroMode;
    public static void RaiseMovesBeforeHeroMode(int movesLeft) => MovesBeforeHeroMode.Tell(movesLeft);

    public static event Action? HeroModeRocketLaunched;
    public static void RaiseHeroModeRocketLaunched() => HeroModeRocketLaunched.Tell();

    public static event Action? HeroModeRocketLanded;
    public static void RaiseHeroModeRocketLanded() => HeroModeRocketLanded.Tell();

    public static event Action<Vector2>? HeroModeSugarCollected;
    public static void RaiseHeroModeSugarCollected(Vector2 pos) => HeroModeSugarCollected.Tell(pos);

    public static event Action<bool>? HarvestMoved;
    public static void RaiseHarvestMoved(bool isValid) => HarvestMoved.Tell(isValid);
}
