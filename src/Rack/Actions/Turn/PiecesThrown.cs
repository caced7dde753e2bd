namespace CoreRack;

/// <summary>Pieces leave their cells for others, all at once.</summary>
public sealed record PiecesThrown(List<(RackPiece Piece, Vector2 To)> Moves);
