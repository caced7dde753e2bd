namespace CoreRack;

/// <summary>Which of the possible moves is worth showing.</summary>
public sealed partial class Hints
{
    public enum HintInfoHint
    {
        None = 0,
        Swap = 1,

        /// <summary>Fires a special piece; shown when there is nothing else.</summary>
        Super = 2,
        Drag = 3,
    }

    public sealed class HintInfo
    {
        public AnalyzePotentialMoveInfo _move = null!;

        /// <summary>The pieces of one colour that a swap brings together.</summary>
        public List<Vector2>? _group;

        /// <summary>The cells to mark.</summary>
        public List<Vector2> _coords = [];

        public HintInfoHint _type;
        public bool _isLine;

        /// <summary>Decides between equals.</summary>
        public int _random;
    }

    private const int RandomRange = 10;
    private const int LineOfThree = 3;
    private const int LineOfFour = 4;

    private bool _onlyHintMatch3;

    /// <summary>The highest in rank; null when there is no hint.</summary>
    public HintInfo? ChooseHint(List<AnalyzePotentialMoveInfo> moves)
    {
        HintInfo? best = null;
        foreach (var hint in FindHints(moves))
        {
            if (best == null || CompareHints(hint, best) > 0) best = hint;
        }

        return best;
    }

    public List<HintInfo> FindHints(List<AnalyzePotentialMoveInfo> moves)
    {
        var hints = new List<HintInfo>();
        var isDragLevel = rack.isDragOnlyLevel();
        foreach (var move in moves)
        {
            if (move._moveType == AnalyzePotentialMoveInfo.MoveType.Drag && !isDragLevel)
            {
                Add(move, HintInfoHint.Drag, IsPikkoAt(move._included[0]) ? [] : move._included);
                continue;
            }

            var before = hints.Count;
            if (move._moveType == AnalyzePotentialMoveInfo.MoveType.Swap)
            {
                foreach (var group in move._groups)
                {
                    if (group.Count >= LineOfThree) Add(move, HintInfoHint.Swap, group)._group = group;
                }
            }

            if (hints.Count == before) Add(move, HintInfoHint.Super, move._included);
        }

        return hints;

        HintInfo Add(AnalyzePotentialMoveInfo move, HintInfoHint type, List<Vector2> coords)
        {
            var hint = new HintInfo { _move = move, _type = type, _coords = [.. coords], _random = Random.Shared.Next(RandomRange) };
            hint._isLine = type == HintInfoHint.Swap && FindHintRectSize(coords) is var rect && (rect.Width == coords.Count || rect.Height == coords.Count);
            hints.Add(hint);
            return hint;
        }
    }

    /// <summary>Positive when a ranks above b: drops on their way out, then long lines, then larger shapes, specials last.</summary>
    public int CompareHints(HintInfo a, HintInfo b)
    {
        if (MovesDrop(a)) return 1;
        if (MovesDrop(b)) return -1;
        if (_onlyHintMatch3) return a is { _isLine: true, _coords.Count: LineOfThree } ? 1 : -1;
        if (a is { _isLine: true, _coords.Count: > LineOfFour }) return 1;
        if (b is { _isLine: true, _coords.Count: > LineOfFour }) return -1;
        if (a._type == HintInfoHint.Super != (b._type == HintInfoHint.Super)) return a._type == HintInfoHint.Super ? -1 : 1;
        if (!(IsSmall(a) && IsSmall(b)) && a._coords.Count != b._coords.Count) return a._coords.Count.CompareTo(b._coords.Count);
        return a._random.CompareTo(b._random);
    }

    /// <summary>The smallest rectangle of cells that holds them all.</summary>
    public static Rect FindHintRectSize(List<Vector2> coords)
    {
        if (coords.Count == 0) return new Rect(0, 0, 1, 1);
        Vector2 low = coords[0], high = coords[0];
        foreach (var coord in coords)
        {
            low = Vector2.Min(low, coord);
            high = Vector2.Max(high, coord);
        }

        return Rect.Between(low, high + Vector2.One);
    }

    private static bool IsSmall(HintInfo hint) => hint._type == HintInfoHint.Drag || hint._coords.Count == LineOfThree;

    private bool MovesDrop(HintInfo hint) =>
        hint._type == HintInfoHint.Drag && hint._coords.Exists(coord => rack.GetPiece(coord) is { isPieceDrop: true });

    /// <summary>A crate that Pikko looks out of is left in peace.</summary>
    private bool IsPikkoAt(Vector2 coord) => rack.GetPiece(coord) is RackPieceDragger { HasGuest: true };
}
