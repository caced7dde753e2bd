// What the board's view is made of and isn't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public class RackElectricPostPower : Component
{
    public bool PowerOn { get; set; }
}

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

/// <summary>Builds the characters beside a level from their description.</summary>
public static class VignetteFactory
{
    public static void CreateAvatarVignette(byte[] description, SceneObject parent) { }
}
