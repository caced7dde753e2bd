namespace CoreRack;

public partial class RackSigns
{
    /// <summary>The tube falls through everything to that height, in so many seconds.</summary>
    public event Action<RackPiece, float, float>? TubeFell;
    public void RaiseTubeFell(RackPiece tube, float to, float seconds) => TubeFell.Tell(tube, to, seconds);

    /// <summary>Its foam comes to a cell, after so many seconds.</summary>
    public event Action<Vector2, float>? FoamRises;
    public void RaiseFoamRises(Vector2 cell, float delay) => FoamRises.Tell(cell, delay);
}
