namespace CoreRack;

/// <summary>What is painted over.</summary>
public sealed partial class RackActionConsumePaint
{
    /// <summary>Of the colours, the commonest first, it takes this one or the last.</summary>
    private const int ThirdCommonest = 2;

    /// <summary>Null when there is no colour left to paint.</summary>
    private List<RackPiece>? GetMatchingRackPieces()
    {
        if (_targetFoodIndex == -1 || _targetFoodIndex == _paintFoodIndex || !rack.IsSuperColorAvailable(_targetFoodIndex))
            _targetFoodIndex = GetMostCommonFoodIndex();
        return GetListOfItemsToPaint(_targetFoodIndex);
    }

    private int GetMostCommonFoodIndex()
    {
        var counts = new List<(int Color, int Count)>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || piece.FoodIndex == -1 || piece.FoodIndex == _paintFoodIndex || piece.isPieceClear) continue;
            if (!rack.IsSuperColorAvailable(piece.FoodIndex) || !IsPaintablePiece(piece, piece.FoodIndex)) continue;
            var index = counts.FindIndex(count => count.Color == piece.FoodIndex);
            if (index < 0) counts.Add((piece.FoodIndex, 1));
            else counts[index] = (piece.FoodIndex, counts[index].Count + 1);
        }

        if (counts.Count == 0) return -1;
        var color = counts.OrderByDescending(static count => count.Count).ElementAt(Math.Min(counts.Count - 1, ThirdCommonest)).Color;
        rack.AddUsedSuperColor(color);
        return color;
    }

    private List<RackPiece>? GetListOfItemsToPaint(int color)
    {
        if (rack.CurrentPanel is not { } panel) return null;
        var targets = new List<RackPiece>();
        foreach (var piece in panel)
        {
            if (piece == null) continue;
            if (IsPaintablePiece(piece, color))
            {
                if (piece.FrostCount <= 1) ScorePieceClaimedBySuper(piece);
            }
            else if (!_targetHazards || (!IsTargetableHazard(piece) && !piece.isPieceColorize))
            {
                continue;
            }

            piece.ClaimedBySuperLevel = 1;
            targets.Add(piece);
        }

        return color == -1 && targets.Count == 0 ? null : targets;
    }

    private bool IsPaintablePiece(RackPiece piece, int color)
    {
        if (piece == _paintPiece || piece == _comboPiece) return false;
        if (color != -1)
        {
            if (piece is RackPieceDynamicColor changing) return changing.CanPaintTargetPiece(color);
            if (piece.FoodIndex != color && !IsPaintPaintCombo) return false;
        }

        return piece.ClaimedBySuperLevel == 0 && piece.FrostCount < CoreRackSettings.FrostLevels && (!piece.isPiecePaintFruit || IsPaintPaintCombo)
            && piece.isPieceFruit && piece.IsVisibleFruit && piece.GetSplitter is not { Direction: SplitterModifier.DirectionEnum.Cross }
            && piece is not RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment };
    }

    private static bool IsTargetableHazard(RackPiece piece) =>
        piece.IsVisibleFruit && (piece.Has(HitBy.Paint) || piece.FrostCount > 1 || piece.isPieceClear);
}
