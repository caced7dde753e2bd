namespace CoreRack;

/// <summary>Prepares the pieces of a refill before anything moves on the screen.</summary>
public sealed partial class RackProgress
{
    private const string DropClass = "drop";

    /// <summary>The colour of a piece that nobody prepared; one that isn't in play gives way to one that is.</summary>
    private const int UnpreparedColor = 3;

    /// <summary>With the cell where each will rest.</summary>
    private readonly List<(Vector2 Destination, RackPiece? Piece)> _pendingTopRowPieces = [];
    private readonly List<Vector2> _destinations = [];
    private int _dropPieceIndex = -1;
    private int _lastFound = -1;

    public void PreAllocatePiecesForAddIn(List<(Vector2 Cell, int Color)> movedFruits, List<RackCascadeManager.NewPieceInfo> newPieces)
    {
        _pendingTopRowPieces.Clear();
        _lastFound = -1;
        if (newPieces.Count == 0) return;
        if (_definition.HasBigPieces) AllocateNewBigPieces(newPieces);
        CreateRequiredTopRowPieces(newPieces);

        _destinations.Clear();
        foreach (var info in newPieces) _destinations.Add(info._finalDestination);
        RackAi!.SetupFromList(movedFruits, _destinations, null);
        var colors = RackAi.Solve();

        var supers = _definition.GetFeature<RackFeatureSupers>();
        var spawners = _definition.GetFeature<RackFeatureSpawners>();
        supers?.StartCountingSupers();
        var isAnyPending = _pendingTopRowPieces.Count > 0;
        for (var i = 0; i < newPieces.Count; i++)
        {
            var info = newPieces[i];
            if (isAnyPending && FindPending(info._finalDestination) >= 0) continue;
            var piece = TakeSugarMachineBoost() ?? spawners?.GetCurrentPieceForSpawner(info._entryPosition);
            if (piece == null && i < colors.Count) piece = supers?.MakePiece(info._entryPosition, colors[i]);
            _pendingTopRowPieces.Add((info._finalDestination, piece));
        }

        supers?.StopCountingSupers();
        if (_dropPieceIndex >= 0) HandleDropPiece();
    }

    /// <summary>The piece prepared for a cell; a random one when none was.</summary>
    public RackPiece? GetNewTopRowPiece(Vector2 entry, Vector2 destination)
    {
        var index = FindPending(destination);
        if (index >= 0) return _pendingTopRowPieces[index].Piece;
        var piece = MakeRandomPiece(entry, null);
        if (piece != null) piece.FoodIndex = _rack.ColorSet.ChangeIfNeeded(_rack, UnpreparedColor);
        return piece;
    }

    /// <summary>Goals whose pieces must be on the board.</summary>
    public List<RackTarget> GetRequiredTargets() => (_rack.Targets ?? []).FindAll(IsRequired);

    /// <summary>For each of these goals its pieces on the board; null without such goals.</summary>
    public Dictionary<RackTarget, List<RackPiece>>? GetTargetsPiecesOnRack()
    {
        if (_rack.Targets?.Exists(IsRequired) != true) return null;
        var targets = GetRequiredTargets();
        var pieces = targets.ToDictionary(static target => target, static _ => new List<RackPiece>());
        foreach (var piece in _rackPieceManager.RackPiecesList)
        {
            if (piece?.RackTarget is { } target && pieces.TryGetValue(target, out var list)) list.Add(piece);
        }

        return pieces;
    }

    private static bool IsRequired(RackTarget target) => target is { RequiredOnRack: true, BalloonDisableThisTurn: false };

    /// <summary>They are mostly asked for in their order, so the search begins behind the last one found.</summary>
    private int FindPending(Vector2 destination)
    {
        for (var i = 0; i < _pendingTopRowPieces.Count; i++)
        {
            if (++_lastFound >= _pendingTopRowPieces.Count) _lastFound = 0;
            if (_pendingTopRowPieces[_lastFound].Destination == destination) return _lastFound;
        }

        return -1;
    }

    private RackPiece? TakeSugarMachineBoost()
    {
        if (_rack.SugarMachineBoost is not { } boost) return null;
        _rack.SugarMachineBoost = null;
        _rackPieceManager.AddRackPiece(boost.Position, boost);
        return boost;
    }

    /// <summary>Pieces of several cells need as many neighbours that fall straight.</summary>
    private void AllocateNewBigPieces(List<RackCascadeManager.NewPieceInfo> newPieces)
    {
        var members = new List<int>();
        foreach (var creator in _definition.BigPieceCreators)
        {
            for (var attempts = newPieces.Count; attempts > 0; attempts--)
            {
                if (!creator.ShouldCreatePiece()) continue;
                var shape = creator.GetRelativeVectors();
                if (newPieces.Count < shape.Count + 1) break;
                members.Clear();
                members.Add(RandomInt(newPieces.Count));
                var anchor = newPieces[members[0]];
                if (!FallsStraight(anchor)) continue;
                foreach (var offset in shape)
                    members.Add(newPieces.FindIndex(info => info._finalDestination == anchor._finalDestination + offset && FallsStraight(info)));
                if (members.Contains(-1)) continue;

                var pieces = creator.MakePieces(members.ConvertAll(member => newPieces[member]._entryPosition));
                for (var i = 0; i < members.Count; i++) _pendingTopRowPieces.Add((newPieces[members[i]]._finalDestination, pieces[i]));
                members.Sort();
                for (var i = members.Count - 1; i >= 0; i--) newPieces.RemoveAt(members[i]);
            }
        }
    }

