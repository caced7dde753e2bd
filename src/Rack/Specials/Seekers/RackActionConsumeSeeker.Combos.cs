using System.Collections;

namespace CoreRack;

/// <summary>A seeker that was swapped with another special.</summary>
public sealed partial class RackActionConsumeSeeker
{
    private const float LandingInterval = 0.02f;
    private const int MostPaletteDraws = 200;

    private int _paintingEffectActiveCount;
    private int _paintingProcessingPieceCount;

    private IEnumerator DoSeekerAndSeekerCombo(RackPiece seeker)
    {
        rack.Notifications.RaiseNewSeekerPieceCreated(1, [seeker.Position]);
        var count = Math.Max(Math.Max(1, seeker.Level) + Math.Max(1, _comboPiece?.Level ?? 0) + 1, SeekersOfTwoSeekers);
        yield return DoActionFlyToFruits(seeker.Position, count);
    }

    /// <summary>Each brings a splitter along.</summary>
    private IEnumerator DoSeekerAndSplitterCombo(RackPiece seeker)
    {
        if (_comboPiece?.GetSplitter is { } splitter)
        {
            _applySplitter = true;
            _splitterFoodIndex = _comboPiece.FoodIndex;
            _comboPiece.RemoveSplitterModifier(false);
            _splitterDirectionToApply = splitter.Direction;
        }

        _isVerticalSeekerSplitter = _splitterDirectionToApply != SplitterModifier.DirectionEnum.Horizontal;
        yield return DoActionFlyToFruits(seeker.Position, Math.Max(seeker.Level, 1));
    }

    /// <summary>Each brings a burst along.</summary>
    private IEnumerator DoSeekerAndPrizedFruitCombo(RackPiece seeker)
    {
        _applyPrizedFruit = _comboPiece is { isPiecePrizedFruit: true };
        rack.Notifications.RaisePrizedFruitGather(1, RackNotifications.GatherType.Bubble);
        yield return DoActionFlyToFruits(seeker.Position, Math.Max(seeker.Level, 1));
    }

    /// <summary>All fruit of both colours become seekers of the paint's colour.</summary>
    private IEnumerator ExecuteSeekerAndPaintCombo(RackPiece seeker)
    {
        if (_comboPiece is not { } paint) yield break;
        rack.Notifications.RaiseAudio("paintTriggered");
        seeker.ClaimedBySuperLevel = paint.ClaimedBySuperLevel = 0;
        rack.Signs.RaiseShaken(paint.Position, FruitEffects.ShakeStyle.Paint);
        seeker.ClaimedBySuperLevel = paint.ClaimedBySuperLevel = 1;
        yield return WaitForActionToComplete(RackActionColorSplash.QueueAction(rack, this));
        var targets = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(IsPaintablePiece).ToList();
        foreach (var piece in targets) piece.ClaimedBySuperLevel = 1;

        seeker.FoodIndex = _comboPieceFoodIndex;
        targets.Add(seeker);
        TriggerWhatStays(targets, MarkBySeeker);
        var badges = new BadgeList(rack.Notifications);
        var positions = targets.ConvertAll(static piece => piece.Position);
        _paintingEffectActiveCount = _paintingProcessingPieceCount = targets.Count;
        var splashes = new PaintSplashes(rack, paint.Position);
        foreach (var target in targets)
        {
            CoreRackUtilityLibrary.LaunchFruit(rack, splashes.Next(rack), target, _comboPieceFoodIndex, PaintEffectComplete, null);
            badges.Note(target);
        }

        rack.Notifications.RaiseNewSeekerPieceCreated(targets.Count, positions);
        rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Seeker, targets.Count, positions);
        if (rack.PieceManager.HasValidPiece(paint.Position))
        {
            ProcessConsumeWinCondition(paint);
            StartRoutine(ShrinkAndDestroyFruit(paint, ShrinkOfPartner, true, true));
        }

