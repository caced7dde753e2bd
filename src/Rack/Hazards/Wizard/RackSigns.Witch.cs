namespace CoreRack;

public partial class RackSigns
{
    /// <summary>She comes to the board, or leaves it.</summary>
    public event Action<bool>? WitchShown;
    public void RaiseWitchShown(bool isThere) => WitchShown.Tell(isThere);

    /// <summary>She throws something at a cell, where it will be in so many seconds.</summary>
    public event Action<Vector2, float>? WitchThrew;
    public void RaiseWitchThrew(Vector2 cell, float seconds) => WitchThrew.Tell(cell, seconds);
}
