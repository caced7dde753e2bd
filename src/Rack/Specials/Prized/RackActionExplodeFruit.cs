using System.Collections;

namespace CoreRack;

/// <summary>Pieces burst, one after the other, and clear what lies around them.</summary>
public sealed class RackActionExplodeFruit(Queue<RackPiece> pieces, float preDelay, float postDelay, int explosionSize, bool isDiamond) : RackAction
{

    private static readonly Vector2[] _diamondExplosionCoord =
        [new(-2, 0), new(-1, 0), new(-1, 1), new(-1, -1), new(0, 1), new(0, 2), new(0, -1), new(0, -2), new(1, 0), new(1, 1), new(1, -1), new(2, 0)];

    private static readonly Vector2[] _square = ListSquare(1);
    private static readonly Vector2[] _largeSquare = ListSquare(2);

    public static RackActionExplodeFruit? QueueAction(
        Rack rack, RackAction? parentAction, Queue<RackPiece> pieces, float preDelay, float postDelay, int explosionSize, bool isDiamond = false) =>
        rack.ActionManager.Queue(new RackActionExplodeFruit(pieces, preDelay, postDelay, explosionSize, isDiamond), parentAction);

    protected override IEnumerator DoAction()
    {
        while (pieces.TryDequeue(out var piece)) yield return ExplodePieceInstantly(piece);
        yield return WaitForAboveActionsToComplete();
        OnActionComplete();
    }

    private IEnumerator ExplodePieceInstantly(RackPiece? piece)
    {
        if (piece == null || !piece.IsThere) yield break;
        if (preDelay != 0)
        {
            RackActionMatchEndDelay.QueueAction(rack, this, preDelay);
            yield return new WaitForSeconds(preDelay);
        }

        var match = new PieceMatch(piece) { ExplosionMatch = true };
        piece.ExplosionTriggerPiece = piece;
        var offsets = isDiamond ? _diamondExplosionCoord : explosionSize == RackPiecePrizedFruit.LargeSize ? _largeSquare : _square;
        var area = new List<RackPiece>(offsets.Length);
        foreach (var offset in offsets)
        {
            var cell = piece.Position + offset;
            RackActionConsumeRope.QueueAction(rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, cell, new Vector2(-1, -1), false, 0);
            if (rack.GetPiece(cell) is { } found) area.Add(found);
        }

        rack.Notifications.RaiseCheckSpreadOnPieces(piece, area, false);
        rack.RestoreShouldSpread(piece.Position);
        foreach (var hit in area) ProcessExplodePiece(piece, hit, match);
        if (piece.isPiecePrizedFruit && !rack.HeroModeActive) rack.Host.AddAchievement("numPoppedByPrizeExplosion", match.Count, "Achievements");
        var standard = (int)CoreRackSettings.GetSetting("Orchel_scoring_standard");
        piece.Score = (int)MathF.Round(rack._score.GetPieceMultiplier(true, match, 1) * match.Count * standard);
        TriggerBomb(piece);
        RackActionProcessMatches.QueueAction(rack, this, [match], false, false, false, true);
        yield return WaitForAboveActionsToComplete();
        if (postDelay != 0) yield return new WaitForSeconds(postDelay);
        if (piece is RackPiecePrizedFruit { CurrentTriggerStage: RackPiecePrizedFruit.ETriggerStage.TS_Trigger_Detonation }) ClearGround(piece);
        yield return WaitForAboveActionsToComplete();
    }

    private static Vector2[] ListSquare(int radius) =>
        [.. from x in Enumerable.Range(-radius, 2 * radius + 1) from y in Enumerable.Range(-radius, 2 * radius + 1) select new Vector2(x, y)];

    /// <summary>Most pieces pop with the match; some only notice, and some answer in their own way.</summary>
    private void ProcessExplodePiece(RackPiece source, RackPiece piece, PieceMatch match)
    {
        if (!piece.IsThere) return;
        piece.ExplosionTriggerPiece = source;
        if (piece == source || (rack.IsScrollingEnabled && !piece.IsVisibleFruit)) return;
        if (piece.isPieceBarrel)
        {
            if (source.FoodIndex == -1 && !source.isPieceMovableDragger) return;
            piece.FoodIndex = source.FoodIndex;
            piece.Combo = RackPiece.ECombo.EC_None;
            piece.ComboPiece = source;
        }

        if (piece is { isPieceDrop: true, isPieceDropLegend: false })
        {
            ShakeDrop(source, piece);
            return;
        }

        if (piece.isPieceMovableDragger)
        {
            piece.Trigger(this, false);
            return;
        }

        if (piece.isPieceDragger || !piece.CanBePrizedFruitTriggered()) return;
        if (source is RackPiecePrizedFruit prized && prized.IsStraightAdjacent(piece.Position))
        {
            var isFirst = prized.CurrentTriggerStage == RackPiecePrizedFruit.ETriggerStage.TS_Trigger_Detonation;
            if (piece is RackPieceBoulder boulder && (isFirst || prized.CurrentTriggerStage == RackPiecePrizedFruit.ETriggerStage.TS_Destroy))
            {
                boulder.Master?.SlaveCleared(this, boulder, prized.FoodIndex, false);
                return;
            }

            if (piece.isPieceTorch && isFirst)
            {
                piece.Trigger(this, false);
                return;
            }
        }

        if (piece.isPieceColorize)
        {
            piece.Trigger(this, false);
            return;
        }

        if (piece.WasScored && !piece.isPieceRock) return;
        piece.PopDelay = piece.HasSplitter || piece.isPieceGrowCrop ? 0 : CoreRackSettings.GetSetting("Orchel_PF_MatchPopTickDelay") / 60f;
        piece.WasScored = true;
        match.AddPiece(piece);
    }

    private void ShakeDrop(RackPiece source, RackPiece drop)
    {
        FruitEffects.AddRattle(drop.fruit);
        rack.PopCellMud(drop.Position);
        RackActionCaptureTile.QueueAction(rack, null, drop.Position);
        RackActionUpdatePathTiles.QueueAction(rack, null, drop);
        RackActionUpdateSpread.QueueAction(rack, null, source.Position);
        if (drop.GetCountdownModifier is { } countdown) countdown.SkipNextDecrement = true;
    }

    /// <summary>It stays for another burst, but the ground under it has felt this one.</summary>
    private static void ClearGround(RackPiece piece)
    {
        piece._rack.PopCellMud(piece.Position);
        RackActionCaptureTile.QueueAction(piece._rack, null, piece.Position);
        RackActionUpdatePathTiles.QueueAction(piece._rack, null, piece);
        RackActionUpdateSpread.QueueAction(piece._rack, null, piece.Position);
    }

    private void TriggerBomb(RackPiece piece)
    {
        if (!piece.IsThere) return;
        piece.fruit.OrNull()?.HoldStill();
        if (!piece.TryBurst()) return;
        var isLast = piece is RackPiecePrizedFruit prized ? prized.UsesRemaining == 0 : piece.WasSeekerTriggered;
        rack.Signs.RaisePieceBurst(piece, explosionSize, isLast);

        // Nothing is left of it but the burst; only what still flies to a goal is seen on its way.
        if (isLast && piece is RackPiecePrizedFruit { RackTarget: null }) piece.Hide();
        rack.Notifications.RaisePrizedFruitPopped(piece.Position, isLast);
    }
}
