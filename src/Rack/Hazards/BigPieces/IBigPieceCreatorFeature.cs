namespace CoreRack;

/// <summary>A feature whose pieces take several cells and come in with a refill.</summary>
public interface IBigPieceCreatorFeature
{
    /// <summary>The level has such pieces: their cells must fall together.</summary>
    bool HasBigPieces { get; }

    bool ShouldCreatePiece();

    /// <summary>The other cells, seen from the first.</summary>
    List<Vector2> GetRelativeVectors();

    /// <summary>One piece for each cell; none is on the board yet.</summary>
    List<RackPiece> MakePieces(List<Vector2> coords);
}
