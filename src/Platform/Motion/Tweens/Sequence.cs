namespace Stage;

/// <summary>
/// Tweens and calls on one line of time. A tween keeps its delay, which then counts from its place in the sequence.
/// <code>new Sequence().Append(a).Join(b).Rest(.5f).Append(c).Call(() => ...)</code>
/// </summary>
public sealed class Sequence(SceneNode? target = null) : Tween(target, 0)
{
    private readonly List<Part> _parts = [];
    private float _lastStart;
    private float _time;

    /// <summary>After all that it holds so far.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.IsPart = true;
        return Add(new Part(at, tween, null), tween.Length);
    }

    /// <summary>Nothing happens for a while.</summary>
    public Sequence Rest(float seconds)
    {
        Duration += seconds;
        return this;
    }

    /// <summary>A call when all that it holds so far has been played.</summary>
    public Sequence Call(Action action) => Call(Duration, action);

    public Sequence Call(float at, Action action) => Add(new Part(at, null, action), 0);

    protected override void ReadStart() { }

    protected override void Set(float share)
    {
        var now = share * Duration;
        for (var i = 0; i < _parts.Count; i++)
        {
            var part = _parts[i];
            if (part.IsDone || now < part.At && share < 1) continue;
            if (part.Tween is not { } tween)
            {
                part.IsDone = true;
                part.Action!();
            }
            else
            {
                // At the end of the sequence each part is at its own end, whatever the steps have added up to.
                if (share < 1) tween.Advance(now - Math.Max(part.At, _time));
                else tween.Stop(atEnd: true);
                part.IsDone = tween.IsDone;
            }

            if (IsDone) return;
        }

        _time = now;
    }

    private protected override void Rewind()
    {
        _time = 0;
        foreach (var part in _parts)
        {
            part.IsDone = false;
            part.Tween?.Restart();
        }
    }

    private Sequence Add(Part part, float length)
    {
        _lastStart = part.At;
        _parts.Add(part);
        Duration = Math.Max(Duration, part.At + length);
        return this;
    }

    private sealed class Part(float at, Tween? tween, Action? action)
    {
        public readonly float At = at;
        public readonly Tween? Tween = tween;
        public readonly Action? Action = action;
        public bool IsDone;
    }
}
