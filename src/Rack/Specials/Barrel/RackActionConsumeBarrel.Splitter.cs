/*
 * Handles a barrel joined with a splitter. It collects the pieces that fit the partner's colour,
 * sends a missile to each one without a splitter, and waits until all missiles are done before the
 * barrel takes the pieces through DoActionFlyToContainer. Only a limited random choice of them is
 * to receive a splitter; the other missiles are of the kind without one. Both groups stay in
 * _targetPieces, which also sets the order of firing.
 */
using System.Collections;

namespace CoreRack;

/// <summary>With a splitter: the pieces of the splitter's colour become splitters and go off.</summary>
public sealed partial class RackActionConsumeBarrel
{
    private IEnumerator DoConsumeBarrelSplitter(RackPiece partner)
    {
        _barrelPiece.ClaimedBySuperLevel = 1;
        // From here on the end of the match is held back, as the missiles take several frames.
        HoldMatches();
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || !IsSeen(piece) || !CanJoinSplitters(piece, partner)) continue;
            _targetPieces.Add(piece);
            Score(piece);
        }

        var chosen = SelectRandomPiecesForSplitters(partner);
        // The partner has its own colour, so the scan normally finds it; this adds it when its
        // frost, its kind or being out of sight kept it out.
        if (!_targetPieces.Contains(partner))
        {
            partner.ClaimedBySuperLevel = 0;
            partner.Combo = RackPiece.ECombo.EC_None;
            _targetPieces.Add(partner);
        }

        _targetPieces.Sort(RackProgress.ComparePiecesTopDown);
        yield return SendSplitters(partner, chosen);
        // DoActionFlyToContainer passes over claimed pieces, so the claims must be gone before it
        // runs.
        Release();
        yield return DoActionFlyToContainer();
    }

    private IEnumerator SendSplitters(RackPiece partner, HashSet<RackPiece> chosen)
    {
        var isCross = partner.GetSplitter is { Direction: SplitterModifier.DirectionEnum.Cross };
        // A cross partner makes crosses only; any other starts with horizontal and alternates.
        var direction = isCross ? SplitterModifier.DirectionEnum.Cross : SplitterModifier.DirectionEnum.Horizontal;
        var interval = (float)CoreRackSettings.GetSetting("BarrelSplitterMissleDelay");
        var positions = new List<Vector2>();
        var missiles = new List<RackAction?>();
        foreach (var piece in _targetPieces)
        {
            if (piece.HasSplitter) continue;
            var isChosen = chosen.Contains(piece);
            var type = isChosen ? RackEnums.NewSplitterType.MissleSplitter : RackEnums.NewSplitterType.MissleNoSplitter;
            missiles.Add(RackActionGenerateSplitter.QueueAction(rack, this, type, _barrelPiece.Position, direction, piece, 0, true, 0, true));
            positions.Add(piece.Position);
            // Only a chosen piece turns the direction. For chosen, not chosen, chosen, the
            // missiles carry horizontal, vertical, vertical, so the new splitters still alternate.
            if (isChosen && !isCross)
                direction = direction == SplitterModifier.DirectionEnum.Horizontal
                    ? SplitterModifier.DirectionEnum.Vertical
                    : SplitterModifier.DirectionEnum.Horizontal;
            if (interval > 0) yield return new WaitForSeconds(interval);
        }

        rack.Notifications.RaiseNewSplitterPieceCreated(chosen.Count, positions);
        rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Splitter, chosen.Count, positions);
        yield return WaitForActionsToComplete(missiles);
    }

    /// <summary>
    /// The colour must be the partner's and the frost below the top level; a crop joins only in its
    /// final state.
    /// </summary>
    private bool CanJoinSplitters(RackPiece piece, RackPiece partner) =>
        piece != _barrelPiece && piece.FoodIndex == partner.FoodIndex && piece.FrostCount < CoreRackSettings.FrostLevels
        && (piece is not RackPieceGrowCrop crop || crop.IsInFinalState())
        && !(piece.isPieceRock
            || piece.isPieceDragger
            || piece.isPieceDropOnly
            || piece.isPieceBarrel
            || piece.isPiecePaintFruit
            || piece.isPieceSlingShotDragger);

    private HashSet<RackPiece> SelectRandomPiecesForSplitters(RackPiece partner)
    {
        var suited = _targetPieces.FindAll(piece => !piece.isPieceFrog && !piece.HasSplitter && piece != partner);
        var most = CoreRackSettings.BarrelSplitterComboMaxTargets;
        // Shuffling matters only when some must be left out: with a limit of 10, 12 suited pieces
        // are shuffled and the first 10 taken, while 8 are all taken as they are.
        if (suited.Count > most) rack.Shuffle(suited);
        return [.. suited.Take(most)];
    }
}
