namespace CoreRack;

public partial class RackSigns
{
    /// <summary>Two barrels are together: one grows for so many seconds.</summary>
    public event Action<RackPiece, float>? BarrelSwollen;
    public void RaiseBarrelSwollen(RackPiece barrel, float seconds) => BarrelSwollen.Tell(barrel, seconds);

    /// <summary>Then they burst, and hit each of these when it pops.</summary>
    public event Action<List<PieceMatch>>? BarrelsBurst;
    public void RaiseBarrelsBurst(List<PieceMatch> hits) => BarrelsBurst.Tell(hits);
}
