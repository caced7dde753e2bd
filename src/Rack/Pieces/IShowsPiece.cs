namespace CoreRack;

/// <summary>
/// A picture that draws the state of its piece: a level, a number, whether it burns. It looks at the piece when that comes, and each time that the
/// piece has changed.
/// </summary>
public interface IShowsPiece
{
    void Show(RackPiece piece);
}
