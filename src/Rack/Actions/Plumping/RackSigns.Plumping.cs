namespace CoreRack;

public partial class RackSigns
{
    /// <summary>Somebody begins to water fruit.</summary>
    public event Action? RainBegan;
    public void RaiseRainBegan() => RainBegan.Tell();
}
