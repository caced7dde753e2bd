using Orvane.Core.Util;

namespace CoreRack;

/// <summary>Who holds the ground, in levels that are about it: what each side has taken and whose turn it is, and the way that the player lays.</summary>
public sealed class RackTiles(Rack rack)
{
    private const int DEFAULT_TILES_REMOVED = 5;
    private const char Nobody = '.';

    private readonly List<RackCell> _way = [];
    private readonly List<Vector2> _wayCoords = [];

    /// <summary>A tile has another owner or another level.</summary>
    public event Action<RackTile>? Changed;

    public RackTile.Owner CurrTurn { get; set; } = RackTile.Owner.Yours;

    /// <summary>Whoever makes a special piece moves once more.</summary>
    public bool UserPowerupCreated { get; set; }

    public bool BonusTurnActive { get; set; }

    /// <summary>The cells of the way, in the order in which they were laid.</summary>
    public List<RackCell> GetPathTileList() => _way;

    public List<Vector2> GetPathTileCoordsList() => _wayCoords;

    public void BeginTurn(RackTile.Owner turn)
    {
        UserPowerupCreated = BonusTurnActive = false;
        CurrTurn = turn;
        if (turn == RackTile.Owner.Theirs) RackActionTheirTurn.QueueAction(rack, null);
        rack.Notifications.RaiseTurnStarted(turn);
    }

    /// <summary>The side whose turn it is takes the ground, makes it firmer, or wears down what the other side has there.</summary>
    public void Capture(RackTile tile)
    {
        if (tile.CurrOwner == RackTile.Owner.None) (tile.CurrLevel, tile.CurrOwner) = (1, CurrTurn);
        else if (tile.CurrOwner == CurrTurn)
        {
            if (tile.CurrLevel < rack.RackDef.MaxTileLevel)
            {
                tile.CurrLevel++;
                if (CurrTurn == RackTile.Owner.Yours && rack.Host.Lessons is { } tutorial) tutorial.TileDoubleCaptured = true;
            }
        }
        else if (tile.CurrLevel > 1) tile.CurrLevel--;
        else if (rack.RackDef.WinLose.HasLoseCondition(RackWinLose.EndCondition.TilesAgainst)) (tile.CurrLevel, tile.CurrOwner) = (1, CurrTurn);
        else tile.CurrOwner = RackTile.Owner.None;

        Changed?.Invoke(tile);
    }

    public void Free(RackTile tile)
    {
        tile.CurrOwner = RackTile.Owner.None;
        Changed?.Invoke(tile);
    }

    /// <summary>The opponent gives back as much as would lose the level.</summary>
    public void TakeBack() =>
        RackActionRemoveOpponentTiles.QueueAction(rack, rack.WinLose?.GetCleared(RackWinLose.EndCondition.TilesAgainst) ?? DEFAULT_TILES_REMOVED);

    /// <summary>A digit for each cell that is the player's, a letter for each of the other side: how firmly it is held.</summary>
    public void Serialize(Dictionary<string, object?> dict)
    {
        dict.Add("Turn", (int)CurrTurn);
        dict.Add("Ground", string.Concat(rack._cellArray.List.Select(static cell => cell?.Tile switch
        {
            { CurrOwner: RackTile.Owner.Yours } tile => (char)('0' + tile.CurrLevel),
            { CurrOwner: RackTile.Owner.Theirs } tile => (char)('a' + tile.CurrLevel),
            _ => Nobody,
        })));
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        CurrTurn = (RackTile.Owner)OrvaneUtil.GetOrDefault(dict, "Turn", (int)RackTile.Owner.Yours);
        foreach (var (cell, sign) in rack._cellArray.List.Zip(OrvaneUtil.GetOrDefault(dict, "Ground", "")))
        {
            if (cell == null) continue;
            var tile = cell.Tile;
            (tile.CurrOwner, tile.CurrLevel) = sign switch
            {
                Nobody => (RackTile.Owner.None, 0),
                < 'a' => (RackTile.Owner.Yours, sign - '0'),
                _ => (RackTile.Owner.Theirs, sign - 'a'),
            };
            Changed?.Invoke(tile);
        }
    }

    /// <summary>The way that the player lays over the board gets one cell longer.</summary>
    public void AddToWay(RackCell cell)
    {
        if (cell.Tile.CurrOwner == RackTile.Owner.None)
        {
            cell.Tile.CurrOwner = RackTile.Owner.Path;
            _way.Add(cell);
            _wayCoords.Add(cell.Position);
        }

        Changed?.Invoke(cell.Tile);
    }

    /// <summary>The way has been walked.</summary>
    public void EndWay()
    {
        _way.Clear();
        _wayCoords.Clear();
        rack.Notifications.RaiseOnPathReached();
    }
}
