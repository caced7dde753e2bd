namespace CoreRack;

/// <summary>The cells that a finger draws a line through, and the rules by which another one may join them. Pieces are looked up anew each time.</summary>
public abstract class RackSelection(Rack rack) : RackBaseHelper(rack)
{
    public enum SelectionType
    {
        None = 0,
        Mud = 1,
        Frost = 2,
    }

    /// <summary>Each cell touches the one before it.</summary>
    protected bool _requiresAdjacent = true;

    private bool _orientationLandscape = IsLandscape;
    private bool _hasTurned;

    /// <summary>In the order in which they joined; none stands there twice.</summary>
    public List<Vector2> Points { get; set; } = [];

    /// <summary>The piece that was taken back last, until another one joins.</summary>
    public RackPiece? UndonePiece { get; private set; }

    public int Count => Points.Count;
    public bool IsClear => Points.Count == 0;
    public bool Undone => UndonePiece != null;
    public RackPiece? First => GetPieceAt(0);
    public RackPiece? Last => GetPieceAt(Points.Count - 1);
    public RackPiece? NextToLast => GetPieceAt(Points.Count - 2);
    public static bool IsLandscape => Screen.Width > Screen.Height;

    /// <summary>How long the line is by its rules: some pieces don't count.</summary>
    public int ValidCount => Points.Sum(point => GetPiece(point)?.GetSelectionCount() ?? 0);

    public virtual bool IsPlayable => ValidCount >= _rackRules.SwipeMinimumLength;
    public int DraggerCount => Points.Count(point => GetPiece(point) is { isPieceDragger: true });
    public int PrizedFruitCount => Points.Count(point => GetPiece(point) is { isPiecePrizedFruit: true });

    /// <summary>The colour of the line; -1 for none.</summary>
    public int Kind => FindColor(skipNone: true);

    /// <summary>The colour that the next piece must have. After one without a colour any may follow: -1.</summary>
    public int KindHintForDraggerHighlight => FindColor(skipNone: false);

    public bool Contains(Vector2 cell) => Points.Contains(cell);

    public void Clear()
    {
        Points.Clear();
        UndonePiece = null;
        StartDrag();
    }

    /// <summary>The window is as it should be for this line.</summary>
    public void StartDrag() => (_orientationLandscape, _hasTurned) = (IsLandscape, false);

    /// <summary>The window has been turned since the line was begun; once that is known, it stays so.</summary>
    public bool CheckOrientationChanged() => _hasTurned |= IsLandscape != _orientationLandscape;

    /// <summary>Where the line could go on.</summary>
    public List<Vector2> FindValidConnections()
    {
        var found = new List<Vector2>();
        if (Last is not { } last) return found;
        for (var row = -2; row <= 2; row++)
            for (var column = -2; column <= 2; column++)
                if (last.Position + new Vector2(column, row) is var cell && OkToAdd(cell)) found.Add(cell);
        return found;
    }

    public int GetTrailingFruitLength() => Points.Count(point => GetPiece(point) is { } piece && (piece.isPieceFruit || piece.isPieceColorize));

    public bool OkToAdd(Vector2 cell)
    {
        if (Contains(cell) || GetPiece(cell) is not { } piece) return false;
        if (Last is { } last)
        {
            if (_requiresAdjacent && !piece.IsAdjacent(last.Position)) return false;
            var answer = last.CanAddPieceToDrag(piece);
            if (answer != RackPiece.DragEligible.IGNORE) return answer == RackPiece.DragEligible.TRUE;
        }

        if (piece.FrostCount == CoreRackSettings.FrostLevels || piece.isPieceGrowCrop || piece.isPieceSMBoost) return false;
        if (piece is RackPieceColorize { WasColorized: false }) return true;
        if (!piece.CanSelect()) return false;
        if (IsClear) return piece.FrostCount < 1;
        if (piece.isPieceDragger || piece.isPieceBarrel || piece.isPieceWildcard) return GetTrailingFruitLength() >= _rackRules.SwipeMinimumLength;
        return KindHintForDraggerHighlight is var color && (color == -1 || piece.FoodIndex == color);
    }

    /// <summary>A touch: going back over the line takes cells away, a new cell is added if it may join.</summary>
    public bool TryAdd(Vector2 cell)
    {
        var undone = OkToRemove(cell) ? 1 : _rackRules.SwipeUndoShortcuts ? OkToRemoveShortcut(cell) : 0;
        if (undone > 0)
        {
            for (var i = 0; i < undone; i++) UndoOne();
            return true;
        }

        if (!OkToAdd(cell)) return false;
        if (IsClear)
        {
            if (_rack.Finger.History.Count > 1) return false; // a line begins where the finger comes down
            StartDrag();
        }

        Points.Add(cell);
        UndonePiece = null;
        return true;
    }

    public bool OkToRemove(Vector2 cell) => Count > 1 && cell == Points[^2];

    /// <summary>How many cells of the line lie behind this one.</summary>
    public int OkToRemoveShortcut(Vector2 cell) => Points.IndexOf(cell) is >= 0 and var index ? Count - 1 - index : 0;

    public void UndoOne()
    {
        if (Last is not { } last) return;
        UndonePiece = last;
        if (!_rack.isDragOnlyLevel()) last.GetModifier<PlumperModifier>()?.DecrementDraggerMultiplier();
        Points.RemoveAt(Count - 1);
    }

    private RackPiece? GetPieceAt(int index) => index >= 0 && index < Points.Count ? GetPiece(Points[index]) : null;

    private int FindColor(bool skipNone)
    {
        var color = -1;
        foreach (var point in Points)
        {
            if (GetPiece(point) is not { } piece || skipNone && piece.FoodIndex < 0) continue;
            if (_rackDef.ColorSet.GetPieceIDOverride(piece.FoodIndex) == "colorize") continue;
            color = piece.FoodIndex;
        }

        return color;
    }
}
