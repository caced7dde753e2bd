namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A gem of a boulder has burst; its colour is one of those that boulders know.</summary>
    public event Action<Vector2, int>? GemBurst;
    public void RaiseGemBurst(Vector2 cell, int color) => GemBurst.Tell(cell, color);
}
