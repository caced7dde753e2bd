namespace CoreRack;

public abstract class RackPieceTorch : RackPiece
{
    public bool CanDestroy { get; set; }
}
