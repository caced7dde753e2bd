// Actions and input states that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class RackActionDrop : RackAction;

public abstract class RackActionRemoveTilesPowerup : RackAction
{
    /// <summary>
    /// Throws at the call itself, so the caller gets neither an action nor the null that the return
    /// type allows.
    /// </summary>
    public static RackAction? QueueAction(int count) => throw new NotImplementedException();
}

public abstract class RackActionTheirTurn : RackAction
{
    /// <summary>
    /// The signature lets the parent be null, for a turn that hangs on no other action.
    /// </summary>
    public static RackAction? QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionPlayDrag : RackAction;

public abstract class RackActionRevealCells : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionWhirlpool : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceWhirlpool> whirlpools) => throw new NotImplementedException();
}

public abstract class RackActionMoveRovers : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceRover> rovers) => throw new NotImplementedException();
}

public abstract class RackActionDestroyTorches : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceTorch> torches) => throw new NotImplementedException();
}

public abstract class RackActionClearDoors : RackAction
{
    /// <summary>
    /// The list may hold null entries, unlike the lists of whirlpools, rovers and torches above;
    /// code that walks it has to test each door.
    /// </summary>
    public static void QueueAction(RackAction? parent, List<RackPieceDoor?> doors) => throw new NotImplementedException();
}

public abstract class RackActionTriggerDoor : RackAction
{
    public static void QueueAction(RackAction? parent, RackPieceDoor door) => throw new NotImplementedException();
}

public abstract class RackActionConveyorBelt : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionRandomizeHorseshoes : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceHorseshoe> horseshoes) => throw new NotImplementedException();
}

public abstract class RackActionRainbowSwirls : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceRainbowSwirl> swirls) => throw new NotImplementedException();
}

public abstract class RackActionMoveFrogs : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceFrog> frogs) => throw new NotImplementedException();
}

public abstract class RackActionStompels : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionJitterbugs : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionSpawnMovableDraggers : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionColorCell : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}

public abstract class RackActionConsumePot : RackAction
{
    public static RackAction? QueueAction(RackAction? parent, RackPiece pot) => throw new NotImplementedException();
}

public abstract class RackActionWizardMedallion : RackAction
{
    /// <summary>
    /// The medallion may be null while the count is still given, so the count can't be taken from
    /// the medallion.
    /// </summary>
    public static void QueueAction(RackAction? parent, RackPieceDropMedallion? medallion, int count) => throw new NotImplementedException();
}

public abstract class RackActionDropFireballs : RackAction
{
    public static void QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) => throw new NotImplementedException();
}

public abstract class RackActionUpdateShortestPathTiles : RackAction
{
    /// <summary>
    /// A null path is allowed, but the list of tiles is not optional: no tiles means an empty list.
    /// </summary>
    public static void QueueAction(RackAction? parent, List<Vector2>? shortestPath, List<RackCell> tiles) => throw new NotImplementedException();
}

public abstract class RackActionMoveFruitOnPath : RackAction
{
    /// <summary>
    /// Without a third argument secondsPerSwap is 0. The path is required here, unlike the nullable
    /// one of RackActionUpdateShortestPathTiles.
    /// </summary>
    public static void QueueAction(RackAction? parent, List<Vector2> path, float secondsPerSwap = 0) => throw new NotImplementedException();
}

public abstract class RackActionGhosts : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();

    public static void SelectTargets(int count) => throw new NotImplementedException();

    /// <summary>
    /// Does nothing and needs no SelectTargets before it, so clean-up code can call it at any time
    /// and more than once.
    /// </summary>
    public static void ClearTargets() { }
}

public abstract class RackActionElectricPost : RackAction
{
    /// <summary>
    /// Hands back a bool where its neighbours hand back an action or nothing, so a caller can't use
    /// the result as the parent of a further action.
    /// </summary>
    public static bool QueueActions(RackAction? parent) => throw new NotImplementedException();
}

/// <summary>
/// A static class and not a RackAction, like the machine classes below: it can't be the type of a
/// variable or a type argument. What a caller could hold on to is the RackAction that QueueAction
/// is declared to return.
/// </summary>
public static class RackActionGenerateNeighborBoostPowerup
{
    /// <summary>
    /// Throws NotSupportedException, where the abstract actions above throw
    /// NotImplementedException. Neither type derives from the other, so a handler for one doesn't
    /// catch the other.
    /// </summary>
    public static RackAction? QueueAction(RackAction? parentAction, RackActionGeneratePowerup.SuperType type, Vector2 coord, List<RackPiece>? pieces) => throw new NotSupportedException("Boosts of neighbours aren't built yet.");
}

