namespace CoreRack;

/// <summary>A piece falls along a way; each point's z is the <see cref="RackCell.FlowDirection"/> in which it leaves it.</summary>
public sealed record PieceFall(RackPiece Piece, List<Vector3> Points);
