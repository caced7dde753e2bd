namespace Stage;

/// <summary>
/// Says how many ticks are due. A late picture gets a few at once, a very late one slows the game down; a display that wobbles around 60
/// pictures a second gets exactly one for each. Where fewer pictures are wanted, each waits for several ticks.
/// </summary>
public sealed class TickPacer
{
    private double _due;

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
