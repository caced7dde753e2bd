using System.Collections;

namespace CoreRack;

/// <summary>The drops of paint, and what they make of the pieces on which they land.</summary>
public sealed partial class RackActionConsumePaint
{
    private const int cPaintPaintRewardCap = 3;
    private const float cPerFruitLandingDelay = 0.02f;
    private const string BURST_TRIGGER = "burst";
    private const float BURST_DELAY = 0.75f;
    private const float InFront = -0.1f;

    private int _createdPaintCount;

    /// <summary>Drops whose work isn't done, and those of them that are still in the air.</summary>
    private int _fruitFlyProcessingCount;
    private int _FruitsInflightCount;

    private IEnumerator DoActionFlyToFruits(List<RackPiece> targets)
    {
        rack.Notifications.RaiseAudio("paintTriggered");
        if (!_paintPiece.IsThere)
        {
            foreach (var piece in targets) piece.ClaimedBySuperLevel = 0;
            yield break;
        }

        _paintPiece.SortingOffset = InFront;
        _paintPiece.SetAnimationTrigger(BURST_TRIGGER);
        yield return new WaitForSeconds(BURST_DELAY);
        var splashes = new PaintSplashes(rack, _paintPiece.Position);
        _paintPiece.ClaimedBySuperLevel = 0; // it swells with the others
        rack.Signs.RaiseShaken(_paintPiece.Position, FruitEffects.ShakeStyle.Paint);
        _paintPiece.ClaimedBySuperLevel = 1;
        foreach (var place in splashes.All(rack)) rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_ColorSplash, place, _paintPiece);
        _paintPiece.fruit.OrNull()?.RotationVec = new Vector3(0, 0, CoreRackSettings.GetSetting("PaintRotationSpeedActivated"));
        var badges = new BadgeList(rack.Notifications);
        var painted = new List<RackPiece>();
        foreach (var piece in targets)
        {
            if (!piece.IsThere || piece == _paintPiece) continue;
            painted.Add(piece);
            badges.Note(piece);
        }

        List<Vector2> positions = [.. painted.Select(static piece => piece.Position)];
        rack.Notifications.RaiseCheckSpreadAtPositions(_paintPiece.Position, positions, false);
        RackActionUpdatePathTiles.QueueAction(rack, null, _paintPiece);
        if (_comboPiece != null)
        {
            rack.Notifications.RaiseCheckSpreadAtPositions(_comboPiece.Position, positions, false);
            RackActionUpdatePathTiles.QueueAction(rack, null, _comboPiece);
        }

        rack.Shuffle(painted);
        _fruitFlyProcessingCount = _FruitsInflightCount = painted.Count;
        foreach (var piece in painted)
        {
            CoreRackUtilityLibrary.LaunchFruit(rack, splashes.Next(rack), piece, _paintFoodIndex, PaintEffectComplete, null);
            yield return null;
        }

