namespace CoreRack;

/// <summary>What one finger does on the board: reports come in at any time, and are read once a frame.</summary>
public sealed class FingerInput : RackBehaviour
{
    private const int MAX_INPUT_HISTORY = 50;

    private readonly List<SimpleTouch> newTouches = [];
    private bool _hasStarted;
    private bool _rawDown;

    /// <summary>The last point that was reported.</summary>
    public Vector2 Finger { get; private set; }

    public bool Down { get; private set; }

    /// <summary>By the last report, which may not be read yet.</summary>
    public bool IsReportedDown => _rawDown;

    public bool Pressed { get; private set; }
    public bool Released { get; private set; }

    /// <summary>The way of the current press, oldest first.</summary>
    public List<SimpleTouch> TouchHistory { get; } = [];

    /// <summary>The same in words, for whoever looks for a fault.</summary>
    public List<string> TouchHistroyStrings => TouchHistory.ConvertAll(static touch => touch.ToString());

    public void OnTouch(bool down, Vector2 point)
    {
        if (!_hasStarted) return;
        var touch = new SimpleTouch(down, point, Time.frameCount);
        if (newTouches.Count == 0 || IsNews(newTouches[^1], touch)) newTouches.Add(touch);
        _rawDown = down;
        Finger = point;
    }

    /// <summary>A press and release within one frame are no press.</summary>
    public void Tick()
    {
        foreach (var touch in newTouches)
        {
            if (TouchHistory is [.., { down: false }]) TouchHistory.Clear();
            if (TouchHistory.Count >= MAX_INPUT_HISTORY) TouchHistory.RemoveAt(0);
            TouchHistory.Add(touch);
        }

        newTouches.Clear();
        if (Down == _rawDown)
        {
            Pressed = Released = false;
            return;
        }

        if (_rawDown) Pressed = true;
        else Released = true;
        Down = _rawDown;
    }

    protected override void OnFirstRun() => _hasStarted = true;

    private static bool IsNews(SimpleTouch last, SimpleTouch next) =>
        last.down != next.down || last.positon != next.positon && last.frameCount != next.frameCount;
}
