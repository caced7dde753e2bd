namespace CoreRack;

/// <summary>Badges of events on pieces that a special takes: they are collected when it is over.</summary>
public sealed class BadgeList(RackNotifications board)
{
    private readonly List<Vector2> _positions = [];
    private readonly List<RackPiece> _pieces = [];

    public void Note(RackPiece piece)
    {
        if (piece.GetAddon<RackAddon>() == null) return;
        _positions.Add(piece.Position);
        _pieces.Add(piece);
    }

    /// <summary>Says so even when there are none, if somebody waits to hear it.</summary>
    public void Collect(bool evenNone = false)
    {
        if (_pieces.Count > 0 || evenNone) board.RaiseCollectAddons(_pieces.Count, _positions, _pieces, 0);
    }
}
