namespace CoreRack;

/// <summary>Decides which special piece a match earns, and where it appears.</summary>
public sealed class RackMatchAwards(Rack rack)
{
    public enum PendingAwardType
    {
        /// <summary>An ordinary fruit gets a splitter.</summary>
        Splitter = 0,

        /// <summary>A piece of another class is made.</summary>
        PieceClass = 1,
    }

    /// <summary>A special piece that was promised and isn't there yet.</summary>
    public sealed class PendingAward
    {
        public PieceMatch? match;
        public PendingAwardType Type;
        public SplitterModifier.DirectionEnum Direction;
        public string pieceNameID = "";
        public Vector2 Position;

        /// <summary>The piece whose colour and goal the special piece keeps.</summary>
        public RackPiece? Piece;

        public RackPiece? RewardPiece;
    }

    private static readonly Vector2[] _AxisAlignedDir = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    /// <summary>By flat index of the cell.</summary>
    private readonly bool[] _frozenPieceList = new bool[rack.Dimension.kMaxGridSize];
    private bool _isAnyFrozen;

    public void UpdateFrozenPieceList(PieceMatch? match)
    {
        if (_isAnyFrozen) Array.Clear(_frozenPieceList);
        _isAnyFrozen = false;
        if (match == null) return;
        foreach (var piece in match.Pieces)
        {
            if (piece.FrostCount < 1 || (uint)piece.GetIndexFromPosition >= (uint)_frozenPieceList.Length) continue;
            _isAnyFrozen = _frozenPieceList[piece.GetIndexFromPosition] = true;
        }
    }

    /// <summary>Null when the match earns nothing.</summary>
    public PendingAward? AwardFromMatch(PieceMatch? match)
    {
        if (match?.Root is not { } root || !rack.Exists() || rack.RackDef is not { } rackDef) return null;
        var award = FindAward(match, rack, rackDef);
        if (award == null || root.isPiecePrizedFruit && !MoveOffPrizedFruit(award, match, root)) return null;
        return MoveOffFrost(award, match) ? award : null;
    }

    /// <summary>The first ordinary fruit of the match.</summary>
    public bool GetSafeRewardLocation(ref RackPiece piece, PieceMatch match)
    {
        foreach (var member in match.Pieces)
        {
            if (!member.isPieceFruit || member.isPieceSuper) continue;
            piece = member;
            return true;
        }

        return false;
    }

    private static PendingAward? FindAward(PieceMatch match, Rack rack, RackDef rackDef)
    {
        switch (match.Shape)
        {
            case PieceMatch.ShapeType.SuperT when !rackDef.PaintOff: return MakePiece(match, "paint");
            case PieceMatch.ShapeType.Line when match.HighestCount == 4 && !rackDef.SplittersOff && IsAllowed(rack, static tutorial => tutorial.SplittersOn):
                var award = MakePiece(match, "");
                award.Type = PendingAwardType.Splitter;
                award.Direction = match.isUp || match.isDown ? SplitterModifier.DirectionEnum.Horizontal
                    : match.isLeft || match.isRight ? SplitterModifier.DirectionEnum.Vertical
                    : SplitterModifier.GetRandomDirection(rack);
                return award;
            case PieceMatch.ShapeType.Line when match.HighestCount > 4 && !rackDef.BarrelsOff && IsAllowed(rack, static tutorial => tutorial.BarrelsOn):
                return MakePiece(match, "barrel");
            case PieceMatch.ShapeType.Square when rackDef.TwoByTwoSplitter && rackDef.GetFeature<RackFeatureSeekers>() is not { SeekersOff: true }:
                return MakePiece(match, "seeker");
            case PieceMatch.ShapeType.L or PieceMatch.ShapeType.T when !rackDef.PrizedOff && IsAllowed(rack, static tutorial => tutorial.PrizedFruitsOn):
                if (!rack.isDragOnlyLevel() && HasAwardAt(rack, match.Root!.Position)) return null;
                var prized = MakePiece(match, "prized");
                prized.Piece = null; // in the corner there is nothing to keep
                return prized;
            default: return null;
        }
    }

    private static bool HasAwardAt(Rack rack, Vector2 position) => rack.AwardPiecesThisTurn.Exists(piece => piece.Position == position);

    /// <summary>The first levels introduce one special at a time.</summary>
    private static bool IsAllowed(Rack rack, Func<ILessons, bool> isOn)
    {
        var tutorial = rack.Host.Lessons;
        return tutorial == null || isOn(tutorial);
    }

    private static PendingAward MakePiece(PieceMatch match, string name) =>
        new() { match = match, Type = PendingAwardType.PieceClass, pieceNameID = name, Position = match.Root!.Position, Piece = match.Root };

    /// <summary>The cell holds a special already, which must not be lost. False when there is no other place.</summary>
    private bool MoveOffPrizedFruit(PendingAward award, PieceMatch match, RackPiece root)
    {
        switch (match.Shape)
        {
            case PieceMatch.ShapeType.Square:
                foreach (var direction in _AxisAlignedDir)
                {
                    if (MoveTo(award, root, direction)) break;
                }

                return true;
            case PieceMatch.ShapeType.L or PieceMatch.ShapeType.T:
                if (FindArm(match) is { } arm) MoveTo(award, root, _AxisAlignedDir[(int)arm] * 2);
                return true;
            default:
                var piece = root;
                if (!GetSafeRewardLocation(ref piece, match)) return false;
                Place(award, piece);
                return true;
        }
    }

    private static PieceMatch.Axis? FindArm(PieceMatch match)
    {
        var isT = match.Shape == PieceMatch.ShapeType.T;
        var (isWide, isHigh) = (match.isLeft && match.isRight, match.isUp && match.isDown);
        if (match.isUp && (!isT || isWide)) return PieceMatch.Axis.Up;
        if (match.isDown && (!isT || isWide)) return PieceMatch.Axis.Down;
        if (match.isLeft && (!isT || isHigh)) return PieceMatch.Axis.Left;
        if (match.isRight && (!isT || isHigh)) return PieceMatch.Axis.Right;
        return null;
    }

    private static bool MoveTo(PendingAward award, RackPiece root, Vector2 offset)
    {
        // The neighbour needn't be part of the match: one in thick ice stays, and its ice with it.
        if (root._rack.GetPiece(root.Position + offset) is not { FrostCount: 0 } piece || piece.FoodIndex != root.FoodIndex) return false;
        Place(award, piece);
        return true;
    }

    private static void Place(PendingAward award, RackPiece piece)
    {
        award.Position = piece.Position;
        award.Piece = piece;
    }

    /// <summary>A frozen piece stays where it is, so the award goes to one that leaves. False when none does.</summary>
    private bool MoveOffFrost(PendingAward award, PieceMatch match)
    {
        var index = rack.PieceManager.GetIndexFromPosition(award.Position);
        if ((uint)index >= (uint)_frozenPieceList.Length || !_frozenPieceList[index]) return true;
        foreach (var piece in match.Pieces)
        {
            if ((uint)piece.GetIndexFromPosition >= (uint)_frozenPieceList.Length || _frozenPieceList[piece.GetIndexFromPosition]) continue;
            if (piece.isPiecePrizedFruit || piece.HasSplitter) continue;
            Place(award, piece);
            return true;
        }

        return false;
    }
}
