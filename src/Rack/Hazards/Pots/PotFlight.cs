namespace CoreRack;

/// <summary>A fruit that was thrown onto the board. While levels are simulated, it comes down with the board's next step.</summary>
/// <param name="duration">The settings of its shortest and longest time begin with this.</param>
public sealed class PotFlight(RackPiece fruit, Vector2 to, string duration = "Pot_Fly_Duration")
    : Flight(fruit, fruit.Position, to, FindSeconds(fruit._rack, duration))
{
    private const float SimulatedSeconds = 0.2f;

    private static float FindSeconds(Rack rack, string duration)
    {
        var seconds = DrawSeconds(rack, duration);
        return rack.IsSimulating ? SimulatedSeconds : seconds;
    }
}
