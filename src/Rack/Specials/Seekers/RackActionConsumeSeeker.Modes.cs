using System.Collections;

namespace CoreRack;

/// <summary>Seekers that no seeker piece has sent.</summary>
public sealed partial class RackActionConsumeSeeker
{
    private const int kHeroModePrizedFruitChance = 10;
    private const int kHeroModeSplitterChance = 10;

    /// <summary>Beside the first column, as high as the eighth row that is seen.</summary>
    private static readonly Vector2 _besideBoard = new(-3, 8);

    private int _numOfSeekersToSpawn;
    private int _spawnFoodIndex = -1;
    private int _heroModeSeekersToSpawnCap;
    private int _heroModeTotalSeekersLanded;

    /// <summary>
    /// One for each move that is left, to any piece. They are seen to come from the counter of the moves; where that stands makes no difference to the board.
    /// </summary>
    private IEnumerator ExecuteSeekerHeroMode()
    {
        var candidates = new List<RackPiece>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is { IsVisibleFruit: true, isPieceDragger: false }) candidates.Add(piece);
        var start = _besideBoard + new Vector2(0, rack.RackVisibleBottomRowIndex);
        for (var count = Math.Min(_heroModeSeekersToSpawnCap, candidates.Count); count > 0; count--)
        {
            var index = rack.RandomInt(candidates.Count);
            var target = candidates[index];
            candidates.RemoveAt(index);
            rack.CountUserMove();
            ChooseHeroPayload();
            _fruitFlyProcessingCount++;
            LaunchSeeker(start, target.Position, -1, 0);
            yield return new WaitForSeconds(CoreRackSettings.HeroModeSeekerDelay);
        }

        yield return WaitForProcessingSeekers();
    }

    /// <summary>The last ones bring a burst for sure.</summary>
    private void ChooseHeroPayload()
    {
        _applySplitter = false;
        _applyPrizedFruit = _heroModeSeekersToSpawnCap - SpawnedCount <= CoreRackSettings.NumPrizedSeekers || rack.RandomInt(100) < kHeroModePrizedFruitChance;
        if (_applyPrizedFruit) return;
        _applySplitter = rack.RandomInt(100) < kHeroModeSplitterChance;
        _splitterDirectionToApply = rack.RandomInt(100) > 49 ? SplitterModifier.DirectionEnum.Horizontal : SplitterModifier.DirectionEnum.Vertical;
    }

    private IEnumerator ExecuteSeekerTorchMode()
    {
        if (_torchPiece == null) yield break;
        yield return SpawnSeekers(_torchPiece.GetSeekerCount(), _torchPiece.Position, _torchPiece.FrostCount == 0 ? [_torchPiece] : [], -1);
    }

    private IEnumerator SpawnSeekers(int count, Vector2 start, List<RackPiece> excluded, int color)
    {
        for (var i = 0; i < count; i++)
        {
            _seekerManager.ForceSort = true;
            if (_seekerManager.GetHighestPriorityTargetPiece(
                excluded, false, _combo == RackPiece.ECombo.EC_Paint ? _comboPiece : _seekerPiece, false) is not { } target)
                break;
            if (color == -1) color = GetRandomSeekerColor(rack.ColorSet.ValidColors);
            _fruitFlyProcessingCount++;
            LaunchSeeker(start, target.Position, color, 0);
            yield return new WaitForSeconds(CoreRackSettings.HeroModeSeekerDelay);
        }

        _seekerManager.ForceSort = false;
        yield return WaitForProcessingSeekers();
    }
}
