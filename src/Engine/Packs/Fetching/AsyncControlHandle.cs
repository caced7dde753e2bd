namespace Orvane.Glenmark.DLC;

/// <summary>
/// Stops work on another thread, which looks at it between two pieces. It never goes back to running: work that shall go on later gets a
/// new one.
/// </summary>
public class AsyncControlHandle
{
    private volatile AsyncControlState _state;

    public AsyncControlState State
    {
        get => _state;
        set => _state = value;
    }
}
