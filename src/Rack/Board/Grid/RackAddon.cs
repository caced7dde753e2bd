namespace CoreRack;

/// <summary>Something that an event has fastened to a piece, such as a badge.</summary>
public class RackAddon : Component
{
    public RackPiece? Piece;
    public string identifier = "";
}
