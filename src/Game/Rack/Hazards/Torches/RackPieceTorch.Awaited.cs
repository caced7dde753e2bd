namespace CoreRack;

public abstract class RackPieceTorch : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target, int foodIndex) => throw new NotImplementedException();
    public void SetSeekerCount(int count) { }
    public bool CanDestroy { get; set; }
}
