namespace Orvane.Qkit.Services.Track;

/// <summary>How much passed within the last seconds, so that a fault that tells the same without end can't drown the rest.</summary>
internal sealed class FloodWindow
{
    private readonly Lock _gate = new();
    private readonly Queue<FloodWindowItem> _items = [];
    private int _total;

    /// <summary>How many of these are too many.</summary>
    /// <param name="max">0 for no limit.</param>
    /// <param name="floodTime">The length of the window; 0 lets everything pass.</param>
    public int CheckFloodControl(int count, int max, TimeSpan floodTime)
    {
        if (floodTime <= TimeSpan.Zero) return 0;
        lock (_gate)
        {
            var now = TimeUtil.CurrentDateTime;
            // A clock that was set back must not keep the window full until it is as late again.
            while (_items.TryPeek(out var oldest) && (oldest.Timestamp < now - floodTime || oldest.Timestamp > now)) _total -= _items.Dequeue().Count;
            var accepted = max > 0 ? Math.Clamp(max - _total, 0, count) : count;
            if (accepted > 0) _items.Enqueue(new FloodWindowItem(accepted, now));
            _total += accepted;
            return count - accepted;
        }
    }

    private readonly record struct FloodWindowItem(int Count, DateTime Timestamp);
}
