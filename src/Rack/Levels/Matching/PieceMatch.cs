namespace CoreRack;

/// <summary>
/// Pieces that clear together, the shape they form, and the piece at which a reward is placed. A match is built around one
/// cell; every piece of a run yields its own, and the board keeps the best.
/// </summary>
public sealed partial class PieceMatch
{
    public enum ShapeType
    {
        None = 0,
        SuperT = 1,
        Line = 2,
        L = 3,
        T = 4,
        Square = 5,
        Single = 6,
    }

    public enum DirectionFilter
    {
        Any = 0,
        HorizontalOnly = 1,
        VerticalOnly = 2,
    }

    public enum Axis
    {
        Up = 0,
        Right = 1,
        Down = 2,
        Left = 3,
    }

    /// <summary>Which arms the match has, seen from the piece it was built around.</summary>
    public bool isLeft;
    public bool isRight;
    public bool isUp;
    public bool isDown;

    private readonly Rack? _rack;
    private PieceSet? _pieces;

    /// <summary>The match around a cell; simulated when it only weighs a move.</summary>
    public PieceMatch(Rack rack, Vector2 coord, bool includeDropPieces, DirectionFilter direction, bool dropOnly, bool simulated)
    {
        _rack = rack;
        if (!_rack.Exists() || _rack.GetPiece(coord) is not { } start) return;
        var at = start.GetIndexFromPosition;
        if (!dropOnly) _runs = CountRuns(rack, start, at, direction);
        Grow(start, at, includeDropPieces, dropOnly, simulated);
    }

    private PieceMatch(Rack rack, Runs runs) => (_rack, _runs) = (rack, runs);

    /// <summary>The match that a piece makes by moving to a cell.</summary>
    public PieceMatch(Rack rack, Vector2 coord, Vector2 startedFrom, DirectionFilter direction) : this(rack, coord, false, direction, false, false) =>
        Motion = coord - startedFrom;

    /// <summary>A match of one special piece, so that it clears and scores like any other.</summary>
    public PieceMatch(RackPiece? superPiece)
    {
        _rack = superPiece?._rack;
        Root = superPiece;
        AddPiece(superPiece);
    }

    /// <summary>Made with the first piece: most swapped pieces match nothing.</summary>
    public PieceSet Pieces => _pieces ??= new PieceSet();
    public ShapeType Shape { get; set; }
    public RackEnums.MatchType MatchType { get; set; }

    /// <summary>From where to where the piece moved that made the match; zero when nothing moved.</summary>
    public Vector2 Motion { get; set; }

    /// <summary>How many pieces the match held when its shape was settled.</summary>
    public int HighestCount { get; set; }

    public RackPiece? Root { get; private set; }
    public int SplitterCount { get; set; }
    public int PrizedFruitCount { get; set; }
    public int ExplodingCount { get; set; }
    public int BarrelCount { get; set; }
    public int PaintCount { get; set; }
    public int SeekerCount { get; set; }

    /// <summary>An explosion made the match.</summary>
    public bool ExplosionMatch { get; set; }

    public int Count => _pieces?.Count ?? 0;

    public void AddPiece(RackPiece? piece)
    {
        if (piece == null || !(piece.isPiecePrizedFruit ? Pieces.Insert(0, piece) : Pieces.Add(piece))) return;
        if (piece.isPiecePrizedFruit) PrizedFruitCount++;
        if (piece.HasSplitter) SplitterCount++;
        if (piece.IsExploding) ExplodingCount++;
        if (piece.isPieceBarrel) BarrelCount++;
        if (piece.isPiecePaintFruit) PaintCount++;
        if (piece.isPieceSeeker) SeekerCount++;
        HighestCount = Math.Max(HighestCount, Count);
    }

    /// <summary>Only a piece of the match can be its root.</summary>
    public void SetRoot(RackPiece? root)
    {
        if (root != null && Pieces.Contains(root)) Root = root;
    }

    public void SetMotion(RackPiece a, RackPiece b) => Motion = b.Position - a.Position;

    /// <summary>Counts the special pieces anew and puts prized fruit first, since they are to go off first.</summary>
    public void ProcessSpecialPieces()
    {
        SplitterCount = PrizedFruitCount = ExplodingCount = PaintCount = SeekerCount = 0;
        for (var i = 0; i < Pieces.Count; i++)
        {
            var piece = Pieces[i];
            if (piece.HasSplitter) SplitterCount++;
            if (piece.IsExploding) ExplodingCount++;
            if (piece.isPiecePaintFruit) PaintCount++;
            if (piece.isPiecePrizedFruit) Pieces.Move(i, PrizedFruitCount++);
        }
    }

    /// <summary>The points of all pieces that haven't scored yet, where to show them, and the last of these pieces.</summary>
    public int GetScore(int cascadeIndex, float multiplier, out Vector2 position, out RackPiece? piece)
    {
        position = Vector2.Zero;
        piece = null;
        if (Count == 0 || !_rack.Exists()) return 0;

        var isCentered = Motion == Vector2.Zero || Root == null;
        int sum = 0, scored = 0, scoreMultiplier = 1;
        foreach (var member in Pieces)
        {
            if (member.WasScored) continue;
            member.WasScored = true;
            position += member.Position;
            piece = member;
            sum += member.CollectableValue();
            scored++;
            scoreMultiplier = Math.Max(scoreMultiplier, member._scoreMultiplier);
        }

        if (scored == 0) return 0;
        position = isCentered ? position / scored : Root!.Position;
        return scoreMultiplier * (int)MathF.Round(sum * _rack._score.PointsOfPiece * _rack._score.GetPieceMultiplier(false, this, multiplier));
    }

    public void Reset()
    {
        _pieces = null;
        Shape = ShapeType.None;
        MatchType = RackEnums.MatchType.None;
        Motion = Vector2.Zero;
        ExplodingCount = BarrelCount = PaintCount = SeekerCount = SplitterCount = PrizedFruitCount = 0;
    }

    /// <summary>Each piece with its place and its colour, for who looks for a fault.</summary>
    public string DebugStr(int index)
    {
        var text = $"   Match ({index}) - Num Pieces in Match = {Count}";
        for (var i = 0; i < Count; i++) text += $"  {i}) Pos: {Pieces[i].Position} FI: {Pieces[i].FoodIndex}";
        return text + "\n";
    }

    public override string ToString() => $"{Shape} {Count} {Root?.Position}";
}