        while (_fruitFlyProcessingCount > 0) yield return null;
        if (_paintPiece.HasSplitter) _paintPiece.FireSplitter();
        badges.Collect();
    }

    private void PaintEffectComplete(bool success, RackPiece? drop, Vector2 endPos)
    {
        _FruitsInflightCount--;
        if (success) StartRoutine(CompletedFlyTo(drop, endPos, _FruitsInflightCount));
        else _fruitFlyProcessingCount--;
    }

    /// <summary>All wait for the last one; then they work one after the other, the last to land first.</summary>
    private IEnumerator CompletedFlyTo(RackPiece? drop, Vector2 endPos, int order)
    {
        rack.Notifications.RaiseAudio("Paint_Drop_Land");
        if (drop is { IsThere: true })
        {
            ApplyFlyToEffects(endPos, true);
            drop.Destroy(0);
        }

        var wasHit = false;
        if (rack.GetPiece(endPos) is { } piece)
        {
            if (Recolors(piece))
            {
                _fruitFlyProcessingCount--;
                yield break;
            }

            if (IsTargetableHazard(piece) || piece.isPieceDynamicColor)
            {
                wasHit = true;
                piece.ClaimedBySuperLevel = 0;
                piece.WasPaintTriggered = true;
                RackActionProcessMatches.QueueAction(rack, this, [new PieceMatch(piece)], false, false, false, false);
            }
            else
            {
                wasHit = CoreRackSettings.GetSetting("PaintBreaksFrost") && piece.BreakFrostIfPresent();
                CreateFruit(piece, endPos);
            }
        }

        while (_FruitsInflightCount > 0) yield return null;
        yield return new WaitForSeconds(order * cPerFruitLandingDelay);
        if (_claimNonTriggeredTargets && !wasHit && rack.GetPiece(endPos) is { IsThere: true } made)
        {
            made.IsFlying = false;
            made.ClaimedBySuperLevel = 0;
            made.WasPaintTriggered = true;
            made.ClaimPiece(this);
        }

        _fruitFlyProcessingCount--;
    }

    /// <summary>A piece that changes its colour takes the paint's. True when that is all that happens to it.</summary>
    private bool Recolors(RackPiece piece)
    {
        if (IsTargetableHazard(piece) || piece is not RackPieceDynamicColor changing) return false;
        var isAll = piece is RackPieceColorize colorize && piece.FrostCount == 0;
        changing.TryChangeColor(_paintFoodIndex, RackPieceDynamicColor.ColorChange.Paint, _paintPiece.RackTarget, isAll);
        return isAll;
    }

    /// <summary>The new piece keeps what the old one carried.</summary>
    private void CreateFruit(RackPiece old, Vector2 cell)
    {
        var type = RackPiece.SpecialType.NA;
        SplitterModifier.DirectionEnum? splitter = null;
        if (_comboPiece != null) TakeState(_comboPiece, true, ref type, ref splitter);
        if (rack.ShapeDelay.CurrentSuperMatchType == RackEnums.MatchType.ComboPaintToPaint) type = RackPiece.SpecialType.NA;
        TakeState(old, false, ref type, ref splitter);
        var (multiplier, decrements) = old.GetModifier<PlumperModifier>() is { } plumper ? (plumper.Multiplier, plumper.AllowDecrementing) : (1, true);
        old.KillBug();
        var hasFrost = old.FrostCount == 1;
        if (_combo == RackPiece.ECombo.EC_Paint && old.isPieceFruitOnly && old.FoodIndex == _paintFoodIndex && CoreRackSettings.UpgradedPaintCombo)
            multiplier++;
        var made = rack.MakeRackPiece(cell, null, "", old.Level, true, type, _paintFoodIndex, old.HasSugar ? 100 : 0)!;
        if (hasFrost) made._frostCount = 1;
        rack.Show(made);
        rack.HandOnBadge(old, made);
        RackActionUpdateSpread.QueueAction(rack, null, made.Position);
        if (multiplier > 1)
        {
            made.AddModifier(new PlumperModifier(made) { Multiplier = multiplier, AllowDecrementing = decrements, DisplayDirty = true });
            made.DisplayDirty = true;
        }

        if (splitter is not { } direction || !made.isPieceFruitOnly) return;
        rack.AddSplitter(
            null, made.Position,
            direction is SplitterModifier.DirectionEnum.Vertical or SplitterModifier.DirectionEnum.Cross
                ? direction
                : SplitterModifier.DirectionEnum.Horizontal);
    }

    private void TakeState(RackPiece piece, bool isPartner, ref RackPiece.SpecialType type, ref SplitterModifier.DirectionEnum? splitter)
    {
        if (piece.GetSplitter is { } carried)
        {
            piece.RemoveSplitterModifier(false);
            splitter = carried.Direction;
        }

        if (piece is { isPiecePrizedFruit: true, isPieceSMBomb: false }) type = RackPiece.SpecialType.PrizedFruit;
        else if (piece.isPiecePaintFruit)
            type = isPartner && ++_createdPaintCount > cPaintPaintRewardCap ? RackPiece.SpecialType.NA : RackPiece.SpecialType.PaintFruit;
        else if (piece.isPieceSeeker) type = RackPiece.SpecialType.Seeker;
    }
}
