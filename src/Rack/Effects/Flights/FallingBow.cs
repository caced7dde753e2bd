namespace CoreRack;

/// <summary>The way of something that is thrown so that it lands on its target in time.</summary>
internal static class FallingBow
{
    public static Vector2 At(Flight flight)
    {
        var gravity = (float)JXProtoDatabase.GetSetting("Orchel_Balloon_Fly_Gravity") / 2;
        var speed = (flight.To - flight.From + new Vector2(0, gravity * flight.Seconds * flight.Seconds)) / flight.Seconds;
        return flight.From + speed * flight.Time - new Vector2(0, gravity * flight.Time * flight.Time);
    }
}
