namespace CoreRack;

/// <summary>A piece that still swells or shakes is waited for.</summary>
public sealed record PieceComesToRest(RackPiece Piece);
