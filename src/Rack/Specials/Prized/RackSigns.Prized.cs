namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A bubble has closed around a fruit.</summary>
    public event Action<RackPiecePrizedFruit>? BubbleFormed;
    public void RaiseBubbleFormed(RackPiecePrizedFruit piece) => BubbleFormed.Tell(piece);

    /// <summary>If the player lets go, this piece of his line bursts so many cells wide; 1 for one that hands its burst on. 0: it is as it was.</summary>
    public event Action<RackPiece, int>? BurstForeseen;
    public void RaiseBurstForeseen(RackPiece piece, int size) => BurstForeseen.Tell(piece, size);

    /// <summary>A piece bursts so many cells wide, perhaps for the last time.</summary>
    public event Action<RackPiece, int, bool>? PieceBurst;
    public void RaisePieceBurst(RackPiece piece, int size, bool isLast) => PieceBurst.Tell(piece, size, isLast);
}
