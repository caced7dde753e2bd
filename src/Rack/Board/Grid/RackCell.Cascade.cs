namespace CoreRack;

/// <summary>
/// The graph along which pieces fall and slide. A link and its counterpart belong together: what flows out of one cell
/// comes into the other.
/// </summary>
public sealed partial class RackCell
{
    private const int FirstNewPieceIndex = 10000;

    public RackCell? _in;
    public RackCell? _inAlt1;
    public RackCell? _inAlt2;
    public RackCell? _out;
    public RackCell? _outAlt1;
    public RackCell? _outAlt2;

    /// <summary>The longest chain of neighbours that flows into this cell; -1 until it is known.</summary>
    public int _ancestorCount = -1;

    private bool _isCountingAncestors;

    private bool IsStraight => _flowDirection is not (FlowDirection.Teleport or FlowDirection.None);

    public void ClearCascadeNeighbors()
    {
        _in = _inAlt1 = _inAlt2 = _out = _outAlt1 = _outAlt2 = null;
        if (IsStraight) _CanCreateNewPiece = false;
    }

    /// <summary>New pieces come in here; a teleport finds out by itself.</summary>
    public void BecomeEntry()
    {
        if (IsStraight) _CanCreateNewPiece = true;
    }

    public void SetupInitialCascadeNeighbors()
    {
        _ancestorCount = -1;
        switch (_flowDirection)
        {
            case FlowDirection.Up: InitNeighborUp(); break;
            case FlowDirection.Left: InitNeighborLeft(); break;
            case FlowDirection.Down: InitNeighborDown(); break;
            case FlowDirection.Right: InitNeighborRight(); break;
            case FlowDirection.Teleport: InitNeighborTeleport(); break;
        }
    }

    public void InitNeighborUp() => InitNeighbor(0, 1, 0, 1, -1, 1, 1, 1);

    public void InitNeighborLeft() => InitNeighbor(-1, 0, -1, 0, -1, -1, -1, 1);

    public void InitNeighborDown() => InitNeighbor(0, -1, 0, -1, -1, -1, 1, -1);

    public void InitNeighborRight() => InitNeighbor(1, 0, 1, 0, 1, -1, 1, 1);

    public void InitNeighbor(int xValidCascadeCellOffset, int yValidCascadeCellOffset, int xValidCascadeCellStep, int yValidCascadeCellStep,
        int xAlternateInsOffset1, int yAlternateInsOffset1, int xAlternateInsOffset2, int yAlternateInsOffset2)
    {
        if (CanOpenNeighborCell(xValidCascadeCellOffset, yValidCascadeCellOffset))
        {
            _out = GetValidCascadeCell(xValidCascadeCellOffset, yValidCascadeCellOffset, xValidCascadeCellStep, yValidCascadeCellStep);
            if (_out != null) _out._in = this;
        }

        if (_flowAlternateEnabled) InitAlternateIns(xAlternateInsOffset1, yAlternateInsOffset1, xAlternateInsOffset2, yAlternateInsOffset2);
    }

    /// <summary>The next cell in a direction on which a piece can rest.</summary>
    public RackCell? GetValidCascadeCell(int xOffset, int yOffset, int xStep, int yStep)
    {
        var rackDef = _rack.RackDef;
        while (true)
        {
            var x = Position.X + xOffset;
            var y = Position.Y + yOffset;
            if (x < 0 || y < 0 || x >= rackDef.Width || y >= rackDef.Height) return null;
            var cell = _cellArray.Get(Position, xOffset, yOffset);
            if (cell == null || cell.CellType != RackDefCellType.FallThrough) return cell;
            xOffset += xStep;
            yOffset += yStep;
        }
    }

    public void InitAlternateIns(int xOffset1, int yOffset1, int xOffset2, int yOffset2)
    {
        _outAlt1 = GetDiagonalCell(xOffset1, yOffset1);
        if (_outAlt1 != null) _outAlt1._inAlt2 = this;
        _outAlt2 = GetDiagonalCell(xOffset2, yOffset2);
        if (_outAlt2 != null) _outAlt2._inAlt1 = this;
    }

    public bool CanOpenNeighborCell(int offSetX, int offSetY) =>
        _ropeFeature is not { IsEnabled: true } || !_ropeFeature.BlockedByDivider(Position, Position + new Vector2(offSetX, offSetY), true);

