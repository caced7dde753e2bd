namespace CoreRack;

/// <summary>What a turn means for the sludge.</summary>
public partial class Rack
{
    public bool SludgeClearedThisTurn;

    /// <summary>Cells that came to light in this turn: sludge doesn't creep out of them yet.</summary>
    public List<Vector2> SludgeIgnoreList { get; } = [];

    private void SettleSludge(bool usedAMove, bool powerUpUsed)
    {
        if (usedAMove) RackPieceSludge.OnEndOfTurn(this);
        else if (powerUpUsed) SludgeClearedThisTurn = false;
        if (HasGrownThisTurn) SludgeIgnoreList.Clear();
    }
}
