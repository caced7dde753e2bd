namespace CoreRack;

/// <summary>The way of something that is thrown so that it lands on its target in time.</summary>
internal static class FallingBow
{
    public static Vector2 At(Vector3 start, Vector3 end, float time, float duration)
    {
        var gravity = (float)JXProtoDatabase.GetSetting("Orchel_Balloon_Fly_Gravity") / 2;
        var speed = new Vector2(end.X - start.X, end.Y - start.Y + gravity * duration * duration) / duration;
        return new Vector2(start.X, start.Y) + speed * time - new Vector2(0, gravity * time * time);
    }
}
