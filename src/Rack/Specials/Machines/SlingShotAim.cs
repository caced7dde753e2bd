namespace CoreRack;

/// <summary>
/// What a shot takes: the pieces on a straight line over the board, away from where the slingshot is pulled. A better machine adds the lines beside
/// it, and what stands around its end or its beginning.
/// </summary>
public sealed class SlingShotAim
{
    /// <summary>Beyond any board.</summary>
    private const int Far = 17;

    private readonly Rack _rack;
    private readonly RackPieceSlingShot _slingshot;
    private readonly RackFeatureRevealCells? _hidden;

    /// <param name="direction">From the finger to the slingshot, one cell in each direction at most.</param>
    public SlingShotAim(Rack rack, RackPieceSlingShot slingshot, Vector2 direction)
    {
        (_rack, _slingshot, Direction) = (rack, slingshot, direction);
        _hidden = rack.RackDef.GetFeature<RackFeatureRevealCells>();
        var start = slingshot.Position;
        AddLine(start);
        End = Hits[^1].Position;
        var level = MachineLevel.Current;
        if (level > 1) AddSideLines(start);
        BlastCenter = level == 1 ? End : start;
        if (level is 1 or 3) AddExplosion(BlastCenter);
    }

    public Vector2 Direction { get; }

    /// <summary>The slingshot itself is the first.</summary>
    public List<RackPiece> Hits { get; } = [];

    public List<RackPiece> Blast { get; } = [];

    /// <summary>Where the shot comes down.</summary>
    public Vector2 End { get; }

    public Vector2 BlastCenter { get; }

    public bool HitsNothing => Hits.Count == 1;

    private void AddLine(Vector2 start)
    {
        foreach (var cell in Bresenham.Line(start, start + Direction * Far))
        {
            if (!_rack.IsWithinRackBoundries(cell) || _hidden is { IsEnabled: true } && _hidden.IsInRevealCell(cell)) break;
            if (_rack.GetPiece(cell) is { } piece && IsTarget(piece)) Hits.Add(piece);
        }
    }

    /// <summary>They begin beside the first cell of the shot; beside a slanting one they begin next to the slingshot.</summary>
    private void AddSideLines(Vector2 start)
    {
        var (x, y) = (Direction.X, Direction.Y);
        if (x == 0 || y == 0)
        {
            AddLine(start + Direction + new Vector2(y, x));
            AddLine(start + Direction - new Vector2(y, x));
        }
        else
        {
            AddLine(start + new Vector2(x, 0));
            AddLine(start + new Vector2(0, y));
        }
    }

    private void AddExplosion(Vector2 center)
    {
        if (HitsNothing) return;
        for (var x = -1; x <= 1; x++)
            for (var y = 1; y >= -1; y--)
                if (_rack.GetPiece(center + new Vector2(x, y)) is { } piece && IsTarget(piece)) Blast.Add(piece);
    }

    private bool IsTarget(RackPiece piece) =>
        piece == _slingshot || piece is
        {
            IsVisibleFruit: true, isPiecePot: false, isPieceDragger: false, isPieceDropMedallion: false, isPieceBarrel: false, isPieceSMBoost: false,
            IsPieceRockBuster: false, isPieceSlingShotDragger: false,
        };
}
