/*
 * Works out which pieces a barrel takes and hands them to a blast. DoAction picks a routine by the
 * combination; each routine holds the end of the match, fills _targetPieces, clears their claims
 * with Release and ends in DoActionFlyToContainer, which claims them anew and queues the blast.
 * ClaimedBySuperLevel is the shared mark: a piece above 0 belongs to some special and is passed
 * over. _matchEndAction is held until the blast is over, and OnActionComplete lets it go if a
 * routine stopped early.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Chooses what a barrel takes: all pieces of a colour, or with its partner more than that.</summary>
public sealed partial class RackActionConsumeBarrel : RackActionBaseFruitUtil
{
    /// <summary>
    /// A delay long enough to outlast the barrel; it is cut short by hand and not meant to run out.
    /// </summary>
    private const float UntilDone = 1000;
    private const float AlmostNothing = 0.01f;
    private const int MostColorDraws = 100;

    /// <summary>
    /// Filled by one routine for each action; the order is kept on the way to the blast.
    /// </summary>
    private readonly List<RackPiece> _targetPieces = [];
    private RackPieceBarrel _barrelPiece = null!;
    private RackPiece.ECombo _combo;
    private RackPiece? _comboPiece;
    private RackEnums.MatchType _matchType;
    private bool _onActionCompleteCalled;
    /// <summary>
    /// Stays null until HoldMatches queues it, and a second call keeps the first one.
    /// </summary>
    private RackActionMatchEndDelay? _matchEndAction;

    public override void InitParams(object?[] args)
    {
        _barrelPiece = (RackPieceBarrel)args[0]!;
        _matchType = (RackEnums.MatchType)args[1]!;
        // Copied once, so the choice in DoAction doesn't follow later changes to the barrel's
        // Combo.
        _combo = _barrelPiece.Combo;
        _comboPiece = _barrelPiece.ComboPiece;
    }

    public override void OnActionComplete()
    {
        // The minimum only ever shortens: a delay still at 1000 drops to 0.01, and one already at
        // 0 stays there.
        if (_matchEndAction != null) _matchEndAction._delay = Math.Min(_matchEndAction._delay, AlmostNothing);
        base.OnActionComplete();
        // Completion can be reached more than once, but the board must collapse only once for it.
        if (_onActionCompleteCalled) return;
        _onActionCompleteCalled = true;
        if (rack.Exists() && !rack.IsProcessingMatches) rack.Collapse(null);
    }

    protected override IEnumerator DoAction()
    {
        rack.Notifications.RaiseSuperTriggered(RackPieceBarrel.ID);
        // A combination not listed, or one that needs a partner and has none, takes nothing and
        // goes straight to completion.
        switch (_combo)
        {
            case RackPiece.ECombo.EC_None or RackPiece.ECombo.EC_Barrel or RackPiece.ECombo.EC_SMBomb:
                yield return DoConsumeBarrelBarrel();
                break;
            case RackPiece.ECombo.EC_Splitter when _comboPiece != null:
                yield return DoConsumeBarrelSplitter(_comboPiece);
                break;
            case RackPiece.ECombo.EC_PrizedFruit when _comboPiece != null:
                yield return DoConsumeBarrelPrizedFruit(_comboPiece);
                break;
            case RackPiece.ECombo.EC_Bomb when _comboPiece != null:
                // The routine for prized fruit selects by the barrel's FoodIndex, so a colour has
                // to be drawn first; without one nothing is taken.
                if (DrawAnotherColor()) yield return DoConsumeBarrelPrizedFruit(_comboPiece);
                break;
            case RackPiece.ECombo.EC_Seeker:
                _barrelPiece.ResetCombo();
                break;
        }

        OnActionComplete();
    }

    private IEnumerator DoConsumeBarrelBarrel()
    {
        HoldMatches();
        var candidates = new List<RackPiece>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece != null && IsValidPiece(piece) && IsSeen(piece)) candidates.Add(piece);
        // A FoodIndex of -1 means the barrel has no colour yet. With a colour, pieces of that
        // colour are taken; with two barrels, colour doesn't count; otherwise a colour is picked
        // from the candidates.
        if (_barrelPiece.FoodIndex != -1 || _combo == RackPiece.ECombo.EC_Barrel)
        {
            foreach (var piece in candidates)
            {
                if (_combo != RackPiece.ECombo.EC_Barrel && piece.FoodIndex != _barrelPiece.FoodIndex) continue;
                if (piece.ClaimedBySuperLevel > 0 || HasGoneOff(piece)) continue;
                // This claim is cleared again by Release.
                piece.ClaimedBySuperLevel = piece.isPiecePrizedFruit ? 0 : 1;
                _targetPieces.Add(piece);
                if (piece.FrostCount == 0) Score(piece);
            }
        }
        else if (candidates.Count > 0)
        {
            _targetPieces.AddRange(GetRandomColorTargetablePieces(candidates, out var color));
            // The partner goes too, even if its colour differs from the one picked.
            if (_comboPiece != null && !_targetPieces.Contains(_comboPiece)) _targetPieces.Add(_comboPiece);
            _barrelPiece.FoodIndex = color;
        }

        // Stopping here leaves the match end held; DoAction completes right afterwards and
        // shortens it.
        if (_targetPieces.Count == 0)
        {
            _barrelPiece.FoodIndex = -1;
            yield break;
        }

        // Marks the colour as used; DrawAnotherColor asks IsSuperColorAvailable before it accepts
        // one.
        rack.AddUsedSuperColor(_barrelPiece.FoodIndex);
        Release();
        if (_combo == RackPiece.ECombo.EC_Barrel)
        {
            rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.BarrelBarrelSwap);
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_BarrelBarrel, _barrelPiece.Position);
            if (_comboPiece != null) rack.Notifications.RaisePieceTriggered(this, _comboPiece);
        }

        yield return DoActionFlyToContainer();
        if (_combo == RackPiece.ECombo.EC_Barrel) rack.Host.AddAchievement("clearedRackOneMove", 1, "Achievements");
    }

    /// <summary>The prized fruit of the colour come last, and the partner after them: the blast turns the first into more of them.</summary>
    private IEnumerator DoConsumeBarrelPrizedFruit(RackPiece partner)
    {
        HoldMatches();
        var prized = new List<RackPiece>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || !IsSeen(piece) || piece == _barrelPiece || piece == partner || piece.FoodIndex != _barrelPiece.FoodIndex) continue;
            // A piece is left out when it is fully frosted, claimed, a paint fruit or carries a
            // cross splitter.
            if (piece.FrostCount >= CoreRackSettings.FrostLevels || piece.ClaimedBySuperLevel > 0 || piece.isPiecePaintFruit || HasCross(piece)) continue;
            (piece.isPiecePrizedFruit ? prized : _targetPieces).Add(piece);
        }

        // Only the plain pieces are shuffled; doing it after the append would mix the prized ones
        // in.
        rack.Shuffle(_targetPieces);
        _targetPieces.AddRange(prized);
        partner.Combo = RackPiece.ECombo.EC_None;
        _targetPieces.Add(partner);
        rack.AddUsedSuperColor(_barrelPiece.FoodIndex);
        // Also frees the partner, which would otherwise be skipped if it came in claimed.
        Release();
        yield return DoActionFlyToContainer();
    }

    /// <summary>A bomb has no colour of its own to give.</summary>
    private bool DrawAnotherColor()
    {
        // The number of draws is bounded because perhaps no other colour is available; then the
        // barrel keeps its colour and the result is false.
        for (var i = 0; i < MostColorDraws; i++)
        {
            var color = rack.ColorSet.GetRandomColor(rack, false, false);
            if (color == _barrelPiece.FoodIndex || !rack.IsSuperColorAvailable(color)) continue;
            _barrelPiece.FoodIndex = color;
            return true;
        }

        return false;
    }

    private IEnumerator DoActionFlyToContainer()
    {
        rack.Notifications.RaiseBarrelTriggered();
        // The barrel may have gone while a routine was waiting, as the one for splitters does for
        // its missiles.
        if (!_barrelPiece.IsThere) yield break;
        var taken = new List<RackPiece>();
        foreach (var piece in _targetPieces)
        {
            // Pieces can have gone or been claimed since they were chosen, so they are tested
            // again. The new claim keeps other specials off; prized fruit are taken but stay at 0.
            if (!piece.IsThere || piece == _barrelPiece || piece.ClaimedBySuperLevel > 0) continue;
            piece.ClaimedBySuperLevel = piece.isPiecePrizedFruit ? 0 : 1;
            taken.Add(piece);
        }

        // The spread is checked for all targets, including those that were not taken.
        rack.Notifications.RaiseCheckSpreadOnPieces(_barrelPiece, _targetPieces, false);
        if (_comboPiece != null) rack.Notifications.RaiseCheckSpreadOnPieces(_comboPiece, _targetPieces, false);
        RackAction? blast = null;
        if (taken.Count > 0)
        {
            blast = _matchType == RackEnums.MatchType.ComboBarrelToBarrel
                ? RackActionBarrelV2.QueueAction(rack, this, _barrelPiece, taken)
                : RackActionBarrel.QueueAction(rack, this, _barrelPiece, taken, _matchType);
        }

        // Fired before the wait, so the barrel's own splitter goes off during the blast.
        if (_barrelPiece.HasSplitter) _barrelPiece.FireSplitter();
        if (blast != null) yield return WaitForActionToComplete(blast);
        // The blast is over, so the match may end at once.
        if (_matchEndAction != null) _matchEndAction._delay = 0;
    }

    private bool IsValidPiece(RackPiece piece)
    {
        var isDouble = _combo == RackPiece.ECombo.EC_Barrel;
        // Fully frosted pieces are out of reach, except for two barrels when the setting allows
        // it.
        if (piece.FrostCount >= CoreRackSettings.FrostLevels && !(isDouble && CoreRackSettings.BarrelBarrelComboTargetAllFrostLevels)) return false;
        // Reads as: the barrel itself, or any barrel other than the partner.
        if (piece == _barrelPiece || piece.isPieceBarrel && piece != _comboPiece) return false;
        if (piece.isPiecePaintFruit && CoreRackSettings.SupersTriggerFromSwapOnly) return false;
        return piece.Has(isDouble ? HitBy.TwoBarrels : HitBy.Barrel);
    }

    /// <summary>The colour of a piece found from a random place on, and all pieces that have it.</summary>
    private List<RackPiece> GetRandomColorTargetablePieces(List<RackPiece> pieces, out int color)
    {
        color = 0;
        // The search wraps round: with 5 pieces and a start of 3 it looks at 3, 4, 0, 1, 2 and
        // stops at the first unclaimed one.
        var start = rack.RandomInt(pieces.Count);
        for (var i = 0; i < pieces.Count; i++)
        {
            if (pieces[(start + i) % pieces.Count] is not { ClaimedBySuperLevel: 0 } first) continue;
            color = first.FoodIndex;
            return pieces.FindAll(piece => piece.ClaimedBySuperLevel == 0 && piece.FoodIndex == first.FoodIndex);
        }

        // With every candidate claimed there is no colour; the caller sets FoodIndex back to -1 if
        // it has no other target.
        return [];
    }

    /// <summary>What the barrel still does comes before any other match of the turn.</summary>
    private void HoldMatches() => _matchEndAction ??= RackActionMatchEndDelay.QueueAction(rack, this, UntilDone);

    private void Release()
    {
        foreach (var piece in _targetPieces) piece.ClaimedBySuperLevel = 0;
    }

    private void Score(RackPiece piece)
    {
        rack._score.AddPieceToScoreSubtotal(piece, null, 1, 0);
        rack._score.ResetSelectionCount();
    }

    /// <summary>
    /// On a board that doesn't scroll each piece counts as seen.
    /// </summary>
    private bool IsSeen(RackPiece piece) => !rack.IsScrollingEnabled || piece.IsVisibleFruit;

    private static bool HasCross(RackPiece piece) => piece.GetSplitter is { Direction: SplitterModifier.DirectionEnum.Cross };

    /// <summary>
    /// A prized fruit in any stage but the dormant one is already going off and must not be taken
    /// again.
    /// </summary>
    private static bool HasGoneOff(RackPiece piece) => piece is RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment };
}
