using System.Collections;

namespace CoreRack;

/// <summary>
/// Sets off a special piece: alone, or together with the one that it was swapped with. It keeps the rest of the turn
/// waiting until the whole chain of specials is over.
/// </summary>
public sealed class RackActionDoSuper(RackPiece piece, bool skipIfClaimed) : RackAction
{
    private const float UntilChainEnds = 1000;

    private RackPiece.ECombo _combo;
    private RackEnums.MatchType _matchType;

    public static RackActionDoSuper? QueueAction(RackAction? parentAction, RackPiece piece, bool skipIfClaimed) =>
        piece._rack.ActionManager.Queue(new RackActionDoSuper(piece, skipIfClaimed), parentAction);

    public override bool CanBeExecuted() => !(skipIfClaimed && piece.ClaimedBySuperLevel > 0);

    protected override IEnumerator DoAction()
    {
        if (!piece.isPieceFruitOnly && piece.ComboPiece is { isPieceFruitOnly: false }) rack.Notifications.RaiseSuperCombined();
        _combo = piece.Combo;
        piece.ClaimedBySuperLevel = 1;
        _matchType = GetMatchType(piece, _combo);
        // Two bubbles burst again where they have fallen, which is no second pair.
        var isTold = _matchType == RackEnums.MatchType.ComboPrizedFruitToPrizedFruit
            && piece is RackPiecePrizedFruit { ExplosionSize: > RackPiecePrizedFruit.StandardSize };
        if (rack.SupersTriggered == 0)
        {
            rack._score.Total();
            rack._score.ResetSelectionCount();
            rack.MatchEndAction = RackActionMatchEndDelay.QueueAction(rack, this, UntilChainEnds);
        }

        rack.SupersTriggered++;
        var position = piece.Position;
        try
        {
            rack.Notifications.RaiseComboUsed(_combo);
            piece.TryRaisePieceTriggeredEvent("");
            piece.ComboPiece?.TryRaisePieceTriggeredEvent("");
            if (QueueConsumption() is { } consumption) yield return WaitForActionToComplete(consumption);
            if (rack.HeroModeActive && !piece.isPieceSeeker && !piece.isPiecePrizedFruit) rack.Notifications.RaiseRackCollectDynamicSupers(piece);
        }
        finally
        {
            // Also when a special has failed: the chain keeps the whole board waiting until its last one is over.
            rack.SupersTriggered--;
            if (rack.SupersTriggered == 0 && !_actionMgr.IsShuttingDown) EndChain(position, piece.FoodIndex);
        }

        if (!isTold) rack.Notifications.RaiseRackMatchType(_matchType);
        OnActionComplete();
    }

    /// <summary>A bomb counts as a prized fruit. A seeker takes part only from its own side.</summary>
    private static RackEnums.MatchType GetMatchType(RackPiece piece, RackPiece.ECombo partner) => piece switch
    {
        { isPieceSeeker: true } => partner switch
        {
            RackPiece.ECombo.EC_Splitter => RackEnums.MatchType.ComboSeekerToSplitter,
            RackPiece.ECombo.EC_Barrel => RackEnums.MatchType.ComboSeekerToBarrel,
            RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb => RackEnums.MatchType.ComboSeekerToPrizedFruit,
            RackPiece.ECombo.EC_Paint => RackEnums.MatchType.ComboSeekerToPaint,
            RackPiece.ECombo.EC_Seeker => RackEnums.MatchType.ComboSeekerToSeeker,
            _ => RackEnums.MatchType.ComboSeekerToFruit,
        },
        { isPieceBarrel: true } => partner switch
        {
            RackPiece.ECombo.EC_Splitter => RackEnums.MatchType.ComboBarrelToSplitter,
            RackPiece.ECombo.EC_Barrel => RackEnums.MatchType.ComboBarrelToBarrel,
            RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb => RackEnums.MatchType.ComboBarrelToPrizedFruit,
            RackPiece.ECombo.EC_Paint => RackEnums.MatchType.ComboPaintToBarrel,
            _ => RackEnums.MatchType.ComboBarrelToFruit,
        },
        { isPiecePrizedFruit: true } => partner switch
        {
            RackPiece.ECombo.EC_Splitter => RackEnums.MatchType.ComboPrizedFruitToSplitter,
            RackPiece.ECombo.EC_Dragger => RackEnums.MatchType.Dragging,
            RackPiece.ECombo.EC_Barrel => RackEnums.MatchType.ComboBarrelToPrizedFruit,
            RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb => RackEnums.MatchType.ComboPrizedFruitToPrizedFruit,
            RackPiece.ECombo.EC_Paint => RackEnums.MatchType.ComboPaintToPrizedFruit,
            _ => RackEnums.MatchType.None,
        },
        { isPiecePaintFruit: true } => partner switch
        {
            RackPiece.ECombo.EC_Splitter => RackEnums.MatchType.ComboPaintToSplitter,
            RackPiece.ECombo.EC_Barrel => RackEnums.MatchType.ComboPaintToBarrel,
            RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb => RackEnums.MatchType.ComboPaintToPrizedFruit,
            RackPiece.ECombo.EC_Paint => RackEnums.MatchType.ComboPaintToPaint,
            _ => RackEnums.MatchType.ComboPaintToFruit,
        },
        _ => RackEnums.MatchType.None,
    };

    private RackAction? QueueConsumption() => piece switch
    {
        { isPieceSeeker: true } => RackActionConsumeSeeker.QueueAction(this, piece, _matchType, SeekerType.RocketSeeker),
        { isPieceBarrel: true } when _matchType == RackEnums.MatchType.ComboPaintToBarrel =>
            _actionMgr.QueueAction<RackActionConsumePaint>(this, piece.ComboPiece, _matchType, piece),
        { isPieceBarrel: true } => _actionMgr.QueueAction<RackActionConsumeBarrel>(this, piece, _matchType),
        { isPiecePrizedFruit: true } => _actionMgr.Queue(new RackActionConsumePrizedFruit((RackPiecePrizedFruit)piece, _matchType), this),
        { isPiecePaintFruit: true } => _actionMgr.QueueAction<RackActionConsumePaint>(this, piece, _matchType),
        { isPiecePot: true } => RackActionConsumePot.QueueAction(this, piece),
        { isPieceSMBoost: true } => _actionMgr.QueueAction<RackActionConsumeSMBomb>(this, piece),
        { IsPieceRockBuster: true } => _actionMgr.QueueAction<RackActionRockBuster>(this, piece),
        _ => null,
    };

    private void EndChain(Vector2 position, int foodIndex)
    {
        rack._score.Total();
        if (rack._score.GetUndisplayPoints() is > 0 and var points) rack.ScorePieces(position, points, RackSelection.SelectionType.None, 0, foodIndex);
        if (rack.MatchEndAction == null) return;
        rack.ShapeDelay.CurrentSuperMatchType = _matchType;
        rack.ShapeDelay.SuperComboEnd();
        rack.MatchEndAction._delay = Math.Min(rack.MatchEndAction._delay, rack.ShapeDelay.CascadeDelayTime);
        rack.MatchEndAction = null;
    }
}
