namespace CoreRack;

/// <summary>A feature with pieces of its own.</summary>
public interface IBringsPieces
{
    static abstract PieceMakers Pieces { get; }
}
