namespace CoreRack;

public abstract class RackPieceSludge : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, RackTarget? target) => throw new NotImplementedException();
    public static List<Vector2> IgnoreList { get; } = [];

    public static void OnEndOfTurn() { }
}
