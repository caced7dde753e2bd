/*
 * Lets the board tell the rest of the game what happened without knowing who listens. Listeners
 * subscribe to the static events, and the code that causes something calls the matching Raise
 * method, since an event can't be invoked from outside its class. Handlers run at once, one after
 * another, before the Raise method returns. Nothing is stored, so a late subscriber misses what
 * came before, and a subscriber is held until it unsubscribes.
 */
namespace CoreRack;

/// <summary>What stands, hides and moves on the board besides the fruit, and the final bonus.</summary>
public static partial class RackNotifications
{
    /// <summary>The new owner, the cell, and whether a bought power-up did it.</summary>
    public static event Action<RackTile.Owner, Vector2, bool>? TileCaptured;
    /// <summary>
    /// With no subscriber the event is null and the call does nothing, here and in the methods
    /// below. A handler that throws keeps the later ones from running and passes its exception to
    /// the caller.
    /// </summary>
    public static void RaiseTileCaptured(RackTile.Owner owner, Vector2 coord, bool isDespBuy) => TileCaptured?.Invoke(owner, coord, isDespBuy);

    /// <summary>A bought tile power-up comes with the level.</summary>
    public static event Action? TileDesperateBuy;
    public static void RaiseTileDesperateBuy() => TileDesperateBuy?.Invoke();

    public static event Action? RackBigMoverReachedEnd;
    /// <summary>
    /// The name leaves out "Reached", while the other Raise methods repeat the full name of their
    /// event; a search for the event's name alone won't find the callers of this one.
    /// </summary>
    public static void RaiseRackBigMoverEnd() => RackBigMoverReachedEnd?.Invoke();

    public static event Action? OnPathReached;
    public static void RaiseOnPathReached() => OnPathReached?.Invoke();

    public static event Action? FrogJumpedOutTop;
    public static void RaiseFrogJumpedOutTop() => FrogJumpedOutTop?.Invoke();

    public static event Action? MineRewardCleared;
    public static void RaiseMineRewardCleared() => MineRewardCleared?.Invoke();

    public static event Action? BoulderCleared;
    public static void RaiseBoulderCleared() => BoulderCleared?.Invoke();

    public static event Action? DropPieceCreated;
    public static void RaiseDropPieceCreated() => DropPieceCreated?.Invoke();

    public static event Action? ElectricPostPower;
    public static void RaiseElectricPostPower() => ElectricPostPower?.Invoke();

    public static event Action? FrostBroken;
    public static void RaiseFrostBroken() => FrostBroken?.Invoke();

    public static event Action? RockDestroyed;
    public static void RaiseRockDestroyed() => RockDestroyed?.Invoke();

    public static event Action? OnRevealSmoke;
    public static void RaiseOnRevealSmoke() => OnRevealSmoke?.Invoke();

    public static event Action? RevealCells;
    public static void RaiseRevealCells() => RevealCells?.Invoke();

    public static event Action? GrassRevealSparkles;
    public static void RaiseGrassRevealSparkles() => GrassRevealSparkles?.Invoke();

    public static event Action<Vector2, int, RackFeatureCellDivider.EDirection>? OnDividerLevelChange;
    /// <summary>
    /// Carries the new level only; a handler that needs the old one has to keep it itself.
    /// </summary>
    public static void RaiseOnDividerLevelChange(Vector2 position, int newLevel, RackFeatureCellDivider.EDirection direction) => OnDividerLevelChange?.Invoke(position, newLevel, direction);

    public static event Action<Vector2, RackFeatureCellDivider.EDirection>? OnDividerDestroyed;
    /// <summary>
    /// Doesn't raise OnDividerLevelChange, so whoever follows a divider to its end has to subscribe
    /// to both.
    /// </summary>
    public static void RaiseOnDividerDestroyed(Vector2 position, RackFeatureCellDivider.EDirection direction) => OnDividerDestroyed?.Invoke(position, direction);

    /// <summary>The level went on to its next panel.</summary>
    public static event Action? PanelChanged;
    public static void RaisePanelChanged() => PanelChanged?.Invoke();

