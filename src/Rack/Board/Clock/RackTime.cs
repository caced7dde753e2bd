namespace CoreRack;

/// <summary>The board's time. The bases of the board's classes derive a <c>Time</c> of their own from it.</summary>
public class RackTime
{
    protected RackTime()
    {
    }

    public static float time => RackRoutines.Instance.time;
    public static float deltaTime => RackRoutines.Instance.deltaTime;
    public static int frameCount => RackRoutines.Instance.frameCount;

    public static float timeScale
    {
        get => StageClock.Scale;
        set => StageClock.Scale = value;
    }

    public static float realtimeSinceStartup => (float)StageClock.RealNow;

    public static float timeSinceLevelLoad => StageClock.Now - StageClock.SceneStart;

    /// <summary>The steps that a duration takes, a part of one as a whole.</summary>
    public static int GetFrames(float seconds) => (int)MathF.Ceiling(seconds / deltaTime);
}
