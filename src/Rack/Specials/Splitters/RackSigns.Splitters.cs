namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A piece has its arrows, unless they are hidden.</summary>
    public event Action<RackPiece, bool>? SplitterMarked;
    public void RaiseSplitterMarked(RackPiece piece, bool isShown) => SplitterMarked.Tell(piece, isShown);

    public event Action<RackPiece>? SplitterUnmarked;
    public void RaiseSplitterUnmarked(RackPiece piece) => SplitterUnmarked.Tell(piece);

    public event Action<RackPiece>? SplitterCrossed;
    public void RaiseSplitterCrossed(RackPiece piece) => SplitterCrossed.Tell(piece);

    /// <summary>The first piece's arrows are the second one's now.</summary>
    public event Action<RackPiece, RackPiece>? SplitterHandedOn;
    public void RaiseSplitterHandedOn(RackPiece from, RackPiece to) => SplitterHandedOn.Tell(from, to);

    /// <summary>The piece still carries it.</summary>
    public event Action<RackPiece, SplitterModifier>? SplitterFired;
    public void RaiseSplitterFired(RackPiece piece, SplitterModifier splitter) => SplitterFired.Tell(piece, splitter);
}
