namespace Stage;

/// <summary>
/// Says how many ticks are due. A late picture gets a few at once, a very late one slows the game down; a display that wobbles around 60
/// pictures a second gets exactly one for each. Where fewer pictures are wanted, each waits for several ticks.
/// </summary>
public sealed class TickPacer
{
    private const int HurriedTicks = 3; // one sees the answer, one tells who has asked, one lets him go on

    private static int _hurried;

    private double _due;

    /// <summary>
    /// Something has come for which the game waits while there is nothing to see yet: the next ticks needn't wait for the clock. From any thread.
    /// </summary>
    public static void Hurry() => Volatile.Write(ref _hurried, HurriedTicks);

    /// <summary>Whether such a tick is due.</summary>
    public static bool TakeHurry() => Volatile.Read(ref _hurried) > 0 && Interlocked.Decrement(ref _hurried) >= 0;

    /// <summary>Takes the seconds since the last call. 0 means: nothing to draw yet.</summary>
    public int TicksAfter(double seconds)
    {
        var least = Math.Max(1, (int)Math.Round(1 / (StageClock.PicturesPerSecond * StageClock.DefaultStep)));
        var most = Math.Max(least, (int)Math.Round(StageClock.LongestWait / StageClock.DefaultStep));
        _due += seconds / StageClock.DefaultStep;
        if (_due < least - .25) return 0;
        var ticks = (int)Math.Max(least, Math.Round(_due));
        _due -= ticks;
        if (ticks <= most) return ticks;
        _due = 0;
        return most;
    }
}
