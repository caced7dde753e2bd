namespace CoreRack;

public partial class RackSigns
{
    /// <summary>It has left its cell, and what was behind it stands there.</summary>
    public event Action<RackPieceCurtain>? CurtainOpened;
    public void RaiseCurtainOpened(RackPieceCurtain curtain) => CurtainOpened.Tell(curtain);
}
