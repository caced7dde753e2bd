namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A wind carries a piece off, in so many seconds. Several go one behind the other, counted from 0.</summary>
    public event Action<RackPiece, int, float>? BlownAway;
    public void RaiseBlownAway(RackPiece piece, int index, float seconds) => BlownAway.Tell(piece, index, seconds);
}
