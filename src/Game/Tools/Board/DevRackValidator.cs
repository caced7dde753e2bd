using CoreRack;

/// <summary>Whether each piece of a board that rests is seen, and lies where its cell is.</summary>
public sealed class DevRackValidator(RackView rackView)
{
    public bool isRackValid()
    {
        foreach (var piece in rackView.Rack.PieceManager.RackPiecesList)
            if (piece != null && (!piece.fruit.Exists() || !IsAt(piece.fruit.Object.LocalPosition, piece.Position))) return false;
        return true;

        static bool IsAt(Vector3 place, Vector2 cell) => place.X == cell.X && place.Y == cell.Y;
    }
}
