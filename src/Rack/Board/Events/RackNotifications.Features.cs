/*
 * Passes news of board features and the final bonus from whoever causes it to whoever listens.
 * Each event has a Raise method beside it that hands its arguments on through Tell. C# lets only
 * the declaring class raise an event, so other classes subscribe to the event but must call the
 * Raise method to announce something. Nothing is remembered here besides the subscribers, so a
 * listener that needs the present state has to keep it from the arguments it hears.
 */
namespace CoreRack;

/// <summary>What stands, hides and moves on the board besides the fruit, and the final bonus.</summary>
public partial class RackNotifications
{
    /// <summary>The new owner, the cell, and whether a bought power-up did it.</summary>
    public event Action<RackTile.Owner, Vector2, bool>? TileCaptured;
    public void RaiseTileCaptured(RackTile.Owner owner, Vector2 coord, bool isDespBuy) => TileCaptured.Tell(owner, coord, isDespBuy);

    public event Action? RackBigMoverReachedEnd;
    /// <summary>
    /// The name leaves out the "Reached" of its event, so a search for the event's full name
    /// doesn't lead to the callers of this method.
    /// </summary>
    public void RaiseRackBigMoverEnd() => RackBigMoverReachedEnd.Tell();

    public event Action? OnPathReached;
    public void RaiseOnPathReached() => OnPathReached.Tell();

    public event Action? FrogJumpedOutTop;
    public void RaiseFrogJumpedOutTop() => FrogJumpedOutTop.Tell();

    public event Action? MineRewardCleared;
    public void RaiseMineRewardCleared() => MineRewardCleared.Tell();

    public event Action? BoulderCleared;
    public void RaiseBoulderCleared() => BoulderCleared.Tell();

    public event Action? DropPieceCreated;
    public void RaiseDropPieceCreated() => DropPieceCreated.Tell();

    public event Action? ElectricPostPower;
    public void RaiseElectricPostPower() => ElectricPostPower.Tell();

    public event Action? FrostBroken;
    public void RaiseFrostBroken() => FrostBroken.Tell();

    public event Action? RockDestroyed;
    public void RaiseRockDestroyed() => RockDestroyed.Tell();

    public event Action? OnRevealSmoke;
    public void RaiseOnRevealSmoke() => OnRevealSmoke.Tell();

    public event Action? RevealCells;
    public void RaiseRevealCells() => RevealCells.Tell();

    public event Action? GrassRevealSparkles;
    public void RaiseGrassRevealSparkles() => GrassRevealSparkles.Tell();

    /// <summary>
    /// Position and direction together name the divider, since a cell's position alone doesn't say
    /// which side is meant. The new level comes between them, so handlers must keep to this order.
    /// </summary>
    public event Action<Vector2, int, RackFeatureCellDivider.EDirection>? OnDividerLevelChange;
    public void RaiseOnDividerLevelChange(Vector2 position, int newLevel, RackFeatureCellDivider.EDirection direction) =>
        OnDividerLevelChange.Tell(position, newLevel, direction);

    public event Action<Vector2, RackFeatureCellDivider.EDirection>? OnDividerDestroyed;
    /// <summary>
    /// Carries no level, unlike RaiseOnDividerLevelChange. This method raises only its own event,
    /// so a listener to level changes hears nothing from it.
    /// </summary>
    public void RaiseOnDividerDestroyed(Vector2 position, RackFeatureCellDivider.EDirection direction) => OnDividerDestroyed.Tell(position, direction);

    /// <summary>The level went on to its next panel.</summary>
    public event Action? PanelChanged;
    public void RaisePanelChanged() => PanelChanged.Tell();

    public event Action? PanelTransitionTrigger;
    public void RaisePanelTransitionTrigger() => PanelTransitionTrigger.Tell();