        if (rack.PieceManager.HasValidPiece(seeker.Position)) ProcessConsumeWinCondition(seeker);
        while (_paintingEffectActiveCount > 0) yield return null;
        _seekerFoodIndex = _comboPieceFoodIndex;
        foreach (var target in targets) target.RackTarget = paint.RackTarget;
        yield return DoActionFlyListToFruits(targets, true);
        badges.Collect();
    }

    private void PaintEffectComplete(bool success, RackPiece? drop, Vector2 place)
    {
        if (success) StartRoutine(LandPaint(drop, place));
        else
        {
            _paintingProcessingPieceCount--;
            _paintingEffectActiveCount--;
        }
    }

    private IEnumerator LandPaint(RackPiece? drop, Vector2 place)
    {
        rack.Notifications.RaiseAudio("Paint_Drop_Land");
        var order = --_paintingProcessingPieceCount;
        ApplyFlyToEffects(place, true);
        drop?.Destroy(0);
        var old = rack.GetPiece(place);
        old?.BreakFrostIfPresent();
        var seeker = rack.MakeRackPiece(place, null, "", 0, true, RackPiece.SpecialType.Seeker, _comboPieceFoodIndex, 0)!;
        seeker._frostCount = old?.FrostCount ?? 0;
        rack.Show(seeker);
        while (_paintingProcessingPieceCount > 0) yield return null;
        yield return new WaitForSeconds(order * LandingInterval);
        _paintingEffectActiveCount--;
    }

    private bool IsPaintablePiece(RackPiece piece) =>
        piece != _seekerPiece && piece != _comboPiece && (piece.FoodIndex == _seekerFoodIndex || piece.FoodIndex == _comboPieceFoodIndex)
        && piece is { ClaimedBySuperLevel: 0, isPiecePaintFruit: false, isPieceFruit: true, IsVisibleFruit: true }
        && piece.GetSplitter is not { Direction: SplitterModifier.DirectionEnum.Cross }
        && piece is not RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment };

    private static void MarkBySeeker(RackPiece piece) => piece.WasSeekerTriggered = true;

    /// <summary>All pieces of the seeker's colour become seekers; the specials among them go off first.</summary>
    private IEnumerator ExecuteSeekerToBarrelCombo(RackPiece seeker)
    {
        rack.Notifications.RaiseMissileLaunched();
        var targets = CollectBarrelToSeekerPieces(_seekerFoodIndex);
        for (var draws = 0; targets.Count == 0 && draws < MostPaletteDraws; draws++)
        {
            var color = GetRandomSeekerColor(rack.ColorSet.ValidColors);
            if (color != _seekerFoodIndex) targets = CollectBarrelToSeekerPieces(color);
        }

        rack.Notifications.RaiseSuperTriggered("seeker");
        TriggerWhatStays(targets, MarkBySeeker);
        yield return OrbFlight.Send(rack, targets.Select(piece => new OrbFlight("RackArt/Effects/RackItem_Barrel_Fly", seeker.Position, piece)));
        rack.Notifications.RaiseCheckSpreadOnPieces(seeker, targets, false);
        rack.Notifications.RaiseCheckSpreadOnPieces(_comboPiece, targets, false);
        var newColor = Math.Max(_seekerFoodIndex, _comboPieceFoodIndex);
        var badges = new BadgeList(rack.Notifications);
        var (positions, seekers) = (new List<Vector2>(), new List<RackPiece>());
        foreach (var piece in targets)
        {
            piece.BreakFrostIfPresent();
            ProcessConsumeWinCondition(piece);
            if (piece.FrostCount > 0) continue;
            badges.Note(piece);
            var flying = piece;
            if (piece.HasSplitter || piece.isPiecePaintFruit || piece.isPiecePrizedFruit)
            {
                yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, [new PieceMatch(piece)], false, false, true, true));
            }
            else if (!piece.isPieceSeeker)
            {
                var made = rack.MakeRackPiece(piece.Position, null, "seeker", 0, true, RackPiece.SpecialType.Seeker, newColor, 0)!;
                made.WasNonCrafted = true;
                rack.Show(made);
                positions.Add(made.Position);
                flying = made;
            }

            seekers.Add(flying);
            ShowPop(piece.Position);
        }

        if (positions.Count > 0)
        {
            rack.Notifications.RaisePrizedFruitGather(positions.Count, RackNotifications.GatherType.Seeker);
            rack.Notifications.RaiseNewSeekerPieceCreated(positions.Count, positions);
            rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Seeker, positions.Count, positions);
        }

        yield return new WaitForSeconds(0.5f);
        seekers.Add(seeker);
        yield return DoActionFlyListToFruits(seekers, false);
        badges.Collect();
    }

    private List<RackPiece> CollectBarrelToSeekerPieces(int color) =>
        [.. rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(piece =>
            piece is { ClaimedBySuperLevel: 0, IsVisibleFruit: true, isPiecePaintFruit: false }
            && piece.FoodIndex == color
            && (piece.isPieceFruit || piece.isPieceColorize)
            && piece.FrostCount != CoreRackSettings.FrostLevels && piece.GetSplitter is not { Direction: SplitterModifier.DirectionEnum.Cross })];

    /// <summary>
    /// Every piece of the list flies off as a seeker, one after the other. Paint has put seekers in the places of the pieces by
    /// now; what counts for the goals is still what stood there before.
    /// </summary>
    private IEnumerator DoActionFlyListToFruits(List<RackPiece> pieces, bool countsForGoals)
    {
        _fruitFlyProcessingCount = 0;
        var standing = pieces.ConvertAll(piece => rack.GetPiece(piece.Position) ?? piece);
        var delay = 0f;
        foreach (var piece in pieces)
        {
            if (piece.FrostCount > 0)
            {
                (rack.GetPiece(piece.Position) ?? piece).ClaimedBySuperLevel = 1;
                continue;
            }

            if (countsForGoals) ProcessConsumeWinCondition(piece);
            var targets = FindTargets(piece, [.. GetBlastExclusionList(piece), .. standing]);
            piece.ClaimedBySuperLevel = 0;
            rack.PieceManager.RemoveAndDestroyPieceAt(piece.Position, "ConsumeSeeker - Seeker Piece");
            _fruitFlyProcessingCount += targets.Count;
            foreach (var target in targets)
            {
                LaunchSeeker(piece.Position, target, _seekerFoodIndex, delay);
                delay += MULTI_SPAWN_DELAY;
            }
        }

        rack.Notifications.RaisePrizedFruitGather(_fruitFlyProcessingCount, RackNotifications.GatherType.Seeker);
        if (!pieces.Contains(_seekerPiece!))
        {
            ProcessConsumeWinCondition(_seekerPiece);
            rack.PieceManager.RemoveAndDestroyPiece(_seekerPiece, "ConsumeSeeker - Seeker Piece");
        }

        if (_comboPiece != null)
        {
            ProcessConsumeWinCondition(_comboPiece);
            StartRoutine(ShrinkAndDestroyFruit(_comboPiece, ShrinkOfPartner, true, true));
        }

        yield return WaitForProcessingSeekers();
    }

    private List<Vector2> FindTargets(RackPiece piece, List<RackPiece> excluded)
    {
        var targets = new List<Vector2>();
        var draws = piece is { isPieceSeeker: true, Level: >= 1 } ? piece.Level : 1;
        for (var i = 0; i < draws; i++)
        {
            if (_seekerManager.GetHighestPriorityTargetPiece(
                excluded, false, _combo == RackPiece.ECombo.EC_Paint ? _comboPiece : _seekerPiece, false) is not { } target
                || excluded.Contains(target))
                continue;
            target.ClaimedBySuperLevel = 1;
            targets.Add(target.Position);
        }

        if (targets.Count == 0) targets.Add(piece.Position);
        return targets;
    }
}
