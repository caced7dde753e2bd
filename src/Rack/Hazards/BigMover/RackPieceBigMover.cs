/*
 * Keeps the cells that the mover holds, and the same cells moved on by one step. When its panel is
 * played, it counts the pieces broken in front and decides before each collapse whether it can go.
 * If so, it claims the new cells, stops listening and queues RackActionMoveBigMover, which breaks
 * the noted pieces, slides it and calls FinishedMove. The end of the turn makes it listen again
 * and sets the count to zero. Destroy takes off the handlers and gives up the cells.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// A large thing that stands in several cells and is entered at each. When the player breaks something before it, it takes a step, at most one
/// in a turn, and clears what else is in its way.
/// </summary>
public sealed class RackPieceBigMover : RackPiece
{
    public const string ID = "bigMover";

    private const float SecondsOfMove = .2f;
    private const float SecondsOfEnd = 1;
    private const string UsualLook = "RackArt/RackItem_BigMover";
    private const float InFront = -1.6f;

    /// <summary>
    /// Filled by CanMove, read by the action, and emptied when the step is done or cannot be made.
    /// </summary>
    private readonly HashSet<RackPiece> piecesToBreak = [];
    private Vector2 movementVector = Vector2.UnitX;

    /// <summary>In both, the first cell is that of <see cref="RackPiece.Position"/>.</summary>
    private List<Vector2> claimedLocations = [];
    /// <summary>
    /// The claimed cells plus one step, in the same order. Empty once it has reached its end or is
    /// destroyed, which makes DisclaimLastLocations give up everything.
    /// </summary>
    private List<Vector2> nextLocations = [];

    /// <summary>
    /// The same list as in the level's definition, not a copy, so it must not be changed here.
    /// </summary>
    private List<Vector2> targetLocations = [];
    private int targetPanel;
    private bool destroyOnReached = true;
    private bool destroyCalled;
    private string templatePath = UsualLook;
    private int piecesBrokenRequirement;
    /// <summary>
    /// Counts within one turn; what was broken in an earlier turn does not help.
    /// </summary>
    private int numberOfPiecesBroken;

    /// <summary>How many cells wide its front is.</summary>
    private int minimumOutOfBounds;

    /// <summary>
    /// True from the moment a step is queued until the turn ends, and while true no further step is
    /// considered.
    /// </summary>
    public bool didMove { get; private set; }
    public bool canMove { get; private set; }
    public bool finishedMoving { get; private set; }

    /// <summary>After each step one sees where it has to go.</summary>
    public bool shouldHighlightCoords { get; private set; }

    public float moveTime => _rack.IsSimulating ? 0 : SecondsOfMove;
    public float animationTime => _rack.IsSimulating ? 0 : SecondsOfEnd;

    /// <summary>
    /// A path of the level's own that finds no template falls back to the usual look.
    /// </summary>
    public override Template? CustomGraphicTemplate => Templates.Find(templatePath) ?? Templates.Find(UsualLook);

    /// <summary>Those that the level has marked out for it; none if it leaves the board.</summary>
    public IReadOnlyList<Vector2> EndCells => targetLocations;

    public string DirectionName => movementVector switch { { X: > 0 } => "Right", { X: < 0 } => "Left", { Y: > 0 } => "Up", _ => "Down" };

    public static RackPieceBigMover CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        // The rack is set before Init, which already reads the feature from it.
        var mover = new RackPieceBigMover { _rack = rack };
        mover.Init(x, y, target);
        return mover;
    }

    public override HitBy HitBy => HitBy.Barrel | HitBy.TwoBarrels | HitBy.Beams;

    public override PieceTraits Traits => PieceTraits.IsPartOfLarger | PieceTraits.BlocksPaths | PieceTraits.KeepsDropsUp;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = _isSwappable = _isMatchable = false;
        Feature = _rack.RackDef.GetFeature<RackFeatureBigMover>();
    }

    /// <summary>It takes its cells, and waits until its panel is played.</summary>
    public void FinishInit(RackFeatureBigMover.RackDefMover moverData)
    {
        movementVector = moverData.direction;
        // A mover placed at (2, 3) and saved at (5, 3) has a way of (3, 0), so all its cells shift
        // by three.
        var way = Position - moverData.coords[0]; // of a saved game, it has walked already
        claimedLocations = moverData.coords.ConvertAll(coord => coord + way);
        nextLocations = claimedLocations.ConvertAll(coord => coord + movementVector);
        ClaimLocations(claimedLocations);
        targetLocations = moverData.targetCoords;
        if (moverData.overrideTemplatePath.Length > 0) templatePath = moverData.overrideTemplatePath;
        // Needs both lists of cells: two by two cells going sideways give 2.
        minimumOutOfBounds = GetNextLocations().Count;
        piecesBrokenRequirement = moverData.breakPieceRequirement;
        (destroyOnReached, shouldHighlightCoords) = (moverData.destroyOnReached, moverData.shouldHighlightCoords);
        targetPanel = _rack.RackDef.GetPanelIndexFromPosition(Position);
        // Subscribed first and then called by hand, because its panel may be the current one
        // already. In that case the handler takes itself off again, which would fail in the other
        // order.
        _rack.Notifications.PanelChanged += OnPanelChanged;
        OnPanelChanged();
    }

    /// <summary>
    /// A visual that exists is kept; a new one gets the fixed depth in place of the one asked for.
    /// </summary>
    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) =>
        IsThere ? fruit : base.CreateFruit(parent, InFront, skipVisuals);

    public override IEnumerable<Vector2> OtherCells => claimedLocations.Where(cell => cell != Position);

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        // Resume goes by Position, so the base has to read the saved values first.
        base.Deserialize(dict);
        (Feature as RackFeatureBigMover)?.Resume(this);
    }

    public override bool CanPop() => false;

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool CanTrigger() => false;

    public override bool CanBeSplitterTriggered() => false;

    public override bool CanBePrizedFruitTriggered() => false;

    public override bool IsHazard() => true;

    /// <summary>The cells before it.</summary>
    public List<Vector2> GetNextLocations() => nextLocations.FindAll(IsAhead);

    /// <summary>Where its anchor goes with the next step.</summary>
    public Vector2 GetNextLocation() => nextLocations.Count > 0 ? nextLocations[0] : Position;

    public List<Vector2> GetTargetLocations() => targetLocations.Count > 0 ? targetLocations : GetNextLocations();

    /// <summary>In cells.</summary>
    public int GetMoverWidth() => claimedLocations.DistinctBy(static coord => coord.X).Count();
    public int GetMoverHeight() => claimedLocations.DistinctBy(static coord => coord.Y).Count();

    public HashSet<RackPiece> GetPiecesToBreak() => piecesToBreak;

    public void TriggerMoveAnimation() => SetAnimationTrigger("MoveAnim" + DirectionName);

    public void TriggerEndAnimation() => SetAnimationTrigger("EndAnim" + DirectionName);

    /// <summary>It stands where it was to go, or its whole front looks over the edge.</summary>
    public bool ReachedEnd() => targetLocations.Count > 0
        ? claimedLocations.TrueForAll(targetLocations.Contains)
        : GetNextLocations().Count(IsPieceOnEdge) >= Math.Max(1, minimumOutOfBounds);

    /// <summary>After the slide: pieces fall into the cells that it has left, as soon as the board has finished with its matches.</summary>
    public void FinishedMove(bool normalMove)
    {
        piecesToBreak.Clear();
        // Compares the old cells with the next ones, so it must run before they are overwritten.
        // From x 0 and 1 going right, x 0 is given up, x 1 and 2 are held, and x 2 and 3 come
        // next.
        if (normalMove) DisclaimLastLocations();
        claimedLocations = [.. nextLocations];
        if (nextLocations.Count > 0) Position = nextLocations[0];
        nextLocations = nextLocations.ConvertAll(coord => coord + movementVector);
        if (normalMove) _rack.ActionManager.StartRoutine(CollapseWhenQuiet());
    }

    public void DisclaimLastLocations()
    {
        // A cell that another piece has taken meanwhile is left alone.
        foreach (var coord in claimedLocations.Except(nextLocations))
            if (_rack.GetPiece(coord) == this) _rack.PieceManager.ClaimPiece(null, coord);
    }

    public override void Destroy(float delay)
    {
        if (destroyCalled) return;
        destroyCalled = true;
        DisableMovementChecks();
        // Taking off a handler that was never added does nothing, so this also works before its
        // panel was played.
        _rack.Notifications.PanelChanged -= OnPanelChanged;
        _rack.Notifications.EndTurn -= OnTurnEnded;
        _rack.Notifications.RackBigMoverReachedEnd -= BigMoverReachedEnd;
        // In this case the piece is hidden and the base is not called; a later call does nothing
        // either, as destroyCalled stays set.
        if (finishedMoving && !destroyOnReached)
        {
            Hide(); // it has flown to its goal
            return;
        }

        piecesToBreak.Clear();
        // With no next cells, all the claimed ones count as left behind and are given up.
        nextLocations = [];
        DisclaimLastLocations();
        base.Destroy(delay);
    }

    private void OnPanelChanged()
    {
        // Still another panel: it stays subscribed and waits.
        if (targetPanel != _rack.RackDef.CurrentPanel) return;
        _rack.Notifications.PanelChanged -= OnPanelChanged;
        EnableMovementChecks();
        _rack.Notifications.EndTurn += OnTurnEnded;
        _rack.Notifications.RackBigMoverReachedEnd += BigMoverReachedEnd;
    }

    private void EnableMovementChecks()
    {
        didMove = canMove = false;
        _rack.Notifications.RackPreCollapse += OnRackPreCollapse;
        _rack.Notifications.PieceRemoved += CheckModifiedPiece;
    }

    private void DisableMovementChecks()
    {
        didMove = true;
        _rack.Notifications.RackPreCollapse -= OnRackPreCollapse;
        _rack.Notifications.PieceRemoved -= CheckModifiedPiece;
    }

    private void CheckModifiedPiece(RackPiece piece)
    {
        if (didMove || finishedMoving || piece._rack != _rack || !IsAhead(piece.Position)) return; // another board may be played meanwhile
        // A piece that was removed in some other way does not count towards the step.
        if (piece is RackPieceColorize { WasColorized: true } || piece.WasFinalCollectableValueTaken || piece.WasTriggered) numberOfPiecesBroken++;
    }

    private void OnRackPreCollapse()
    {
        canMove = CanMove();
        if (!canMove) return;
        // Stops listening before the action is queued, so a second collapse in the same turn
        // cannot start another step.
        DisableMovementChecks();
        // Claimed after CanMove, which has to find the old pieces in these cells; from here on
        // they belong to the mover.
        ClaimLocations(nextLocations.Where(coord => !IsPieceOnEdge(coord)));
        RackActionMoveBigMover.QueueAction(null, this);
    }

    private void OnTurnEnded(bool usedAMove)
    {
        // Listens again only if a step had switched it off; otherwise the handlers would be added
        // twice.
        if (didMove && !finishedMoving) EnableMovementChecks();
        numberOfPiecesBroken = 0;
    }

    private void BigMoverReachedEnd()
    {
        finishedMoving = true;
        // Emptied first, so that all its cells are given up, not just the rear ones.
        nextLocations = [];
        DisclaimLastLocations();
    }

    /// <summary>It covers the cell with its next step, and not yet.</summary>
    private bool IsAhead(Vector2 coord) => nextLocations.Contains(coord) && !claimedLocations.Contains(coord);

    /// <summary>Also notes what the step breaks.</summary>
    private bool CanMove()
    {
        if (didMove) return false;
        piecesToBreak.Clear();
        var prized = new List<RackPiecePrizedFruit>();
        var isFree = true;
        foreach (var coord in nextLocations)
        {
            if (!IsAhead(coord)) continue;
            // One cell of the front at the edge is enough to stop the whole step.
            if (IsPieceOnEdge(coord)) return false;
            // An empty cell is no obstacle and needs no breaking.
            if (_rack.GetPiece(coord) is not { } piece) continue;
            isFree = false;
            if (!IsPieceBreakable(piece)) return false;
            // A prized fruit that has already started to go off holds the step back until a later
            // collapse.
            if (piece is not RackPiecePrizedFruit burst) piecesToBreak.Add(piece);
            else if (burst.CurrentTriggerStage != RackPiecePrizedFruit.ETriggerStage.TS_Dorment) return false;
            else prized.Add(burst);
        }

        // A free way needs no broken pieces, whatever the requirement is.
        if (isFree) return true;
        // With a requirement of 2, one broken piece is not enough. With 0 it never pushes through
        // pieces and walks over free cells alone.
        if (piecesBrokenRequirement >= 1 && numberOfPiecesBroken >= piecesBrokenRequirement)
        {
            // Bursts come first; the step follows when they are gone.
            foreach (var burst in prized) burst.OnNeighboringPieceTriggered(null, this);
            if (prized.Count == 0) return true;
        }

        // The step is off, so no pieces may stay noted for it.
        piecesToBreak.Clear();
        return false;
    }

    /// <summary>
    /// Frost protects any piece, and a colorize piece can be broken only after it was colorized.
    /// </summary>
    private static bool IsPieceBreakable(RackPiece piece) => piece.FrostCount == 0
        && (piece is RackPieceColorize colorize
            ? colorize.WasColorized
            : piece.isPieceFruit || piece.isPieceBarrel || piece.isPiecePaintFruit || piece.isPiecePrizedFruit);

    /// <summary>
    /// A position without a cell counts as the edge too.
    /// </summary>
    private bool IsPieceOnEdge(Vector2 coord) => _rack.GetCell(coord) is not { } cell || cell.IsFallThroughOrOOB();

    private void ClaimLocations(IEnumerable<Vector2> coords)
    {
        foreach (var coord in coords) _rack.PieceManager.ClaimPiece(this, coord);
    }

    private IEnumerator CollapseWhenQuiet()
    {
        // Announces the collapse for as long as it waits; the finally block takes this back even
        // if the collapse throws.
        _rack.CollapsesToCome++;
        try
        {
            while (_rack.IsProcessingMatches) yield return null;
            _rack.Collapse(null);
        }
        finally
        {
            _rack.CollapsesToCome--;
        }
    }
}