    /// <summary>
    /// One event serves both states, so a handler must look at the argument before it acts.
    /// </summary>
    public event Action<bool>? PanelTransitionStateChanged;
    public void RaisePanelTransitionStateChanged(bool active) => PanelTransitionStateChanged.Tell(active);

    public event Action? MovableDraggerPairCollected;
    public void RaiseMovableDraggerPairCollected() => MovableDraggerPairCollected.Tell();

    public event Action? SpreadUpdated;
    public void RaiseSpreadUpdated() => SpreadUpdated.Tell();

    /// <summary>An effect hit these pieces: what spreads may go on from them.</summary>
    public event Action<RackPiece?, List<RackPiece>, bool>? CheckSpreadOnPieces;
    /// <summary>
    /// The trigger piece may be null, and handlers must allow for that. The list is passed on
    /// without a copy here, so a handler that changes it changes the caller's list too.
    /// </summary>
    public void RaiseCheckSpreadOnPieces(RackPiece? triggerPiece, List<RackPiece> pieces, bool checkDividers) =>
        CheckSpreadOnPieces.Tell(triggerPiece, pieces, checkDividers);

    /// <summary>An effect hit these cells: what spreads may go on from them.</summary>
    public event Action<Vector2, List<Vector2>, bool>? CheckSpreadAtPositions;
    /// <summary>
    /// The counterpart for cells: here the trigger is a position and can't be left out as null. The
    /// list is the caller's own, as with the pieces.
    /// </summary>
    public void RaiseCheckSpreadAtPositions(Vector2 triggerPosition, List<Vector2> positions, bool checkDividers) =>
        CheckSpreadAtPositions.Tell(triggerPosition, positions, checkDividers);

    public event Action? StartHeroMode;
    /// <summary>
    /// Only announces the start; it doesn't raise HeroModeActive or MovesBeforeHeroMode, which have
    /// to be raised by calls of their own.
    /// </summary>
    public void RaiseStartHeroMode() => StartHeroMode.Tell();

    /// <summary>The player has seen enough of the final bonus.</summary>
    public event Action? SkipHeroMode;
    public void RaiseSkipHeroMode() => SkipHeroMode.Tell();

    /// <summary>The final bonus begins or ends.</summary>
    public event Action<bool>? HeroModeActive;
    public void RaiseHeroModeActive(bool active) => HeroModeActive.Tell(active);

    /// <summary>The moves left when the final bonus begins.</summary>
    public event Action<int>? MovesBeforeHeroMode;
    public void RaiseMovesBeforeHeroMode(int movesLeft) => MovesBeforeHeroMode.Tell(movesLeft);

    /// <summary>
    /// Launch and landing carry neither a position nor an identity, so a listener can count rockets
    /// but can't tell which one has landed.
    /// </summary>
    public event Action? HeroModeRocketLaunched;
    public void RaiseHeroModeRocketLaunched() => HeroModeRocketLaunched.Tell();

    public event Action? HeroModeRocketLanded;
    public void RaiseHeroModeRocketLanded() => HeroModeRocketLanded.Tell();

    public event Action<Vector2>? HeroModeSugarCollected;
    public void RaiseHeroModeSugarCollected(Vector2 pos) => HeroModeSugarCollected.Tell(pos);

    public event Action<bool>? HarvestMoved;
    /// <summary>
    /// The argument lets the same event report a move that isn't valid, so a handler mustn't take
    /// the call alone as a success.
    /// </summary>
    public void RaiseHarvestMoved(bool isValid) => HarvestMoved.Tell(isValid);

    /// <summary>How many layers are left.</summary>
    public event Action<int>? RopeLevelChanged;
    public void RaiseRopeLevelChanged(int level) => RopeLevelChanged.Tell(level);

    public event Action? RopeBounced;
    /// <summary>
    /// Leaves the layers out; their number travels only with RaiseRopeLevelChanged.
    /// </summary>
    public void RaiseRopeBounced() => RopeBounced.Tell();
}
