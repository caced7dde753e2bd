/*
 * Turns on at most one of four sprites, picked by the tile's owner and by whether the level is
 * exactly 1; an owner other than Yours or Theirs, such as None or Path, leaves all four off.
 */
namespace CoreRack;

/// <summary>Ground that a side has taken once, or twice and more.</summary>
public sealed class RackTileIndiciatorVersus : RackTileIndicator
{
    public SpriteRenderer? YourTile1;
    public SpriteRenderer? YourTile2;
    public SpriteRenderer? TheirTile1;
    public SpriteRenderer? TheirTile2;

    public override void SetTileSprite(RackTile.Owner owner, int level)
    {
        Show(YourTile1, owner == RackTile.Owner.Yours && level == 1);
        Show(YourTile2, owner == RackTile.Owner.Yours && level != 1);
        Show(TheirTile1, owner == RackTile.Owner.Theirs && level == 1);
        Show(TheirTile2, owner == RackTile.Owner.Theirs && level != 1);
    }

    private static void Show(SpriteRenderer? tile, bool isShown)
    {
        if (tile.Exists()) tile.IsEnabled = isShown;
    }
}
