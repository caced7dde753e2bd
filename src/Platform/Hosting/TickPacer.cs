namespace Stage;

/// <summary>
/// Says how many ticks are due. A late picture gets a few at once, a very late one slows the game down; a display that wobbles around 60
/// pictures a second gets exactly one for each.
/// </summary>
public sealed class TickPacer
{
    private const int Most = 4;

    private double _due;

    /// <summary>Takes the seconds since the last call. 0 means: nothing to draw yet.</summary>
    public int TicksAfter(double seconds)
    {
        _due += seconds / StageClock.DefaultStep;
        if (_due < .75) return 0;
        var ticks = (int)Math.Max(1, Math.Round(_due));
        _due -= ticks;
        if (ticks <= Most) return ticks;
        _due = 0;
        return Most;
    }
}
