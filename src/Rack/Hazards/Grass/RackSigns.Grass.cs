namespace CoreRack;

public partial class RackSigns
{
    /// <summary>It is being mown: until that is over, nobody touches the board.</summary>
    public event Action<bool>? Mown;
    public void RaiseMown(bool isUnderWay) => Mown.Tell(isUnderWay);

    /// <summary>The grass over hidden cells goes.</summary>
    public event Action? GrassGone;
    public void RaiseGrassGone() => GrassGone.Tell();

    public event Action<RackCell>? CellRevealed;
    public void RaiseCellRevealed(RackCell cell) => CellRevealed.Tell(cell);

    /// <summary>All of them, with what stands there.</summary>
    public event Action<List<Vector2>>? CellsRevealed;
    public void RaiseCellsRevealed(List<Vector2> cells) => CellsRevealed.Tell(cells);
}
