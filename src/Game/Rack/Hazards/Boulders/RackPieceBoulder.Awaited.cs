namespace CoreRack;

public abstract class RackPieceBoulder : RackPiece
{
    public bool IsCleared { get; set; }
    public int BoulderColorIndex { get; set; } = -1;
    public int BoulderId { get; set; }
    public bool AreAllSlaveCleared() => IsCleared;
}
