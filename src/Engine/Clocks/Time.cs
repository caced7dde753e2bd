/// <summary>The frame clock as the game reads it: seconds of the game's own time.</summary>
public static class Time
{
    public static float time => StageClock.Now;
    public static float deltaTime => StageClock.Delta;
    public static float unscaledTime => StageClock.UnscaledNow;
    public static int frameCount => StageClock.Ticks;

    public static float maximumDeltaTime
    {
        get => StageClock.LongestWait;
        set => StageClock.LongestWait = value;
    }
}
