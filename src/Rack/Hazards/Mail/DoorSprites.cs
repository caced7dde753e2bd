namespace CoreRack;

/// <summary>A door across several cells, with the number of knocks that it still waits for.</summary>
public sealed class DoorSprites : RackPicture, IShowsPiece
{
    public SceneObject Whole = null!;
    public SceneObject Closed = null!;
    public SceneObject Open = null!;
    public RackPieceCounter Counter = null!;

    public void Show(RackPiece piece)
    {
        if (piece is not RackPieceDoor door) return;
        var (min, max) = (door.Position, door.Position);
        foreach (var part in door.pieces) (min, max) = (Vector2.Min(min, part.Position), Vector2.Max(max, part.Position));
        Whole.LocalPosition = new Vector3((min + max) / 2 - door.Position, 0);
        (Closed.IsActive, Open.IsActive) = (!door.CanAddMail, door.CanAddMail);
        Counter.SetValue(door.KnocksLeft);
    }
}
