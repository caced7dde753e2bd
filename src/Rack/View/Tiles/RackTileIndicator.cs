namespace CoreRack;

/// <summary>Shows on a cell who holds its ground.</summary>
public class RackTileIndicator : RackPicture
{
    public virtual void SetTileSprite(RackTile.Owner owner, int level) { }
}
