using System.Diagnostics;

namespace Stage;

/// <summary>
/// The game's time. It advances by whole ticks, never by what the display does: a late picture slows the game down, and
/// a host without a window lives through the same moments as the real one.
/// </summary>
public static class StageClock
{
    public const float DefaultStep = 1f / 60;

    private static long _started = Stopwatch.GetTimestamp();
    private static double _now;
    private static double _unscaledNow;
    private static double _fixedDebt;

    /// <summary>The length of a tick in seconds. Only the level simulator changes it.</summary>
    public static float Step { get; set; } = DefaultStep;

    /// <summary>The length of a fixed step in seconds of the game's time.</summary>
    public static float FixedDelta { get; set; } = DefaultStep;

    /// <summary>How fast the game's time runs; 0 stands still.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds of this tick, scaled.</summary>
    public static float Delta => Step * Scale;

    public static float UnscaledDelta => Step;

    /// <summary>Seconds since the start, scaled.</summary>
    public static float Now => (float)_now;

    public static float UnscaledNow => (float)_unscaledNow;

    /// <summary>As far as the fixed steps have come.</summary>
    public static float FixedNow => (float)(_now - _fixedDebt);

    /// <summary>The same as <see cref="Now"/>, exact enough to count ticks after days of play.</summary>
    internal static double ExactNow => _now;

    internal static double ExactUnscaledNow => _unscaledNow;

    public static int Ticks { get; private set; }

    /// <summary>Pictures drawn so far; nothing in the game's rules may depend on it.</summary>
    public static int Pictures { get; set; }

    /// <summary>How many pictures are wanted. Fewer spare a weak machine; the game's time goes on in as many ticks as ever.</summary>
    public static int PicturesPerSecond { get; set; } = 60;

    /// <summary>Seconds of the game that may pass between two pictures. When one comes later, the game slows down.</summary>
    public static float LongestWait { get; set; } = .1f;

    /// <summary>
    /// Seconds of the wall clock that the last picture took, in the first tick behind it; 0 in the others. Without a window every tick has its
    /// picture, in time. For measuring only.
    /// </summary>
    public static float PictureTime { get; set; } = DefaultStep;

    /// <summary>The game's time at which the last scene was loaded.</summary>
    public static float SceneStart { get; internal set; }

    /// <summary>Seconds of the wall clock since the process began to play. For measuring only.</summary>
    public static double RealNow => Stopwatch.GetElapsedTime(_started).TotalSeconds;

    /// <summary>Begins a tick and says how many fixed steps belong to it.</summary>
    internal static int Advance()
    {
        Ticks++;
        _now += Delta;
        _unscaledNow += Step;
        _fixedDebt += Delta;
        var steps = (int)(_fixedDebt / FixedDelta + 1e-4); // a hair, so that sums of sixtieths don't skip a step
        _fixedDebt -= steps * (double)FixedDelta;
        return steps;
    }
}
