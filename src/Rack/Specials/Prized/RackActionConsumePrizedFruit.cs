using System.Collections;

namespace CoreRack;

/// <summary>What a prized fruit does when it goes off: a burst, or what it makes together with its partner.</summary>
public sealed partial class RackActionConsumePrizedFruit(RackPiecePrizedFruit prized, RackEnums.MatchType matchType) : RackActionCarryToGoals
{
    private const float ClaimAfterBurst = 1f / 12;
    private const int WideBlast = 3;
    private const int LargeExplosion = 5;

    private readonly RackPiece.ECombo _combo = prized.Combo;
    private readonly RackPiece? _comboPiece = prized.ComboPiece;
    private readonly Vector2 _position = prized.Position;
    private RackEnums.MatchType _matchType = matchType;
    private bool _waitingOnClaim;

    protected override IEnumerator DoAction()
    {
        rack.Notifications.RaiseSuperTriggered(RackPiecePrizedFruit.ID);
        rack.ShapeDelay.CascadeDelayTime = 0;
        ClaimEverySecondPiece();
        switch (prized._preventCombo ? RackPiece.ECombo.EC_None : _combo)
        {
            case RackPiece.ECombo.EC_Splitter:
                _matchType = RackEnums.MatchType.ComboPrizedFruitToSplitter;
                yield return DoConsumePrizedFruitSplitter();
                break;
            case RackPiece.ECombo.EC_Barrel:
                _matchType = RackEnums.MatchType.ComboBarrelToPrizedFruit;
                yield return DoConsumePrizedFruitBarrel();
                break;
            case RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb:
                _matchType = RackEnums.MatchType.ComboPrizedFruitToPrizedFruit;
                yield return DoConsumePrizedFruitPrizedFruit();
                break;
            default:
                yield return DoConsumePrizedFruit();
                break;
        }

        rack.ShapeDelay.CurrentSuperMatchType = _matchType;
        OnActionComplete();
    }

    private IEnumerator DoConsumePrizedFruit()
    {
        _matchType = RackEnums.MatchType.PrizedFruit;
        prized.StartDetonationEffect();
        if (prized.CurrentTriggerStage == RackPiecePrizedFruit.ETriggerStage.TS_Destroy)
        {
            if (_combo is RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb or RackPiece.ECombo.EC_SMBomb)
                CoreRackSettings.IncrementGatheringEventBonus(RackNotifications.GatherType.Bubble);
            StartRoutine(ClaimPrizedFruit(prized.DetonationDelay + ClaimAfterBurst));
        }

        yield return WaitForActionToComplete(prized.TriggerExplosion(this, prized.DetonationDelay, 0));
        while (_waitingOnClaim) yield return null;
    }

    private IEnumerator ClaimPrizedFruit(float delay)
    {
        if (rack.HeroModeActive) rack.Notifications.RaiseRackCollectDynamicSupers(prized);
        _waitingOnClaim = true;
        yield return new WaitForSeconds(delay);
        prized.ClaimPiece(this);
        _waitingOnClaim = false;
        rack.Notifications.RaisePrizedFruitGather(1, RackNotifications.GatherType.Bubble);
    }

    /// <summary>A line blast of three lanes, from the cell onto which the player swapped.</summary>
    private IEnumerator DoConsumePrizedFruitSplitter()
    {
        if (_comboPiece is not { } partner) yield break;
        prized.StageForSplitterCombo();
        if (partner.GetSplitter is { } splitter)
        {
            if (prized.IsToPiece())
            {
                ClearGround(prized);
                splitter.Width = WideBlast;
            }
            else
            {
                rack.AddSplitter(null, prized.Position, splitter.Direction);
                partner.RemoveSplitterModifier(false);
                partner.RemoveModifier(splitter);
                if (prized.GetSplitter is { } moved) moved.Width = WideBlast;
            }
        }

        var match = new PieceMatch(partner);
        match.AddPiece(prized);
        var blast = RackActionProcessMatches.QueueAction(rack, this, [match], false, false, false, true);
        rack.Notifications.RaisePrizedFruitGather(1, RackNotifications.GatherType.Bubble);
        yield return WaitForActionToComplete(blast);
    }

    /// <summary>Two make one that is larger.</summary>
    private IEnumerator DoConsumePrizedFruitPrizedFruit()
    {
        rack.Notifications.RaiseAudio("draggerTriggered");
        if (_comboPiece is RackPiecePrizedFruit partner)
        {
            partner.ExplosionDisabled = true;
            partner.ResetCombo();
        }

        prized.ExplosionSize = LargeExplosion;
        yield return DoConsumePrizedFruit();
        ClearGround(prized);
        if (_comboPiece != null) ClearGround(_comboPiece);
    }

    private static void ClearGround(RackPiece piece)
    {
        piece._rack.PopCellMud(piece.Position);
        RackActionCaptureTile.QueueAction(piece._rack, null, piece.Position);
        RackActionUpdatePathTiles.QueueAction(piece._rack, null, piece);
    }
}