public static class RackActionGenerateObMachinePowerup
{
    /// <summary>
    /// Takes the same arguments as the neighbour boost, plus a batch that is 0 when left out.
    /// </summary>
    public static RackAction? QueueAction(RackAction? parentAction, RackActionGeneratePowerup.SuperType type, Vector2 coord, List<RackPiece>? pieces, int batch = 0) => throw new NotSupportedException("Machines aren't built yet.");
}

public static class RackActionOBSmasher
{
    /// <summary>
    /// The four machines from here on share this signature, so one Func of parent and power-up id
    /// can stand for whichever is chosen. Keep them alike when changing one.
    /// </summary>
    public static RackAction? QueueAction(RackAction? parentAction, string powerupId) => throw new NotSupportedException("Machines aren't built yet.");
}

public static class RackActionOBAssortedGun
{
    public static RackAction? QueueAction(RackAction? parentAction, string powerupId) => throw new NotSupportedException("Machines aren't built yet.");
}

public static class RackActionOBDoubleGum
{
    public static RackAction? QueueAction(RackAction? parentAction, string powerupId) => throw new NotSupportedException("Machines aren't built yet.");
}

public static class RackActionOBCandyBlender
{
    public static RackAction? QueueAction(RackAction? parentAction, string powerupId) => throw new NotSupportedException("Machines aren't built yet.");
}

/// <summary>
/// Adds nothing to RackInputState; the type itself tells which state it is, so code tells these
/// states apart with a type test.
/// </summary>
public class RackInputDragState : RackInputState;

public class RackInputColorChangerState : RackInputState;

public class RackInputSlingShotDragState : RackInputState
{
    /// <summary>
    /// Holds the default Vector2 until it is first set, which looks the same as a touch at the
    /// origin.
    /// </summary>
    public Vector2 LastTouch { get; set; }
}

public class RackInputStrawick : RackInputState;

public class RackInputFerrick : RackInputState;

public class RackInputManeth : RackInputState;

public class RackInputTeam : RackInputState;

/// <summary>
/// Keeps coordinates and not pieces. First, Last and NextToLast look the piece up on the board at
/// each read, so the same points can give other pieces once the board has changed.
/// </summary>
public class RackSelection
{
    public enum SelectionType
    {
        /// <summary>
        /// Zero, so a SelectionType that nobody has set reads as None.
        /// </summary>
        None = 0,
        Mud = 1,
        Frost = 2,
    }

    /// <summary>
    /// The property can't be replaced, but the list can be changed by whoever reads it, and adding
    /// to it doesn't go through OkToAdd.
    /// </summary>
    public List<Vector2> Points { get; } = [];
    public RackPiece? First => GetPiece(0);
    public RackPiece? Last => GetPiece(Points.Count - 1);
    /// <summary>
    /// With three points this is index 1 and Last is index 2. With one point the index is -1 and
    /// the result null, while First and Last are the same piece.
    /// </summary>
    public RackPiece? NextToLast => GetPiece(Points.Count - 2);
    /// <summary>
    /// Stays -1 whatever Points holds, so it can't be used to learn whether something is selected.
    /// </summary>
    public int Kind => -1;
    public int KindHintForDraggerHighlight => -1;
    public int GetTrailingFruitLength() => 0;
    /// <summary>
    /// The range is tested first, so an empty selection gives null without touching the board. Past
    /// that test GameSession.Rack has to be set: the exclamation mark only quiets the compiler and
    /// checks nothing.
    /// </summary>
    private RackPiece? GetPiece(int index) => index >= 0 && index < Points.Count ? GameSession.Rack!.GetPiece(Points[index]) : null;
    public bool Undone => false;
    public int PrizedFruitCount => 0;

    /// <summary>
    /// Empties the list in place, so whoever kept a reference to Points sees it empty, too.
    /// </summary>
    public void Clear() => Points.Clear();

    /// <summary>No chain can be drawn yet, so none grows.</summary>
    public bool OkToAdd(Vector2 coord) => false;
}

/// <summary>
/// The board definition is handed over once and can't be exchanged afterwards; another one needs a
/// new selection.
/// </summary>
public class RackSwipeSelection(RackDef rackDef) : RackSelection
{
    public RackDef RackDef => rackDef;
}
