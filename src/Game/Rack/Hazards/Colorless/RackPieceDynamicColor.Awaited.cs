/*
 * Names the causes of a colour change, with fixed numbers; a splitter's hit changes nothing.
 */
namespace CoreRack;

public abstract class RackPieceDynamicColor : RackPiece
{
    public enum ColorChange
    {
        None = 0,
        Paint = 1,
        Splitter = 2,
        Prized = 3,
        NeighborMatch = 4,
        Seeker = 5,
    }

    public void HitBySplitter() { }
}
