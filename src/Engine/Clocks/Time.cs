/// <summary>The frame clock as the game reads it: seconds of the game's own time.</summary>
public static class Time
{
    private static DateTime? firstCall;

    public static float time => StageClock.Now;
    public static float deltaTime => StageClock.Delta;
    public static float unscaledTime => StageClock.UnscaledNow;
    public static float unscaledDeltaTime => StageClock.UnscaledDelta;

    /// <summary>All ticks are as long.</summary>
    public static float smoothDeltaTime => StageClock.Delta;

    public static float fixedTime => StageClock.FixedNow;
    public static float timeSinceLevelLoad => StageClock.Now - StageClock.SceneStart;
    public static int frameCount => StageClock.Ticks;
    public static int renderedFrameCount => StageClock.Pictures;

    /// <summary>Seconds since somebody first asked, by the clock on the wall and with the debug menu's shift.</summary>
    public static float realtimeSinceStartup
    {
        get
        {
            var now = OrvaneUtil.CurrentUTCTime;
            firstCall ??= now;
            return (float)(now - firstCall.Value).TotalSeconds;
        }
    }

    public static float fixedDeltaTime
    {
        get => StageClock.FixedDelta;
        set => StageClock.FixedDelta = value;
    }

    public static float maximumDeltaTime
    {
        get => StageClock.LongestWait;
        set => StageClock.LongestWait = value;
    }

    public static float timeScale
    {
        get => StageClock.Scale;
        set => StageClock.Scale = value;
    }
}
