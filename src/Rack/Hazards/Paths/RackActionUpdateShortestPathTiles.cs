using System.Collections;

namespace CoreRack;

/// <summary>Lights up the way as far as it leads, cell by cell.</summary>
public sealed class RackActionUpdateShortestPathTiles : RackAction
{
    private const string SOUND_ONPATHTILEPLACED = "OnPathTilePlaced";
    private const float TimePerTile = 0.035f;

    private readonly List<RackCell> _shortestPathRackCells = [];
    private List<Vector2> _shortestPathCoords = [];
    private List<RackCell> _pathRackCells = [];

    public static RackActionUpdateShortestPathTiles? QueueAction(Rack rack, RackAction? parent, List<Vector2>? shortestPath, List<RackCell> tiles) =>
        rack.OrNull() is { UpdatePathTiles: true } ? rack.ActionManager.QueueAction<RackActionUpdateShortestPathTiles>(parent, shortestPath, tiles) : null;

    public override void InitParams(object?[] args)
    {
        (_shortestPathCoords, _pathRackCells) = (args[0] as List<Vector2> ?? [], args[1] as List<RackCell> ?? []);
        foreach (var coord in _shortestPathCoords)
        {
            if (rack.GetCell(coord) is not { } cell || !IsOpen(cell)) break;
            _shortestPathRackCells.Add(cell);
        }
    }

    public override bool CanBeExecuted() => _pathRackCells.Count > 0 && _shortestPathRackCells.Count > 0;

    protected override IEnumerator DoAction()
    {
        rack.Signs.RaiseWayHidden();
        for (var i = 0; i < _shortestPathRackCells.Count; i++)
        {
            var tile = _shortestPathRackCells[i].Tile;
            tile.CurrOwner = RackTile.Owner.ShortestPath;
            rack.Signs.RaiseWayLit(_shortestPathCoords, i);
            rack.Notifications.RaiseAudio(SOUND_ONPATHTILEPLACED);
            yield return new WaitForSeconds(TimePerTile);
        }

        OnActionComplete();
    }

    /// <summary>The way has been laid there, and nothing stands on it that would stop somebody.</summary>
    private bool IsOpen(RackCell cell)
    {
        var piece = rack.GetPiece(cell.Position);
        return !CoreRackUtilityLibrary.IsPathBlockingPiece(piece) && (piece is { isPiecePath: true } || _pathRackCells.Contains(cell));
    }
}
