namespace CoreRack;

/// <summary>What whoever draws a piece asks of it.</summary>
public static class SeenPiece
{
    extension(RackPiece piece)
    {
        public RackPieceCounter? CounterScript => piece.fruit.OrNull()?.Counter;
        public RackPieceCounter? PlumperScript => piece.fruit.OrNull()?.Plumper;
    }
}
