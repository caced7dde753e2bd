using System.Collections;

namespace CoreRack;

/// <summary>Paint that was swapped with another special.</summary>
public sealed partial class RackActionConsumePaint
{
    /// <summary>Every piece that waits for a colour takes the paint's.</summary>
    private IEnumerator DoPaintAndColorizeCombo()
    {
        var targets = new List<RackPiece>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is RackPieceColorize { WasColorized: false, ClaimedBySuperLevel: 0, FrostCount: < CoreRackSettings.FrostLevels, IsVisibleFruit: true })
                targets.Add(piece);
        yield return DoActionFlyToFruits(targets);
    }

    private IEnumerator DoPaintAndPaintCombo()
    {
        if (CoreRackSettings.UpgradedPaintCombo) _targetHazards = _claimNonTriggeredTargets = true;
        yield return DoPaintAndFruitCombo();
    }

    /// <summary>The board is painted; now all of it goes off.</summary>
    private IEnumerator DoPostPaintPaintCombo(RackPiece partner)
    {
        var delay = rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Stage, RackEnums.MatchType.ComboBarrelToFruit);
        var pieces = rack.PieceManager.RackPiecesList.OfType<RackPiece>().ToList();
        var gathered = pieces.FindAll(piece => IsPaintablePiece(piece, -1));
        gathered.AddRange(
            pieces.FindAll(static piece =>
                piece is { IsVisibleFruit: true, isPieceHay: false, isPieceCurtain: false, isPieceWhirlpool: false, IsPieceMaker: false }
                    && piece.Has(HitBy.Paint)));
        var badges = new BadgeList(rack.Notifications);
        foreach (var piece in gathered)
        {
            if (piece == _paintPiece || piece == partner) continue;
            badges.Note(piece);
            TriggerLate(piece, delay);
            rack.Notifications.RaisePieceTriggered(this, piece);
        }

        badges.Collect(true);
        if (rack.PieceManager.HasValidPiece(partner.Position))
        {
            partner.ResetCombo();
            TriggerLate(partner, delay);
        }

        yield return new WaitForSeconds(0.048f);
    }

    private IEnumerator DoPaintAndBarrelCombo()
    {
        _claimNonTriggeredTargets = true;
        if (CoreRackSettings.UpgradedPaintCombo)
        {
            _targetHazards = true;
            yield return DoPaintAndFruitCombo();
            yield break;
        }

        var targets = GetPaintToBombPieces();
        if (targets.Count == 0 || _comboPiece is not { } barrel) yield break;
        foreach (var piece in targets)
        {
            piece.ClaimedBySuperLevel = 1;
            ScorePieceClaimedBySuper(piece);
        }

        if (rack.PieceManager.IsPieceInRackArray(_paintPiece))
        {
            _paintPiece.ClaimedBySuperLevel = 0;
            _paintPiece.ResetCombo();
            _paintPiece.PopDelay += rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Stage, RackEnums.MatchType.ComboPaintToBarrel);
            _paintPiece.ClaimPiece(this);
        }

        StartRoutine(ShrinkAndDestroyFruit(barrel, ShrinkTime, true, false));
        yield return DoActionFlyToFruits(targets);
        if (rack.PieceManager.IsPieceInRackArray(barrel)) rack.PieceManager.RemoveAndDestroyPiece(barrel, "");
        yield return RewardBarrel(barrel.Position);
    }

    /// <summary>Where the barrel stood, a splitter of the paint's colour is left.</summary>
    private IEnumerator RewardBarrel(Vector2 position)
    {
        if (rack.MakeRackPiece(position, null, "", 0, true, RackPiece.SpecialType.NA, _paintFoodIndex, 0) is not { } reward) yield break;
        rack.Show(reward);
        reward.RackTarget = rack.Targets?.Find(target => target.FoodIndex == reward.FoodIndex);
        reward.AddSplitter(SplitterModifier.GetRandomDirection(rack), false, true);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, position);
        yield return new WaitForSeconds(0.5f);
    }

    private List<RackPiece> GetPaintToBombPieces() =>
        [.. rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(piece =>
            piece != _comboPiece && piece != _paintPiece && piece.ClaimedBySuperLevel == 0 && piece.IsVisibleFruit
            && !(piece.isPieceDrop || piece.isPieceHay || piece.isPiecePot || piece.isPieceClear || piece.isPieceDragger || piece.isPieceBoulder
                || piece.isPieceBigMover || piece.isPieceTorch || piece.isPiecePath || piece.isRackPieceElectricPost || piece.IsPieceMaker
                || piece.isPieceSlingShotDragger)
            && piece is not RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment })];

    private void TriggerLate(RackPiece piece, float delay)
    {
        piece.ClaimedBySuperLevel = 0;
        piece.PopDelay += delay;
        piece.WasPaintTriggered = true;
        piece.Trigger(this, false);
    }
}
