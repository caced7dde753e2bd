namespace Orvane.Core.HighVolumeDelegates;

/// <summary>
/// An event for hundreds of handlers that come and go. A handler that subscribed several times is called as often. What
/// subscribes or unsubscribes while the event is being raised takes effect afterwards, and so does what a handler raises:
/// all hear one thing after the other, in the same order.
/// </summary>
public sealed class HighVolumeDelegateAdvanced<TArgs>(int capacity = 1024, int cleanupThreshold = 128)
{
    private readonly object _gate = new();
    private readonly List<Entry> _entries = new(capacity);
    private readonly Dictionary<EventHandler<TArgs>, int> _places = new(capacity);
    private readonly List<(EventHandler<TArgs> Handler, int Change)> _pending = [];
    private readonly Queue<(object? Sender, TArgs Arguments)> _raised = [];
    private int _idle;
    private bool _isInvoking;

    public event EventHandler<TArgs> Subscribers
    {
        add => Change(value, 1);
        remove => Change(value, -1);
    }

    public void Invoke(object? sender, TArgs arguments)
    {
        lock (_gate)
        {
            _raised.Enqueue((sender, arguments));
            if (_isInvoking) return;
            while (_raised.TryDequeue(out var next)) TellAll(next.Sender, next.Arguments);
            if (_idle > cleanupThreshold) Cleanup();
        }
    }

    /// <summary>Forgets the handlers that nobody subscribes any more.</summary>
    public void Cleanup()
    {
        lock (_gate)
        {
            if (_isInvoking) throw new InvalidOperationException("Cannot cleanup while Invoke is being called.");
            _entries.RemoveAll(entry => entry.Count == 0);
            _places.Clear();
            for (var i = 0; i < _entries.Count; i++) _places[_entries[i].Handler] = i;
            _idle = 0;
        }
    }

    private void TellAll(object? sender, TArgs arguments)
    {
        _isInvoking = true;
        foreach (var entry in _entries)
        {
            for (var i = 0; i < entry.Count; i++) entry.Handler.Tell(sender, arguments);
        }
        _isInvoking = false;
        foreach (var (handler, change) in _pending) Apply(handler, change);
        _pending.Clear();
    }

    private void Change(EventHandler<TArgs> handler, int change)
    {
        lock (_gate)
        {
            if (_isInvoking) _pending.Add((handler, change));
            else Apply(handler, change);
        }
    }

    private void Apply(EventHandler<TArgs> handler, int change)
    {
        if (!_places.TryGetValue(handler, out var place))
        {
            if (change < 0) return;
            _places[handler] = _entries.Count;
            _entries.Add(new Entry(handler, 1));
            return;
        }
        var count = _entries[place].Count;
        var next = Math.Max(0, count + change);
        _entries[place] = new Entry(handler, next);
        if (count > 0 && next == 0) _idle++;
        if (count == 0 && next > 0) _idle--;
    }

    private readonly record struct Entry(EventHandler<TArgs> Handler, int Count);
}
