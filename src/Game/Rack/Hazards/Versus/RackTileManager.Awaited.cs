namespace CoreRack;

public class RackTileManager : RackBehaviour
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public RackTile.Owner CurrTurn { get; set; } = RackTile.Owner.Yours;

    public bool UserPowerupCreated { get; set; }
    public bool BonusTurnActive { get; set; }
    public void ShowTile(RackTile tile) => throw new NotImplementedException();
    public void AddTileToPath(RackTile tile, RackCell cell) => throw new NotImplementedException();

    public List<Vector2> GetPathTileCoordsList() => [];

    public List<RackCell> GetPathTileList() => [];
}