    private static bool FallsStraight(RackCascadeManager.NewPieceInfo info) => info._finalDestination.X == info._entryPosition.X;

    /// <summary>
    /// One piece that a goal wants on the board comes in as the first of the refill. A board that is done may still be filling up: it would be lost there.
    /// </summary>
    private void CreateRequiredTopRowPieces(List<RackCascadeManager.NewPieceInfo> newPieces)
    {
        var index = newPieces.FindIndex(info => _rack.IsOnCurrentPanel(info._finalDestination));
        if (index < 0 || _rack.Targets is not { } targets) return;
        var spawners = _definition.GetFeature<RackFeatureSpawners>();
        var first = newPieces[index];
        (int Count, bool HasDrop)? columns = null;
        List<RackTarget>? candidates = null;
        foreach (var target in targets)
        {
            if (!IsRequired(target) || spawners?.DoesCoordHaveSpawner(first._entryPosition) == true) continue;
            var onBoard = CountOnBoard(target);
            if (!HasRoom(target, onBoard, first._entryPosition)) continue;
            columns ??= CountFreeColumns(newPieces, spawners);
            if (!WantsPiece(target, onBoard, columns.Value.Count, columns.Value.HasDrop)) continue;
            (candidates ??= []).Add(target);
            target.IncreasedPercentageAmount = -target.IncreasedPercentageStepAmount;
        }

        if (candidates == null) return;
        var chosen = candidates[RandomInt(candidates.Count)];
        if (chosen.ClassName == DropClass) _dropPieceIndex = _pendingTopRowPieces.Count;
        _pendingTopRowPieces.Add(
            (first._finalDestination, _rackPieceManager.MakeRackPiece(first._entryPosition, chosen, "", 0, false, RackPiece.SpecialType.NA, -1, 0)));
        newPieces.RemoveAt(index);
    }

    private int CountOnBoard(RackTarget target)
    {
        var count = 0;
        foreach (var piece in _rackPieceManager.RackPiecesList)
            if (piece?.RackTarget == target) count++;
        return count;
    }

    /// <summary>Up to the first one in which a drop is on its way.</summary>
    private (int Count, bool HasDrop) CountFreeColumns(List<RackCascadeManager.NewPieceInfo> newPieces, RackFeatureSpawners? spawners)
    {
        var columns = new HashSet<int>();
        foreach (var info in newPieces)
        {
            var column = (int)info._finalDestination.X;
            if (columns.Contains(column) || spawners?.DoesCoordHaveSpawner(info._entryPosition) == true) continue;
            if (RackFeatureBalloonDrops.ColumnContainsDropPiece(_rack, column)) return (columns.Count, true);
            columns.Add(column);
        }

        return (columns.Count, false);
    }

    private static bool HasRoom(RackTarget target, int onBoard, Vector2 entry) => onBoard < target.MaxOnRack
        && target.DropColumnFilter?.Contains((int)entry.X) != false
        && (target.Goal <= 0 || onBoard + target.CollectedCount < target.Goal);

    private bool WantsPiece(RackTarget target, int onBoard, int columns, bool hasDropInColumn)
    {
        if (onBoard >= target.MinOnRack && !RollsSucceed(Math.Max(0, target.IncreasedPercentageAmount) + target.AddPercentage, columns)) return false;
        if (columns < 1) return false;
        return target.ClassName != DropClass || !hasDropInColumn && !_rack.DropPieceCollectedThisTurn && !_rack.HeroModeActive;
    }

    private bool RollsSucceed(int percent, int rolls)
    {
        for (var i = 0; i < rolls; i++)
        {
            if (RandomInt(100) < percent) return true;
        }

        return false;
    }

    /// <summary>A drop comes in last, as far as its columns allow: it changes places with the fruit prepared for there.</summary>
    private void HandleDropPiece()
    {
        var index = _dropPieceIndex;
        _dropPieceIndex = -1;
        if (index >= _pendingTopRowPieces.Count || _pendingTopRowPieces[index].Piece is not { } drop) return;
        var filter = drop.RackTarget?.DropColumnFilter;
        var spawners = _definition.GetFeature<RackFeatureSpawners>();
        for (var i = _pendingTopRowPieces.Count - 1; i > index; i--)
        {
            if (_pendingTopRowPieces[i].Piece is not { } piece || !_rack.IsOnCurrentPanel(_pendingTopRowPieces[i].Destination)) continue;
            if (filter != null && !filter.Contains((int)piece.Position.X) || spawners?.DoesCoordHaveSpawner(piece.Position) == true) continue;
            _pendingTopRowPieces[index] = (_pendingTopRowPieces[index].Destination, piece);
            _pendingTopRowPieces[i] = (_pendingTopRowPieces[i].Destination, drop);
            (piece.Position, drop.Position) = (drop.Position, piece.Position);
            return;
        }
    }
}