    public static event Action? PanelTransitionTrigger;
    public static void RaisePanelTransitionTrigger() => PanelTransitionTrigger?.Invoke();

    public static event Action<bool>? PanelTransitionStateChanged;
    /// <summary>
    /// One event serves both changes of state, so a handler has to read the flag. It is separate
    /// from PanelTransitionTrigger and PanelChanged: raising one raises none of the others.
    /// </summary>
    public static void RaisePanelTransitionStateChanged(bool active) => PanelTransitionStateChanged?.Invoke(active);

    public static event Action? MovableDraggerPairCollected;
    public static void RaiseMovableDraggerPairCollected() => MovableDraggerPairCollected?.Invoke();

    public static event Action? SpreadUpdated;
    public static void RaiseSpreadUpdated() => SpreadUpdated?.Invoke();

    /// <summary>An effect hit these pieces: what spreads may go on from them.</summary>
    public static event Action<RackPiece?, List<RackPiece>, bool>? CheckSpreadOnPieces;
    /// <summary>
    /// The handlers share one list, not copies: what one of them adds or removes, the next one
    /// sees. The trigger piece may be null, so a handler has to test it.
    /// </summary>
    public static void RaiseCheckSpreadOnPieces(RackPiece? triggerPiece, List<RackPiece> pieces, bool checkDividers) => CheckSpreadOnPieces?.Invoke(triggerPiece, pieces, checkDividers);

    /// <summary>An effect hit these cells: what spreads may go on from them.</summary>
    public static event Action<Vector2, List<Vector2>, bool>? CheckSpreadAtPositions;
    /// <summary>
    /// The trigger position can't be null, unlike the trigger piece above. The list is shared
    /// between the handlers here, too.
    /// </summary>
    public static void RaiseCheckSpreadAtPositions(Vector2 triggerPosition, List<Vector2> positions, bool checkDividers) => CheckSpreadAtPositions?.Invoke(triggerPosition, positions, checkDividers);

    public static event Action? StartHeroMode;
    /// <summary>
    /// Only passes the call on; HeroModeActive has to be raised separately.
    /// </summary>
    public static void RaiseStartHeroMode() => StartHeroMode?.Invoke();

    /// <summary>The player has seen enough of the final bonus.</summary>
    public static event Action? SkipHeroMode;
    /// <summary>
    /// Asks for the end and doesn't report it: HeroModeActive with false is a call of its own.
    /// </summary>
    public static void RaiseSkipHeroMode() => SkipHeroMode?.Invoke();

    /// <summary>The final bonus begins or ends.</summary>
    public static event Action<bool>? HeroModeActive;
    public static void RaiseHeroModeActive(bool active) => HeroModeActive?.Invoke(active);

    /// <summary>The moves left when the final bonus begins.</summary>
    public static event Action<int>? MovesBeforeHeroMode;
    /// <summary>
    /// The number isn't kept, so a listener has to be subscribed before the bonus begins and
    /// remember the number if it is needed later.
    /// </summary>
    public static void RaiseMovesBeforeHeroMode(int movesLeft) => MovesBeforeHeroMode?.Invoke(movesLeft);

    public static event Action? HeroModeRocketLaunched;
    public static void RaiseHeroModeRocketLaunched() => HeroModeRocketLaunched?.Invoke();

    public static event Action? HeroModeRocketLanded;
    /// <summary>
    /// Launch and landing carry no rocket and no place, so a listener can count rockets under way
    /// but can't tell which one has landed.
    /// </summary>
    public static void RaiseHeroModeRocketLanded() => HeroModeRocketLanded?.Invoke();

    public static event Action<Vector2>? HeroModeSugarCollected;
    public static void RaiseHeroModeSugarCollected(Vector2 pos) => HeroModeSugarCollected?.Invoke(pos);

    public static event Action<bool>? HarvestMoved;
    /// <summary>
    /// Can come with false as well, so a handler has to look at the flag before it takes the move
    /// as valid.
    /// </summary>
    public static void RaiseHarvestMoved(bool isValid) => HarvestMoved?.Invoke(isValid);
}
