using System.Collections;

namespace CoreRack;

/// <summary>
/// Plays the line that was drawn. From a crate: all of it jumps in, and the crate carries what its goals want to them. From a crate with boots: that
/// one walks along it. Where all moves are lines, each fruit goes by itself.
/// </summary>
public sealed partial class RackActionPlayDrag : RackActionBaseFruitUtil
{
    private const float TicksPerSecond = 60;

    /// <summary>Seconds after which a flight that nobody reports as landed is given up: the turn has to end.</summary>
    private const float LongestFlight = 5;

    /// <summary>What leaves the board, in the order of the line.</summary>
    private readonly List<RackPiece> _fruitsList = [];

    /// <summary>What was collected for each goal, until somebody brings it there.</summary>
    private readonly Dictionary<RackTarget, int> _targetCollected = [];

    private List<Vector2> _dragCoords = [];

    /// <summary>Cells of the line that are no crates.</summary>
    private int draggerLength;

    private int _dragScore;
    private int _busyDraggerCount;
    private RackPiece _lastPiece = null!;
    private RackPiece _nextToLastPiece = null!;
    private RackPieceManager _pieceManager = null!;

    public override void InitParams(object?[] args) => _dragCoords = args[0] is List<Vector2> cells ? [.. cells] : [];

    protected override IEnumerator DoAction()
    {
        if (!ValidDragCoords())
        {
            OnActionComplete();
            rack.EndOfTurn(false, false);
            yield break;
        }

        BeginMove();
        var first = rack.GetPiece(_dragCoords[0]) as RackPieceDragger;
        if (first is not { isPieceMovableDragger: true }) AttachSplittersToEndPiece();
        _lastPiece.ForcePopAdjacent = _lastPiece.HasSplitter;
        rack.SplitterSystem?.ClearFireResults();
        if (first is { isPieceMovableDragger: true })
        {
            RackActionMoveDragger.QueueAction(rack, null, _dragCoords, _lastPiece);
            yield return WaitForAboveActionsToComplete();
        }
        else
        {
            CreateFruitList();
            if (rack.isDragOnlyLevel())
            {
                ScoreAt(_lastPiece.Position);
                yield return DoDragOnlyLevel();
            }
            else if (first != null)
            {
                if (first.ComboPiece == null) yield return OnConsumePiece(first);
                if (first.ComboPiece != null) first.Trigger(this, true);
            }

            yield return WaitForFlights(() => _busyDraggerCount > 0);
            BringTheRest();
        }

        OnActionComplete();
        rack.HourglassValidMoveHandler();
        rack.Selection.Clear();
        rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
        rack.EndOfTurn(true, false);
        rack.Notifications.RaiseBookmarkCompletedMove(true);
    }

    /// <summary>A crate at the end of a line only ends it.</summary>
    private bool ValidDragCoords()
    {
        _pieceManager = rack.PieceManager;
        while (_dragCoords.Count > 1 && rack.GetPiece(_dragCoords[^1]) is null or { isPieceDragger: true, isPieceMovableDragger: false })
        {
            if (rack.GetPiece(_dragCoords[^1]) is { } crate) rack.Signs.RaisePieceReleased(crate, false);
            _dragCoords.RemoveAt(_dragCoords.Count - 1);
        }

        if (_dragCoords.Count < 2 || rack.GetPiece(_dragCoords[^1]) is not { } last || rack.GetPiece(_dragCoords[^2]) is not { } before) return false;
        (_lastPiece, _nextToLastPiece) = (last, before);
        return true;
    }

    private void BeginMove()
    {
        rack.Notifications.RaiseBookmarkUserMoved();
        CheckSpread();
        rack.Host.TogglePauseButtonEnabled(false, true);
        foreach (var piece in _pieceManager.RackPiecesList) piece?.fruit.OrNull()?.SetDim(false);
        rack.Signs.RaiseChoiceEnded();
        rack.CountUserMove();
        rack.CollapseCountThisTurn = 0;
        rack.Notifications.RaiseBeginTurn();
        rack.Notifications.RaiseNewCollapseTriggered();
    }

    /// <summary>From the first cell of the line that is covered, what covers it runs along the rest.</summary>
    private void CheckSpread()
    {
        var first = _dragCoords.FindIndex(cell => rack.GetTileOwner(cell) == RackTile.Owner.Spread);
        if (first >= 0) rack.Notifications.RaiseCheckSpreadAtPositions(_dragCoords[first], _dragCoords[(first + 1)..], false);
    }

    /// <summary>All splitters of the line fire from its end; two of them make a cross.</summary>
    private void AttachSplittersToEndPiece()
    {
        for (var i = 0; i < _dragCoords.Count - 1; i++)
        {
            if (rack.GetPiece(_dragCoords[i]) is not { GetSplitter: { } splitter } piece) continue;
            piece.GiveSplitterMarkTo(_lastPiece);
            piece.RemoveModifier(splitter);
            if (_lastPiece.GetSplitter is { } own) own.Direction = own.ActiveDirection = SplitterModifier.DirectionEnum.Cross;
            else _lastPiece.AddModifier(splitter);
        }
    }

