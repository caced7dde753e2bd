namespace CoreRack;

/// <summary>
/// Owns the pieces of the running board and knows which stands in which cell. A piece of several cells is entered at
/// each of them, so whoever walks the list meets it more than once.
/// </summary>
public sealed partial class RackPieceManager : RackPart
{
    private static readonly Vector2[] _around =
        [new(-1, -1), new(0, -1), new(1, -1), new(-1, 0), new(1, 0), new(-1, 1), new(0, 1), new(1, 1)];

    private readonly RackArray<RackPiece> _pieceArray = new();

    /// <summary>For each flat index, those of the cells around it, row by row.</summary>
    private int[]?[] _rackPiecesNeighborList = [];
    private RackPieceFactory? _factory;

    /// <summary>Those that have taken more cells than their own, at some time.</summary>
    private readonly HashSet<RackPiece> _claimers = [];

    public RackArray<RackPiece> PieceArray => _pieceArray;
    public RackPieceFactory RackPieceFactory => _factory ??= new RackPieceFactory(rack);

    /// <summary>One entry for each cell; the empty ones are null.</summary>
    public RackPiece?[] RackPiecesList => _pieceArray.List;

    public int RackPieceCount => _pieceArray.ObjectCount();

    /// <summary>The most pieces that the board has held.</summary>
    public int FullRackPieceCount { get; set; }

    public bool IsRackFull() => RackPieceCount == FullRackPieceCount;

    /// <summary>Makes a piece; added, it replaces the one that stood there.</summary>
    public RackPiece MakeRackPiece(
        Vector2 coord, RackTarget? target, string className, int pieceLevel, bool add, RackPiece.SpecialType specialType, int foodIndex, int sugarChance)
    {
        var piece = RackPieceFactory.MakeRackPiece(coord, target, className, pieceLevel, specialType, foodIndex, sugarChance);
        if (!add) return piece;
        RemoveAndDestroyPieceAt(coord, "");
        AddRackPiece(coord, piece);
        return piece;
    }

    public RackPiece MakeRandomRackPiece(Vector2 coord, RackTarget? target, bool add) =>
        MakeRackPiece(coord, target, "", 0, add, RackPiece.SpecialType.NA, -1, 0);

    public void AddRackPiece(Vector2 coord, RackPiece piece)
    {
        if (!_pieceArray.IsWithinRackBoundries(coord)) return;
        if (!piece.IsThere) piece.ListAsTouched();
        if (_pieceArray.SetAndCheckWasEmpty(coord, piece)) FullRackPieceCount = Math.Max(FullRackPieceCount, RackPieceCount);
    }

    /// <summary>It has come to rest in a cell.</summary>
    public void PutDown(RackPiece piece, int cell)
    {
        _pieceArray.GetCoordFromIndex(cell, out var place);
        piece.Position = place;
        _pieceArray.Set(cell, piece);
        FullRackPieceCount = Math.Max(FullRackPieceCount, RackPieceCount);
    }

    /// <summary>Enters a piece of several cells at one of them; null gives the cell back.</summary>
    public bool ClaimPiece(RackPiece? owner, Vector2 coord)
    {
        if (owner != null) _claimers.Add(owner);
        return _pieceArray.Set(coord, owner);
    }

    /// <summary>Whether it stands anywhere, also in cells that it has claimed.</summary>
    public bool Holds(RackPiece piece) =>
        IsPieceInRackArray(piece) || _claimers.Count > 0 && _claimers.Contains(piece) && Array.IndexOf(RackPiecesList, piece) >= 0;

    public RackPiece? MovePiece(Vector2 from, Vector2 to)
    {
        var piece = _pieceArray.Move(from, to);
        if (piece != null) piece.Position = to;
        return piece;
    }

    public void SwapPieces(Vector2 a, Vector2 b)
    {
        if (GetPiece(a) is not { } first || GetPiece(b) is not { } second || first == second || !_pieceArray.Swap(a, b)) return;
        first.Position = b;
        second.Position = a;
    }

    public bool RemovePiece(RackPiece? piece, string info) => InternalRemovePiece(piece, false);

    public bool RemoveAndDestroyPiece(RackPiece? piece, string info) => InternalRemovePiece(piece, true);

    public bool RemovePieceAt(Vector2 coord, string info) => InternalRemovePiece(GetPiece(coord), false);

