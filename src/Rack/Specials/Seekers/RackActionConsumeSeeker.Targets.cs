/*
 * Decides how many seekers start from where, and which piece each of them flies to.
 * GetValidTargetPieces draws from _seekerManager, leaving out the swapped pieces and what the
 * launch blast of a rocket will take; PrepPieceForFlyTo then claims a chosen piece. The blast in
 * RocketLaunchBlast uses the same GetBlastedPieces, so both sides agree on the cells as long as
 * _applyPrizedFruit stays the same.
 */
namespace CoreRack;

/// <summary>Where the seekers go.</summary>
public sealed partial class RackActionConsumeSeeker
{
    private const int MostDraws = 81;
    private const int StraightNeighbors = 4;
    private const int MostColorDraws = 1000;

    /// <summary>
    /// The four straight neighbors must stay in front: a rocket without a burst uses just the first
    /// StraightNeighbors entries.
    /// </summary>
    private static readonly Vector2[] _rocketBlastOffsets = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1), new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    private bool BlastsAllAround => _applyPrizedFruit;

    /// <summary>Of two seekers that were swapped, the partner's start from its place and wear its colour.</summary>
    private List<RackPieceSeeker> CreateSeekersToSpawn(Vector2 start, int count)
    {
        // A partner at level 0 still sends one. With a partner at level 2 and a count of 3, the
        // first two start from the partner and the third from start.
        var fromPartner = _combo == RackPiece.ECombo.EC_Seeker && _comboPiece != null ? Math.Max(1, _comboPiece.Level) : 0;
        var seekers = new List<RackPieceSeeker>(count);
        for (var i = 0; i < count; i++)
            seekers.Add(i < fromPartner ? CreateSeeker(_comboPiece!.Position, _comboPieceFoodIndex) : CreateSeeker(start, _seekerFoodIndex));
        return seekers;
    }

    /// <summary>One that stands on no cell.</summary>
    private RackPieceSeeker CreateSeeker(Vector2 position, int foodIndex)
    {
        // ChooseHeroPayload compares this count with the cap to find the last seekers, so it must
        // rise with each one made.
        SpawnedCount++;
        var seeker = (RackPieceSeeker)rack.MakeRackPiece(Vector2.Zero, null, "", 0, false, RackPiece.SpecialType.Seeker, foodIndex, 0)!;
        // Set afterwards, as the place may lie outside the board, like the start of the hero
        // seekers.
        seeker.Position = position;
        return seeker;
    }

    private List<(RackPieceSeeker Seeker, RackPiece Target)> GetValidTargetPieces(List<RackPieceSeeker> seekers)
    {
        var excluded = GetBlastExclusionList(_seekerPiece);
        if (_seekerPiece != null) excluded.Add(_seekerPiece);
        if (_comboPiece != null && _combo != RackPiece.ECombo.EC_None) excluded.Add(_comboPiece);
        var targets = new List<(RackPieceSeeker, RackPiece)>(seekers.Count);
        var lastColor = -1;
        // A refused piece costs a draw but no seeker: it is excluded, and the same seeker draws
        // again. The limit keeps the loop finite.
        for (var draws = 0; targets.Count < seekers.Count && draws < MostDraws; draws++)
        {
            var seeker = seekers[targets.Count];
            // Seekers coloured 2, 2 and 4 give false, false and true: only a change of colour asks
            // for a new order, and the first draw doesn't.
            var sortsAnew = lastColor >= 0 && lastColor != seeker.FoodIndex;
            lastColor = seeker.FoodIndex;
            // With no target left the list ends short, and the remaining seekers have no pair in
            // it.
            if (_seekerManager.GetHighestPriorityTargetPiece(excluded, _isVerticalSeekerSplitter, seeker, sortsAnew) is not { } target) break;
            if (!IsValidTargetPiece(target) || target.ClaimedBySuperLevel > 0 || target.WasTriggeredBySuper) excluded.Add(target);
            else targets.Add((seeker, target));
        }

        return targets;
    }

    /// <summary>What a rocket blasts when it starts needs no seeker any more.</summary>
    private List<RackPiece> GetBlastExclusionList(RackPiece? piece) =>
        piece != null && _seekerType == SeekerType.RocketSeeker ? GetBlastedPieces(piece.Position) : [];

    private List<RackPiece> GetBlastedPieces(Vector2 center)
    {
        var blasted = new List<RackPiece>(_rocketBlastOffsets.Length);
        foreach (var offset in _rocketBlastOffsets.AsSpan(0, BlastsAllAround ? _rocketBlastOffsets.Length : StraightNeighbors))
            if (rack.GetPiece(center + offset) is { } piece) blasted.Add(piece);
        return blasted;
    }

    /// <summary>No other seeker goes there, nor where the splitter that this one brings will clear.</summary>
    private void PrepPieceForFlyTo(RackPiece piece)
    {
        // One claim means that a seeker is on its way; CompletedFlyTo and FinishForsaken read a
        // higher level as a hit by something else.
        piece.ClaimedBySuperLevel = 1;
        if (!_applySplitter) return;
        // A cross takes both the column and the row out of the ranking.
        if (_splitterDirectionToApply is SplitterModifier.DirectionEnum.Vertical or SplitterModifier.DirectionEnum.Cross)
            _seekerManager.RemoveRankedPiecesByColumn(piece.Position);
        if (_splitterDirectionToApply is SplitterModifier.DirectionEnum.Horizontal or SplitterModifier.DirectionEnum.Cross)
            _seekerManager.RemoveRankedPiecesByRow(piece.Position);
    }

    /// <summary>A colour that new pieces can have; when there is none, any of the level's.</summary>
    private int GetRandomSeekerColor(List<int> validColors)
    {
        if (validColors.Count == 0) return _seekerFoodIndex;
        var color = 0;
        // Each entry of the list is as likely as the next; the weight only has to be above 0. If
        // no draw fits, the last colour drawn is used all the same.
        for (var i = 0; i < MostColorDraws; i++)
        {
            color = validColors[rack.RandomInt(validColors.Count)];
            if (!rack.ColorSet.IsExcluded(color) && rack.ColorSet.GetWeight(color) > 0) break;
        }

        return color;
    }
}
