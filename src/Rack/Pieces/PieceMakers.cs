namespace CoreRack;

/// <summary>How pieces are made, by the names that scripts and saved boards have for them.</summary>
public sealed class PieceMakers : Dictionary<string, Func<PieceRequest, RackPiece>>;
