using System.Collections;

namespace CoreRack;

/// <summary>
/// Paints over the pieces of one colour: a drop flies to each, and where it lands a piece of the paint's colour stands. With
/// a partner the new pieces are more than fruit.
/// </summary>
public sealed partial class RackActionConsumePaint : RackActionBaseFruitUtil
{
    private const float ShrinkTime = 0.3f;

    private RackPiecePaintFruit _paintPiece = null!;
    private RackPiece.ECombo _combo;
    private RackPiece? _comboPiece;
    private int _paintFoodIndex;

    /// <summary>The colour to paint over; -1 while none is chosen.</summary>
    private int _targetFoodIndex;

    private bool _paintWasSplitterTriggered;

    /// <summary>Hazards are hit, too.</summary>
    private bool _targetHazards;

    /// <summary>The new pieces pop when all have landed.</summary>
    private bool _claimNonTriggeredTargets;

    private bool IsPaintPaintCombo => _combo == RackPiece.ECombo.EC_Paint || (CoreRackSettings.UpgradedPaintCombo && _combo == RackPiece.ECombo.EC_Barrel);

    public override void InitParams(object?[] args)
    {
        _paintPiece = (RackPiecePaintFruit)args[0]!;
        _combo = _paintPiece.Combo;
        _comboPiece = _paintPiece.ComboPiece;
        _targetFoodIndex = (_comboPiece ?? _paintPiece.ExplosionTriggerPiece)?.FoodIndex ?? -1;
        _paintFoodIndex = _paintPiece.FoodIndex;
        _paintWasSplitterTriggered = _paintPiece.WasSplitterTriggered;
    }

    protected override IEnumerator DoAction()
    {
        if (_actionMgr.GetCountActiveActions<RackActionConsumePaint>() == 1)
            yield return WaitForActionToComplete(RackActionColorSplash.QueueAction(rack, this));
        rack.Notifications.RaiseSuperTriggered("paint");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Orchel_Paint_FX_Delay"));
        var (type, painting) = _combo switch
        {
            RackPiece.ECombo.EC_Splitter => (RackEnums.MatchType.ComboPaintToSplitter, DoPaintAndFruitCombo()),
            RackPiece.ECombo.EC_Barrel => (RackEnums.MatchType.ComboPaintToBarrel, DoPaintAndBarrelCombo()),
            RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb => (RackEnums.MatchType.ComboPaintToPrizedFruit, DoPaintAndFruitCombo()),
            RackPiece.ECombo.EC_Paint => (RackEnums.MatchType.ComboPaintToPaint, DoPaintAndPaintCombo()),
            _ => (RackEnums.MatchType.ComboPaintToFruit, DoPaint()),
        };
        rack.ShapeDelay.CurrentSuperMatchType = type;
        if (type != RackEnums.MatchType.ComboPaintToFruit) rack.Notifications.RaisePaintPieceSuperCombo();
        yield return painting;
        yield return ShrinkAndDestroyFruit(_paintPiece, ShrinkTime, true, false);
        yield return WaitForAboveActionsToComplete();
        OnActionComplete();
    }

    /// <summary>Alone, or beside a piece that adds nothing.</summary>
    private IEnumerator DoPaint()
    {
        if (_comboPiece is { } partner && !IsPlain(partner))
        {
            if (!_paintWasSplitterTriggered) yield break; // that special has no use for paint
            _comboPiece = null;
            if (_paintPiece.WasHitBySplitter is { } splitter) _targetFoodIndex = splitter.LastValidFoodIndex;
            yield return DoPaintAndFruitCombo();
        }
        else if (_comboPiece == null && _paintPiece.WasPaintTriggered)
        {
            yield return ShrinkAndDestroyFruit(_paintPiece, ShrinkTime, false, false);
        }
        else if (_comboPiece is RackPieceColorize { WasColorized: false })
        {
            yield return DoPaintAndColorizeCombo();
        }
        else
        {
            yield return DoPaintAndFruitCombo();
        }

        static bool IsPlain(RackPiece piece) =>
            piece.isPieceFruitOnly || piece.isPieceHorseshoe || piece.isPieceFrog || piece.isPiecePrizedFruit || piece.isPieceGeneric
            || piece.isPieceHay || piece.isPieceSMBoost || piece.isPieceMining || piece.isPieceColorize;
    }

    /// <summary>What all kinds of painting share.</summary>
    private IEnumerator DoPaintAndFruitCombo()
    {
        List<RackPiece>? targets;
        while ((targets = GetMatchingRackPieces()) is { Count: 0 })
        {
            rack.AddUsedSuperColor(_targetFoodIndex);
            _targetFoodIndex = -1;
        }

        if (targets == null) yield break;
        rack.AddUsedSuperColor(_targetFoodIndex);
        if (_comboPiece is RackPiecePaintFruit { isPieceClear: true } clear)
        {
            (_paintPiece, _comboPiece) = (clear, _paintPiece);
            _paintFoodIndex = clear.FoodIndex;
        }

        TakePartner(targets);
        TriggerWhatStays(targets, MarkByPaint);
        yield return DoActionFlyToFruits(targets);
        var positions = targets.ConvertAll(static piece => piece.Position);
        if (_combo == RackPiece.ECombo.EC_Splitter)
        {
            rack.Notifications.RaiseNewSplitterPieceCreated(targets.Count, positions);
            rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Splitter, targets.Count, positions);
        }
        else if (_combo == RackPiece.ECombo.EC_PrizedFruit)
        {
            rack.Notifications.RaiseNewPrizedPieceCreated(targets.Count, positions);
            rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Bubble, targets.Count, positions);
        }

        if (!CoreRackSettings.UpgradedPaintCombo && _combo == RackPiece.ECombo.EC_Paint && _comboPiece != null) yield return DoPostPaintPaintCombo(_comboPiece);
    }

    private void TakePartner(List<RackPiece> targets)
    {
        if (_comboPiece is not { } partner || !rack.PieceManager.HasValidPiece(partner.Position)) return;
        if (partner.FrostCount > 0) return; // nobody swapped it: its beam set the paint off, and the ice still holds it
        if (partner.StaysWhatItIs) TriggerWhatStays([partner], MarkByPaint);
        else if (partner.isPieceColorize) targets.Add(partner);
        else StartRoutine(ShrinkAndDestroyFruit(partner, ShrinkTime, true, true));
        var badges = new BadgeList(rack.Notifications);
        badges.Note(partner);
        badges.Collect();
    }

    private static void MarkByPaint(RackPiece piece) => piece.WasPaintTriggered = true;

    private void ScorePieceClaimedBySuper(RackPiece piece)
    {
        rack._score.AddPieceToScoreSubtotal(piece, null, 1, 0);
        rack._score.ResetSelectionCount();
    }
}
