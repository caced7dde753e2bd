namespace CoreRack;

public abstract class RackPieceSludge : RackPiece
{
    public static List<Vector2> IgnoreList { get; } = [];

    public static void OnEndOfTurn() { }
}