    public bool RemoveAndDestroyPieceAt(Vector2 coord, string info) => InternalRemovePiece(GetPiece(coord), true);

    public void RemoveAndDestroyAll()
    {
        for (var i = 0; i < RackPiecesList.Length; i++) InternalRemovePiece(RackPiecesList[i], true);
    }

    /// <summary>Only the cell at its own position is emptied: what else it claimed, it gives back itself.</summary>
    public bool InternalRemovePiece(RackPiece? piece, bool destroy)
    {
        if (piece == null) return false;
        if (IsPieceInRackArray(piece))
        {
            _pieceArray.Set(piece.Position, null);
            Notifications.RaisePieceRemoved(piece);
        }

        if (destroy) piece.Destroy(0);
        return true;
    }

    public void ClearTriggeredFlags() => rack.TouchedPieces.RemoveAll(static piece => piece.TryForgetTurn());

    /// <summary>New places among their own, by the board's chance. The pieces are sorted from the top down, so that each finds the one at its number.</summary>
    public List<Vector2> ShufflePiecesIntoRack(List<RackPiece> pieces)
    {
        var places = pieces.ConvertAll(static piece => piece.Position);
        places.Sort(RackProgress.CompareCoords);
        pieces.Sort(RackProgress.ComparePiecesTopDown);
        rack.Shuffle(places);
        return places;
    }

    public void Serialize(Dictionary<string, object?> dict)
    {
        var pieces = new List<object?>();
        foreach (var piece in RackPiecesList.OfType<RackPiece>().Distinct().OrderBy(static piece => piece.Position.Y).ThenBy(static piece => piece.Position.X))
        {
            var record = new Dictionary<string, object?>();
            piece.Serialize(record);
            pieces.Add(record);
        }

        dict["RackPieces"] = pieces;
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        RemoveAndDestroyAll();
        foreach (var entry in (System.Collections.IEnumerable)dict["RackPieces"]!)
        {
            var record = (Dictionary<string, object?>)entry;
            var coord = new Vector2(OrvaneUtil.GetOrDefault(record, "PositionX", 0), OrvaneUtil.GetOrDefault(record, "PositionY", 0));
            var className = OrvaneUtil.GetOrDefault(record, "Class", "")!;
            // The kinds that only a colour or a goal brings onto the board have no name of their own for the factory.
            var type = record.ContainsKey(RackPieceHay.TIRE_ID) ? RackPiece.SpecialType.Tire : RackPiece.GetSpecialTypeForID(className);
            RackTarget? target = null;
            if (className != "dropL" && className.StartsWith("drop", StringComparison.Ordinal))
            {
                className = "drop";
                target = RackPiece.FindSavedTarget(rack, record);
            }

            // With its own colour: a drawn one could be that of a box.
            MakeRackPiece(coord, target, className, 0, true, type, OrvaneUtil.GetOrDefault(record, "FoodIndex", -1), 0).Deserialize(record);
        }
    }

    protected override void OnCreated()
    {
        var rackDef = rack.RackDef;
        _pieceArray.InitArray(rackDef.Width, rackDef.Height);
        _rackPiecesNeighborList = new int[rack.Dimension.kMaxGridSize][];
        _adjacentCellsProcessedThisCollapse = new CellSet(rack.Dimension);
    }

    protected override void OnEnabled()
    {
        Notifications.RackCollapse += OnRackCollapse;
        Notifications.PieceTriggered += OnPieceTriggered;
    }

    /// <summary>While another board is played, this one stands still.</summary>
    protected override void OnDisabled()
    {
        Notifications.RackCollapse -= OnRackCollapse;
        Notifications.PieceTriggered -= OnPieceTriggered;
    }

    protected override void OnDestroyed()
    {
        StopAllRoutines();
        foreach (var piece in RackPiecesList) piece?.Destroy(0);
        _pieceArray.ClearArray();
        base.OnDestroyed();
    }

    private IEnumerable<int> FindNeighbors(int index)
    {
        var cell = GetPositionFromPositionIndex(index);
        foreach (var offset in _around)
        {
            var (x, y) = ((int)(cell.X + offset.X), (int)(cell.Y + offset.Y));
            if (x >= 0 && y >= 0 && x < rack.Dimension.kMaxGridWidth && y < rack.RackDef.Height) yield return _pieceArray.GetIndexFromCoord(x, y);
        }
    }
}