    public void InitNeighborTeleport()
    {
        if (_teleportIndex == -1) return;
        if (_rack.CascadeManager.GetTeleportInCell(_teleportIndex) is not { } exitCoord || !CanOpenNeighborCell(0, -1)) return;
        if (_cellArray.Get(exitCoord) is not { } exit) return;
        exit._inAlt1 = null;
        exit._inAlt2 = null;
        exit._in = this;
        _out = exit;
    }

    /// <summary>A teleport into which nothing flows gets new pieces.</summary>
    public void UpdateTeleportsWithoutIns()
    {
        if (_flowDirection != FlowDirection.Teleport || _teleportIndex == -1 || HasIn()) return;
        if (_rack.CascadeManager.GetTeleportInCell(_teleportIndex) == null) return;
        if (_ropeFeature != null && _ropeFeature.BlockedByDivider(Position, Position + Vector2.UnitY, false)) return;
        _CanCreateNewPiece = true;
    }

    public int CalculateAncestorCount(int loopNum)
    {
        if (loopNum >= RECURSIVE_LIMIT || _ancestorCount >= 0) return _ancestorCount;
        if (_isCountingAncestors) return 0; // a ring of cells, which would never end
        _isCountingAncestors = true;
        var longest = 0;
        Count(_in);
        Count(_inAlt1);
        Count(_inAlt2);
        _isCountingAncestors = false;
        return _ancestorCount = longest;

        void Count(RackCell? feeder)
        {
            if (feeder == null || !IsAdjacent(feeder)) return;
            longest = Math.Max(longest, feeder.CalculateAncestorCount(loopNum) + 1);
            loopNum++;
        }
    }

    public bool HasIn() => _in != null || _inAlt1 != null || _inAlt2 != null;

    /// <summary>A cascade begins: with the piece that stands here now, and the next new one right behind the edge.</summary>
    public int CascadeStart()
    {
        newPositionOffset = 0;
        return GetNumberInCascade(GetRackPiece(), PositionIndex);
    }

    internal static int GetNumberInCascade(RackPiece? piece, int cell) => piece == null ? kEmptyCellIndex : piece.IsCascadable() ? cell : kBlockedCellIndex;

    public RackPiece? GetRackPiece() => _pieceArray.Get(PositionIndex);

    /// <summary>The piece that the cascade has brought here so far; none for one that doesn't exist yet.</summary>
    public RackPiece? GetCollapseRackPiece() => CascadeSimPieceIndex < FirstNewPieceIndex ? _pieceArray.Get(CascadeSimPieceIndex) : null;

    public bool IsBlocked()
    {
        if (CellType == RackDefCellType.FallThrough) return false;
        if (CascadeSimPieceIndex == kBlockedCellIndex && GetRackPiece() is { } piece && !piece.IsCascadable()) return true;
        return GetCollapseRackPiece() is { } arrived && !arrived.IsCascadable();
    }

    /// <summary>Where the next new piece that enters here appears: behind the one before it.</summary>
    public Vector3 GetNewPiecePosition(RackPiece piece)
    {
        if (!_CanCreateNewPiece) return new Vector3(Position, 0);
        float random = JXProtoDatabase.GetSetting("Orchel_FruitDrop_Random_Spacing");
        float spacing = JXProtoDatabase.GetSetting(newPositionOffset == 0 ? "Orchel_FruitDrop_FirstFruit_Spacing" : "Orchel_FruitDrop_Constant_Spacing");
        if (_flowDirection == FlowDirection.Down) _rack.RackDef.GetFeature<RackFeatureSpawners>()?.StartFruitDrop(Position, piece);
        var distance = newPositionOffset + _rack.FallSpacing.NextSingle() * random + spacing;
        newPositionOffset = distance + 1;
        return PositionAndFlow + _flowDirection switch
        {
            FlowDirection.Up => new Vector3(0, -distance, 0),
            FlowDirection.Left => new Vector3(distance, 0, 0),
            FlowDirection.Down => new Vector3(0, distance, 0),
            FlowDirection.Right => new Vector3(-distance, 0, 0),
            _ => Vector3.Zero,
        };
    }

    private RackCell? GetDiagonalCell(int xOffset, int yOffset) =>
        _cellArray.Get(Position, xOffset, yOffset) is { CellType: not RackDefCellType.FallThrough } cell && CanOpenNeighborCell(xOffset, yOffset) ? cell : null;
}
