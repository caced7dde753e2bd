namespace CoreRack;

/// <summary>The way of something that is thrown so that it lands on its target in time.</summary>
internal static class FallingBow
{
    public static Vector2 At(Flight flight) => At(flight.From, flight.To, flight.Time, flight.Seconds);

    public static Vector2 At(Vector2 start, Vector2 end, float time, float duration)
    {
        var gravity = (float)JXProtoDatabase.GetSetting("Orchel_Balloon_Fly_Gravity") / 2;
        var speed = (end - start + new Vector2(0, gravity * duration * duration)) / duration;
        return start + speed * time - new Vector2(0, gravity * time * time);
    }
}