    /// <summary>Sorts out what leaves the board. Frozen fruit only loses a layer, unless a special ends the line there.</summary>
    private void CreateFruitList()
    {
        var (color, colors, crates) = (-1, new HashSet<int>(), 0);
        RackPiece? barrel = null;
        for (var i = 0; i < _dragCoords.Count; i++)
        {
            if (rack.GetPiece(_dragCoords[i]) is not { } piece) continue;
            rack.SplitterSystem?.AddPieceForResultFire(piece);
            if (piece.isPieceDragger) crates++;
            else draggerLength++;
            if (piece.isPieceBarrel) barrel = piece;
            else if (piece.FoodIndex >= 1) colors.Add(color = piece.FoodIndex);
            var isFrozen = piece is { isPieceDragger: false, FrostCount: > 0 };
            if (piece.isPieceDragger || piece.IsConsumeable()) _dragScore += rack._score.AddPieceToScoreSubtotal(piece, null, 1, 0);
            else if (isFrozen) ThawInPlace(piece);
            if (isFrozen && !(i == _dragCoords.Count - 1 && (piece.HasSplitter || piece.isPiecePrizedFruit)) || !piece.IsThere) continue;
            if (piece.isPieceColorize) piece.ClaimedByDrag = true;
            _fruitsList.Add(piece);
        }

        if (barrel != null) barrel.FoodIndex = color;
        Remember("numCropsOneDrag", _dragCoords.Count - crates);
        if (crates == 1) Remember("numCropsOneDragOneCrate", _dragCoords.Count - crates);
        if (colors.Count > 0) Remember("numCropTypesOneDrag", colors.Count);

        static void Remember(string counter, int value) => RackHost.Game.SetAchievement(counter, value, "Achievements");
    }

    private void ThawInPlace(RackPiece piece)
    {
        _dragScore += rack._score.AddPieceToScoreSubtotal(piece, null, 1, 0, true);
        piece.BreakFrostLayer();
        piece.ClaimedByDrag = true;
        rack.Signs.RaisePieceReleased(piece, true);
        piece.fruit.OrNull()?.SetSortingOrder(0);
    }

    private void ScoreAt(Vector2 cell) => rack.ScorePieces(cell, _dragScore, RackSelection.SelectionType.None, 0, _lastPiece.FoodIndex);

    /// <summary>Long lines earn specials, one after the other. Returns the seconds until the last has come.</summary>
    private float DoLightningSplitterRewards(Vector2 start)
    {
        if (rack.Bonuses is not { } bonuses || rack.GetPiece(_dragCoords[0]) is { isPieceSuperCrate: true }) return 0;
        var delay = 0f;
        for (var i = 1; i <= draggerLength; i++)
        {
            if (bonuses.AwardFromChainPosition(start, i, delay) is not { } award) continue;
            if (CoreRackSettings.GetSetting("Orchel_PostDragLightning_OnLastFruit") != 1 && award is RackActionGenerateSplitter lightning)
                start = lightning.TargetCoord;
            delay += Ticks("Orchel_PostDragLightning_PerStartTickDelay");
        }

        return delay == 0 ? 0 : delay + Ticks("Orchel_PostDragLightning_PerDisplayTicks") + Ticks("Orchel_PostDragLightning_EndDelayTicks");
    }

    /// <summary>Takes it off the board, unless it has to go off there.</summary>
    private bool ConditionalRemovePieceFromRack(RackPiece piece, bool forceRemoval)
    {
        if (!forceRemoval && (!piece.IsConsumeable() || piece.isPiecePrizedFruit || piece.isPieceBarrel)) return false;
        _pieceManager.RemovePiece(piece, "");
        rack.Notifications.RaiseWillDestroyAddon(piece);
        return true;
    }

    private IEnumerator Collapse()
    {
        yield return WaitForAboveActionsToComplete();
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
    }

    private static IEnumerator WaitForFlights(Func<bool> isAnyInTheAir)
    {
        for (var waited = 0f; waited < LongestFlight && isAnyInTheAir(); waited += Time.deltaTime) yield return null;
    }

    /// <summary>What nobody has carried to its goal counts all the same.</summary>
    private void BringTheRest()
    {
        foreach (var (goal, amount) in _targetCollected) Count(goal, amount);
        _targetCollected.Clear();
    }

    private void Gather(RackTarget goal, int amount) => _targetCollected[goal] = _targetCollected.GetValueOrDefault(goal) + amount;

    private static float Ticks(string setting) => CoreRackSettings.GetSetting(setting) / TicksPerSecond;
}
