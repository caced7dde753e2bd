namespace CoreRack;

/// <summary>From the top row to the bottom one, and within a row from left to right.</summary>
public sealed class BarrelPieceComparer : IComparer<RackPiece>
{
    public int Compare(RackPiece? a, RackPiece? b) => a == null || b == null ? 0 : RackProgress.ComparePiecesTopDown(a, b);
}
