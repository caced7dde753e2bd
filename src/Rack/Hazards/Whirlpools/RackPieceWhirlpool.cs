/*
 * Holds a square of four pieces that act as one: hits on any part wear down the master, and what
 * lay in the cells is kept in the parts, off the board. The feature creates the parts, captures
 * and adds them; after that RackActionWhirlpool turns and moves the square through the master. A
 * cell belongs on the board either to the part or to the held piece, so capturing goes before
 * adding the parts, and removing the parts goes before restoring. When the master's level reaches
 * zero, the held pieces return and the whirlpool counts as cleared.
 */
namespace CoreRack;

/// <summary>
/// A whirlpool of two by two cells, made of one piece for each. The lower left is the master, which has the strength and the way; each part holds
/// the piece that lay in its cell.
/// </summary>
public sealed class RackPieceWhirlpool : RackPiece
{
    public const string ID = "whirlpool";
    public const int DEFAULT_LEVEL = 9;

    private const float DeathSeconds = 2;

    /// <summary>Each of these counts once in a collapse, a line of light once for each row and column.</summary>
    private enum Hit
    {
        Explosion, Barrel, Electricity, Paint, SugarBoost, SlingShot, Special, Column, Row,
    }

    /// <summary>In the order in which the pieces turn.</summary>
    private static readonly Vector2[] _offsets = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];

    private static Template? _template;

    /// <summary>
    /// Filled only on the master, so that all four parts share one record. The number is the column
    /// or row of a line, and 0 for the other kinds.
    /// </summary>
    private readonly HashSet<(Hit, float)> _hits = [];
    private RackPieceWhirlpool? master;
    private Vector2 slaveOffset;
    /// <summary>
    /// While held, the piece is not in the PieceManager; it comes back through RestoreCapturedPiece
    /// or goes with Destroy.
    /// </summary>
    private RackPiece? capturedPiece;

    /// <summary>On the master all four, itself first.</summary>
    public List<RackPieceWhirlpool> Slaves { get; } = [];

    public List<Vector2> MoveDirections { get; set; } = [];
    public Vector2 MoveDirection { get; private set; }
    public Vector2 TargetPosition => Position + MoveDirection;
    public RackPieceWhirlpool MasterPiece => master ?? this;

    public override RackPiece Whole => MasterPiece;

    /// <summary>
    /// Frost on the held piece shows through, as if it were the part's own.
    /// </summary>
    protected override int FrostBelow => capturedPiece?.FrostCount ?? 0;
    public override int RawFrostCount => capturedPiece?.RawFrostCount ?? 0;

    public static RackPieceWhirlpool CreatePiece(Rack rack, int x, int y, int level)
    {
        var whirlpool = new RackPieceWhirlpool { _rack = rack, _showsFrostBelow = true };
        whirlpool.Init(x, y, null);
        // Any level below 1 becomes 9, also the 0 that CreateSlaves asks for. So a slave's Level
        // is no measure of strength, and only the master's may be read.
        whirlpool.Level = level < 1 ? DEFAULT_LEVEL : level;
        return whirlpool;
    }

    public override HitBy HitBy => HitBy.Shovel | HitBy.Paint | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.IsPartOfLarger | PieceTraits.BlocksPaths;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.Whirlpool;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = _isSwappable = _isMatchable = false;
        DisablePopAdjacent();
        Feature = _rack.RackDef.GetFeature<RackFeatureWhirlpool>();
        LoadLook("Whirlpool", ref _template);
    }

    public override bool IsPieceMaster() => master == null;

    public override bool IsDraggable() => false;

    public override bool IsHazard() => true;

    public RackPiece? GetCapturedPiece() => capturedPiece;

    /// <summary>The master is drawn for all four.</summary>
    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) =>
        base.CreateFruit(parent, sortingOffset, skipVisuals || !IsPieceMaster());

    public override void PostFruitCreated()
    {
        // The slaves have no picture of their own, so they get no counter and make no sound.
        if (!IsPieceMaster()) return;
        AddCounter("WhirlpoolCounters", _rackItemObject.OrNull()?.Find("Count"));
        ShowCount(Level);
        if (_rack.IsCoordVisible((int)Position.X, (int)Position.Y)) _rack.Notifications.RaiseAudio("RackWhirlpoolIdle");
    }

    public void CreateSlaves()
    {
        Slaves.Add(this);
        // The first offset is the master itself, already in the list. A slave that can't be made
        // is left out, so loops go by Slaves.Count and not by four.
        foreach (var offset in _offsets.AsSpan(1))
        {
            if (_rack.MakeRackPiece(Position + offset, null, ID, 0, false, SpecialType.NA, -1, 0) is not RackPieceWhirlpool slave) continue;
            (slave.master, slave.slaveOffset) = (this, offset);
            Slaves.Add(slave);
        }
    }

    public void CreateFruits()
    {
        foreach (var part in Slaves) _rack.Show(part);
    }

    public void SetPosition(Vector2 position)
    {
        // The master's own slaveOffset is zero, so the same sum serves for it.
        foreach (var part in Slaves) part.Position = position + part.slaveOffset;
    }

    public void CapturePieces()
    {
        foreach (var part in Slaves) part.CapturePiece();
    }

    public void RestoreCapturedPieces()
    {
        foreach (var part in Slaves) part.RestoreCapturedPiece();
    }

    public void AddWhirlpoolPieces()
    {
        foreach (var part in Slaves) _rack.PieceManager.AddRackPiece(part.Position, part);
    }

    public void RemoveWhirlpoolPieces()
    {
        foreach (var part in Slaves) _rack.PieceManager.RemovePiece(part, "");
    }

    /// <summary>Each of the pieces that it holds goes to the next cell of the square; a hole is passed by. They still have to be shown there.</summary>
    public List<(RackPiece Piece, Vector2 From)> RotatePieces()
    {
        var turned = new List<(RackPiece, Vector2)>();
        var captured = Slaves.ConvertAll(static part => part.capturedPiece);
        // All parts are emptied first and the pieces read from the copy; otherwise a piece just
        // handed on would be moved again or overwrite one still waiting.
        foreach (var part in Slaves) part.capturedPiece = null;
        for (var i = 0; i < Slaves.Count; i++)
        {
            if (captured[i] is not { } piece) continue;
            // From the lower left the pieces go up, right, down and left. With a hole at the upper
            // right, the piece at the upper left goes straight to the lower right. The search ends
            // at the latest at the piece's own cell, provided that is no hole.
            var next = (i + 1) % Slaves.Count;
            while (IsHole(Slaves[next].Position)) next = (next + 1) % Slaves.Count;
            // The old position is noted before it is overwritten, because the slide starts from
            // there.
            turned.Add((piece, piece.Position));
            piece.Position = Slaves[next].Position;
            Slaves[next].capturedPiece = piece;
        }

        return turned;
    }

    public void SetStartDirection(Vector2 direction)
    {
        if (MoveDirections.Contains(direction))
        {
            MoveDirection = direction;
            // Only the edge of the rack overrules the wished direction here; pieces and ropes are
            // tested when it is about to move.
            if (!BlockedByRackBounds()) return;
        }

        ChooseNewDirection();
    }

    /// <summary>One of the other ways that are free now, if there is any.</summary>
    public void ChooseNewDirection()
    {
        // IsBlocked reads MoveDirection, so each candidate is set there for the test, and the last
        // line must always put a final value back. If nothing else is free the old direction
        // stays, even if it is blocked.
        var current = MoveDirection;
        var free = MoveDirections.FindAll(direction =>
        {
            MoveDirection = direction;
            return direction != current && !IsBlocked();
        });
        MoveDirection = free.Count > 0 ? free[_rack.RandomInt(free.Count)] : current;
    }

    public bool IsBlocked() => BlockedByPiece() || BlockedByDivider() || BlockedByRackBounds();

    /// <summary>Also by what would be torn apart or lost in it: large things, chains of guards, and what is looked for at its place.</summary>
    public bool BlockedByPiece() =>
        Array.Exists(GetEnteredCells(), coord => _rack.GetPiece(coord)?.Has(PieceTraits.IsPartOfLarger | PieceTraits.StopsWhirlpools) == true);

    /// <summary>
    /// Tests three borders: both that are crossed and the one between the two new cells, which
    /// would run through the square. For a master at (2,3) going right these are (3,3)-(4,3),
    /// (3,4)-(4,4) and (4,3)-(4,4).
    /// </summary>
    public bool BlockedByDivider()
    {
        if (_rack.RackDef.GetFeature<RackFeatureRope>() is not { IsEnabled: true } ropes) return false;
        var entered = GetEnteredCells();
        return Array.Exists(entered, coord => ropes.BlockedByDivider(coord - MoveDirection, coord)) || ropes.BlockedByDivider(entered[0], entered[1]);
    }

    /// <summary>
    /// Blocked only when both new cells are outside. With one inside it moves on, and a part may
    /// then lie over a hole, which RotatePieces allows for.
    /// </summary>
    public bool BlockedByRackBounds() => Array.TrueForAll(GetEnteredCells(), coord => !_rack.CoordinateWithinPhysicalRackBounds(coord, MoveDirection));

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        MasterPiece.ListAsTouched();
        // Any stops at the first hit the master already has, and then nothing is lost. An
        // explosion over all four parts takes a strength of 9 to 8: the first part records it and
        // the others find it there. If FindHits names no known source, nothing is compared and the
        // hit counts.
        if (WasTriggered || MasterPiece.Level <= 0 || FindHits().Any(hit => !MasterPiece._hits.Add(hit))) return;
        base.Trigger(parentAction, isDragChain);
        MasterPiece.DecrementLevel();
    }

    public override void ClearTriggeredFlags()
    {
        base.ClearTriggeredFlags();
        _hits.Clear();
    }

    public override void Destroy(float delay)
    {
        // Takes along only what is still held; when a whirlpool dies of hits, its pieces have been
        // restored before and survive.
        capturedPiece?.Destroy(0);
        capturedPiece = null;
        base.Destroy(delay);
    }

    /// <summary>
    /// The branches are tried in order and only the first that fits counts, except that a line
    /// together with another source gives two hits.
    /// </summary>
    private IEnumerable<(Hit Kind, float Line)> FindHits()
    {
        if (WasSplitterTriggered && SourceSplitterHint is { } line)
        {
            if (WasTornadoTriggered || WasPaintTriggered || WasSeekerTriggered || IsExploding) yield return (Hit.Special, 0);
            // The nearer axis tells how the line runs. For a part at (5,7), a point at (5,2) is 0
            // away in X and 5 in Y, so it is column 5; a point at (1,7) gives row 7. Equal
            // distances count as a row.
            var distance = Vector2.Abs(line.Point - Position);
            yield return distance.X < distance.Y ? (Hit.Column, Position.X) : (Hit.Row, Position.Y);
        }
        else if (IsExploding) yield return (Hit.Explosion, 0);
        else if (WasBarrelTriggered) yield return (Hit.Barrel, 0);
        else if (WasZapped) yield return (Hit.Electricity, 0);
        else if (WasPaintTriggered) yield return (Hit.Paint, 0);
        else if (WasSMBoostTriggered) yield return (Hit.SugarBoost, 0);
        else if (WasSlingShotTriggered) yield return (Hit.SlingShot, 0);
    }

    private void DecrementLevel()
    {
        Level--;
        ShowCount(Level);
        if (Level > 0)
        {
            SetAnimationTrigger("hit");
            _rack.Notifications.RaiseAudio("RackWhirlpoolDamaged");
            return;
        }

        // The parts go first, because the restored pieces return to the same cells.
        RemoveWhirlpoolPieces();
        RestoreCapturedPieces();
        SetAnimationTrigger("death");
        RemoveCounter();
        // The master's picture stays long enough for its death to play; the others have nothing to
        // show and go at once.
        foreach (var part in Slaves) part.Destroy(part == this ? DeathSeconds : 0);
        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Whirlpool, 1);
        _rack.Notifications.RaiseAudio("RackWhirlpoolDestroyed");
    }

    /// <summary>It stays on the board as a picture; the board itself knows only the whirlpool.</summary>
    private void CapturePiece()
    {
        // Over an empty cell the part simply holds nothing.
        if (_rack.GetPiece(Position) is not { IsThere: true } piece) return;
        capturedPiece = piece;
        _rack.PieceManager.RemovePiece(piece, "");
        piece.fruit.OrNull()?.IsLookedAfter = false;
    }

    private void RestoreCapturedPiece()
    {
        if (capturedPiece is not { IsThere: true } piece) return;
        // It returns to its own Position, which RotatePieces keeps up to date and SetPosition
        // leaves alone, so it stays behind when the whirlpool drifts.
        _rack.PieceManager.AddRackPiece(piece.Position, piece);
        piece.fruit.OrNull()?.IsLookedAfter = true;
        capturedPiece = null;
    }

    private bool IsHole(Vector2 coord) => _rack.GetCell(coord) is not { } cell || cell.IsFallThroughOrOOB();

    /// <summary>
    /// The two cells just beyond the leading side, reckoned from the lower left. For a master at
    /// (2,3), right gives (4,3) and (4,4), and down gives (2,2) and (3,2). A zero direction also
    /// falls to the last case.
    /// </summary>
    private Vector2[] GetEnteredCells() => MoveDirection switch
    {
        { X: < 0 } => [Position - Vector2.UnitX, Position + new Vector2(-1, 1)],
        { X: > 0 } => [Position + new Vector2(2, 0), Position + new Vector2(2, 1)],
        { Y: > 0 } => [Position + new Vector2(0, 2), Position + new Vector2(1, 2)],
        _ => [Position - Vector2.UnitY, Position + new Vector2(1, -1)],
    };
}
