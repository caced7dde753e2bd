namespace Stage;

/// <summary>
/// A movement of an object and what stands below it, written as keys on a line of time. Places, turns, sizes and alphas are told beside
/// those that the thing was built with: 0, 0, 1 and 1 leave it as it is, and whoever moves it meanwhile isn't disturbed.
/// <code>
/// new Clip("Intro", .5f).Scale("", (0, .2f), (.3f, 1.1f), (.5f, 1)).Fade("Glow", (.3f, 0), (.5f, 1)).Call(.5f, "IntroCompleted")
/// </code>
/// </summary>
public sealed class Clip(string name, float seconds, bool loops = false)
{
    private readonly List<ClipTrack> _tracks = [];
    private readonly List<ClipCall> _calls = [];
    private Ease _between = Ease.InOutSine;

    public string Name => name;

    public float Seconds => seconds;

    public bool Loops => loops;

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<ClipCall> Calls => _calls;

    internal List<ClipTrack> Tracks => _tracks;

    /// <summary>How the values of the tracks that follow get from key to key; gently at both ends if nothing is said.</summary>
    public Clip Between(Ease ease)
    {
        _between = ease;
        return this;
    }

    /// <summary>The part is a path below the object ("Door/Left"), or "" for the object itself.</summary>
    public Clip Move(string part, params (float Time, float X, float Y)[] keys) => this
        .Add(part, ClipChannel.X, [.. keys.Select(k => (k.Time, k.X))])
        .Add(part, ClipChannel.Y, [.. keys.Select(k => (k.Time, k.Y))]);

    /// <summary>Degrees, counter-clockwise.</summary>
    public Clip Turn(string part, params (float Time, float Degrees)[] keys) => Add(part, ClipChannel.Turn, keys);

    public Clip Scale(string part, params (float Time, float Size)[] keys) => Add(part, ClipChannel.Width, keys).Add(part, ClipChannel.Height, keys);

    /// <summary>Width and height by themselves: squashed, stretched, turned over.</summary>
    public Clip Scale(string part, params (float Time, float Width, float Height)[] keys) => this
        .Add(part, ClipChannel.Width, [.. keys.Select(k => (k.Time, k.Width))])
        .Add(part, ClipChannel.Height, [.. keys.Select(k => (k.Time, k.Height))]);

    public Clip Fade(string part, params (float Time, float Alpha)[] keys) => Add(part, ClipChannel.Alpha, keys);

    /// <summary>Pictures one after the other, each from its time on.</summary>
    public Clip Show(string part, params (float Time, string Picture)[] keys)
    {
        _tracks.Add(new(part, ClipChannel.Picture, new([.. keys.Select((k, i) => (k.Time, (float)i))]), [.. keys.Select(k => k.Picture)]));
        return this;
    }

    /// <summary>The part is there from a time on, or is not.</summary>
    public Clip Switch(string part, params (float Time, bool IsThere)[] keys)
    {
        _tracks.Add(new(part, ClipChannel.Presence, new([.. keys.Select(k => (k.Time, k.IsThere ? 1f : 0f))]), null));
        return this;
    }

    /// <summary>Calls the method of that name on the components of the animated object.</summary>
    public Clip Call(float time, string method, object? argument = null)
    {
        var place = _calls.FindIndex(call => call.Time > time);
        _calls.Insert(place < 0 ? _calls.Count : place, new(time, method, argument));
        return this;
    }

    /// <summary>Whether there may be a call between two moments. It costs less than to make none.</summary>
    internal bool MayCall(double from, double to, bool goesRound)
    {
        const double slack = 1e-3;
        if (_calls.Count == 0) return false;
        if (goesRound && seconds > 0)
        {
            if (to - from >= seconds - 2 * slack) return true;
            from %= seconds;
            to %= seconds;
            if (to < from + slack) return _calls[0].Time <= to + slack || _calls[^1].Time >= from - slack;
        }

        foreach (var call in _calls)
            if (call.Time >= from - slack && Math.Min(call.Time, seconds) <= to + slack) return true;
        return false;
    }

    /// <summary>
    /// Makes the calls that lie after one moment, up to another; if it goes round, each time. Stops when something else plays.
    /// </summary>
    internal void MakeCalls(SceneObject on, double from, double to, bool goesRound, Func<bool> stillPlays)
    {
        if (_calls.Count == 0) return;
        goesRound &= seconds > 0;
        var round = goesRound ? Math.Floor(Math.Max(0, from) / seconds) * seconds : 0;
        do
        {
            foreach (var call in _calls)
            {
                var time = round + Math.Min(call.Time, seconds);
                if (time <= from || time > to) continue;
                if (!on.Send(call.Method, call.Argument)) StageLog.WarnOnce($"{name} calls {call.Method}, which nothing on {on.Path} has");
                if (!stillPlays()) return;
            }

            round += seconds;
        }
        while (goesRound && round <= to);
    }

    private Clip Add(string part, ClipChannel channel, (float, float)[] keys)
    {
        _tracks.Add(new(part, channel, new(keys) { Between = _between }, null));
        return this;
    }
}

/// <summary>A call at a time of a clip, by name.</summary>
public sealed record ClipCall(float Time, string Method, object? Argument);
