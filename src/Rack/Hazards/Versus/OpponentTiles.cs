namespace CoreRack;

/// <summary>Takes ground from the opponent, as chance will have it.</summary>
internal sealed class OpponentTiles(Rack rack)
{
    private readonly List<RackCell> _left = [.. rack._cellArray.List.OfType<RackCell>().Where(static cell => cell.Tile.CurrOwner == RackTile.Owner.Theirs)];

    public int Count => _left.Count;

    public bool IsEmpty => Count == 0;

    public void TakeOne()
    {
        var index = rack.RandomInt(_left.Count);
        var cell = _left[index];
        _left.RemoveAt(index);
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.TilesAgainst, -1);
        rack.Notifications.RaiseTileCaptured(RackTile.Owner.Yours, cell.Position, true);
        rack.Tiles.Free(cell.Tile);
    }

    /// <summary>A level that was lost to that ground goes on.</summary>
    public void Reconsider()
    {
        rack.WinLose.WinState = RackWinLose.WinStateEnum.None;
        rack.WinLose.Recalculate();
    }
}
