namespace CoreRack;

/// <summary>Weighing moves.</summary>
public sealed partial class RackAnalyze
{
    /// <summary>A splitter that clears other splitters is followed this deep.</summary>
    private const int MAX_SCORING_RECURSION = 3;

    /// <summary>What scoring must know about the level.</summary>
    public sealed class ScoreInfo
    {
        public readonly List<Vector2> dropCoords = [];
        public bool hasScoreWinCondition;
        public bool hasTilesWinCondition;

        public int CountDropsAbove(Vector2 coord)
        {
            var count = 0;
            foreach (var drop in dropCoords)
                if (drop.X == coord.X && drop.Y > coord.Y) count++;
            return count;
        }
    }

    private readonly ScoreInfo _scoreInfo = new();

    /// <summary>The best move, or with some randomness one of the better ones; null when there is none.</summary>
    public AnalyzePotentialMoveInfo? PickBestMove(float randomness, MoveScoreWeights weights)
    {
        if (PotentialMoves is not { Count: > 0 } moves) return null;
        ReadColors();
        Moves.Clear(); // they may be others than those that were found
        Take(moves);
        ScoreMoves(weights);
        for (var i = 0; i < moves.Count; i++) moves[i]._predictiveScore = Moves[i].Score;
        var choices = (int)(moves.Count * Math.Min(randomness, 1) + 0.5f);
        if (randomness == 0 || choices <= 1) return moves.MaxBy(static move => move._predictiveScore);
        return moves.OrderByDescending(static move => move._predictiveScore).ElementAt(RandomInt(choices));
    }

    /// <summary>Says of each of <see cref="Moves"/> what it is worth.</summary>
    public void ScoreMoves(MoveScoreWeights weights)
    {
        var info = _scoreInfo;
        info.hasScoreWinCondition = _rackWinLose.FindWinCondition(RackWinLose.EndCondition.Score) != null;
        info.hasTilesWinCondition = _rackWinLose.FindWinCondition(RackWinLose.EndCondition.TilesFor) != null;
        info.dropCoords.Clear();
        foreach (var cell in Unusual)
        {
            if (GetPiece(cell) is { isPieceDrop: true } drop) info.dropCoords.Add(drop.Position);
        }

        for (var i = 0; i < Moves.Count; i++) Moves[i].Score = ScoreMove(Moves[i], info, weights);
    }

    /// <summary>What it is worth to clear a cell, with what a splitter on it would clear.</summary>
    public float ScorePopPiece(Vector2 coord, ScoreInfo info, MoveScoreWeights weights, int recursion) => ScoreCell(GetIndex(coord), info, weights, recursion);

    private float ScoreCell(int cell, ScoreInfo info, MoveScoreWeights weights, int recursion)
    {
        if (recursion >= MAX_SCORING_RECURSION || GetPiece(cell) is not { } piece) return 0;
        var score = IsCollectionPiece(piece) ? weights.CollectionScore : weights.NonCollectScore;
        if (info.hasScoreWinCondition) score += piece.CollectableValue();
        if (info.hasTilesWinCondition) score += ScoreTile(GetCoord(cell), weights);
        var dropsAbove = info.dropCoords.Count == 0 ? 0 : info.CountDropsAbove(GetCoord(cell));
        score += dropsAbove * weights.UnderDropScore;
        return !Unusual.Contains(cell) ? score : score + ScoreSpecial(piece, cell, dropsAbove, info, weights, recursion);
    }

    private float ScoreSpecial(RackPiece piece, int cell, int dropsAbove, ScoreInfo info, MoveScoreWeights weights, int recursion)
    {
        var score = 0f;
        if (piece.isPieceBarrel) score += weights.BarrelScore;
        if (piece.isPieceDragger) score += weights.DraggerScore;
        if (piece.isPiecePrizedFruit) score += weights.PrizedScore;
        if (piece.isPieceSeeker) score += weights.SeekerScore;
        if (piece.isPiecePaintFruit) score += weights.PaintScore;
        var (column, row) = (cell & _rack.Dimension.kXMask, cell & ~_rack.Dimension.kXMask);
        foreach (var modifier in piece.ModifiersList)
        {
            if (modifier is not SplitterModifier splitter) continue;
            score += weights.SplitterScore;
            if (splitter.Direction == SplitterModifier.DirectionEnum.Vertical)
            {
                score += dropsAbove * weights.SplitterUnderDropScore;
                for (var y = 0; y < RackHeight; y++) score += ScoreCell(column + y * _rack.Dimension.kMaxGridWidth, info, weights, recursion + 1);
            }
            else if (splitter.Direction == SplitterModifier.DirectionEnum.Horizontal)
            {
                for (var x = 0; x < RackWidth; x++) score += ScoreCell(row + x, info, weights, recursion + 1);
            }
        }

        return score;
    }

    private float ScoreMove(in FoundMove move, ScoreInfo info, MoveScoreWeights weights)
    {
        var score = ScoreMotion(move, weights);
        var cells = Moves.GetCells(move);
        if (cells.Length == 0) return score;
        var (left, right, columns) = (int.MaxValue, 0, _rack.Dimension.kXMask);
        foreach (var cell in cells)
        {
            score += ScoreCell(cell, info, weights, 0);
            left = Math.Min(left, cell & columns);
            right = Math.Max(right, cell & columns);
        }

        return score + (_rack.Height - GetCoord(cells[0]).Y) * weights.LowerMatchScore + (right - left + 1) * weights.WiderMatchScore;
    }

    private float ScoreMotion(in FoundMove move, MoveScoreWeights weights)
    {
        bool hasBarrel = false, hasSplitter = false, hasPrized = false, hasDragger = false;
        if (move.Type == AnalyzePotentialMoveInfo.MoveType.Swap)
        {
            Look(move.From);
            Look(move.To);
        }
        else
        {
            foreach (var cell in Moves.GetCells(move)) Look(cell);
        }

        if (hasBarrel) return hasSplitter ? weights.BarrelSplitterScore : hasPrized ? weights.BarrelPrizedScore : weights.BarrelScore;
        if (hasDragger) return weights.DraggerScore * (1 + (move.Type == AnalyzePotentialMoveInfo.MoveType.Swap ? 2 : move.CellCount));
        return move.LargestGroup switch { >= 5 => weights.MatchFiveScore, 4 => weights.MatchFourScore, _ => weights.MatchThreeScore };

        void Look(int cell)
        {
            if (!Unusual.Contains(cell) || GetPiece(cell) is not { } piece) return;
            hasBarrel |= piece.isPieceBarrel;
            hasSplitter |= piece.HasSplitter;
            hasPrized |= piece.isPiecePrizedFruit;
            hasDragger |= piece.isPieceDragger;
        }
    }

    private float ScoreTile(Vector2 coord, MoveScoreWeights weights)
    {
        if (_rack.GetTile(coord) is not { } tile) return 0;
        if (tile.CurrOwner is not (RackTile.Owner.Yours or RackTile.Owner.Theirs)) return 0;
        if (tile.CurrOwner == _rack.Tiles.CurrTurn) return tile.CurrLevel == 1 ? weights.TileCaptureYoursScore : 0;
        return tile.CurrLevel == 1 ? weights.TileCaptureTheirsScore : weights.TileCaptureTheirsScore / 2;
    }
}
