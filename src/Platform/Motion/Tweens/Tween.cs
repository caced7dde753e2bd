namespace Stage;

/// <summary>
/// Something that changes over time: a value on its way to another (see <see cref="Tweening"/>), or a <see cref="Sequence"/> of such. It
/// begins by itself with the next tick, runs on the game's time, and ends without a word when what it moves is gone. A routine can wait for it.
/// <code>thing.MoveTo(place, .5f).With(Ease.OutBack).After(.2f).Then(() => ...)</code>
/// </summary>
public abstract class Tween : Wait
{
    private readonly bool _hasTarget;
    private Action? _end;
    private Action? _step;
    private Ease _ease = Ease.OutQuad;
    private Curve? _curve;
    private float _elapsed;
    private int _plays = 1;
    private int _played;
    private bool _isToAndFro;
    private bool _isUnscaled;

    protected Tween(SceneNode? target, float seconds)
    {
        Target = target;
        _hasTarget = (object?)target != null;
        Duration = seconds;
        Tweens.Add(this);
    }

    /// <summary>Once this is gone, nothing happens any more.</summary>
    public SceneNode? Target { get; }

    /// <summary>How long it takes to play once.</summary>
    public float Duration { get; private protected set; }

    public bool IsPaused { get; private set; }

    /// <summary>It has ended: by itself, because it was stopped, or with its target.</summary>
    public bool IsDone { get; private set; }

    /// <summary>It has waited long enough and moves.</summary>
    public bool HasBegun { get; private set; }

    protected internal override bool IsOver => IsDone;

    /// <summary>A sequence steps it.</summary>
    internal bool IsPart { get; set; }

    internal float Delay { get; private set; }

    /// <summary>What it takes in all; one that would go on for ever counts as played once.</summary>
    internal float Length => Delay + Duration * Math.Max(1, _plays);

    internal bool IsTargetGone => _hasTarget && !Target.Exists();

    /// <summary>Waits first. Where it starts is read when it begins.</summary>
    public Tween After(float seconds)
    {
        Delay = seconds;
        return this;
    }

    /// <summary>For a value; the parts of a sequence have their own.</summary>
    public Tween With(Ease ease)
    {
        (_ease, _curve) = (ease, null);
        return this;
    }

    /// <summary>A curve over the time from 0 to 1 says how far along the way it is.</summary>
    public Tween With(Curve curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Plays so many times in all; -1 goes on for ever. A value can go to and fro: every second time it runs backwards.</summary>
    public Tween Repeat(int times = -1, bool toAndFro = false)
    {
        (_plays, _isToAndFro) = (times, toAndFro);
        return this;
    }

    /// <summary>On a clock that neither slows down nor stands still with the game's.</summary>
    public Tween Unscaled()
    {
        _isUnscaled = true;
        return this;
    }

    /// <summary>Called once it has ended by itself.</summary>
    public Tween Then(Action end)
    {
        _end += end;
        return this;
    }

    /// <summary>Called each tick in which it has moved.</summary>
    public Tween Each(Action step)
    {
        _step += step;
        return this;
    }

    /// <summary>Ends whatever else changes the same thing of the same target.</summary>
    public Tween Alone()
    {
        Tweens.StopRivals(this);
        return this;
    }

    public void Pause() => IsPaused = true;

    public void Play() => IsPaused = false;

    /// <summary>Ends it where it stands and calls nobody; or at its end, as if its time had passed.</summary>
    public void Stop(bool atEnd = false)
    {
        if (IsDone) return;
        if (atEnd && !IsTargetGone)
        {
            BeginOnce();
            _played = Math.Max(1, _plays) - 1;
            Place(1);
            Finish();
        }

        IsDone = true;
    }

    /// <summary>Reads where it starts.</summary>
    protected abstract void ReadStart();

    /// <summary>Puts everything where it belongs at a share of the time, from 0 to 1.</summary>
    protected abstract void Set(float share);

    /// <summary>How far along the way it is at a share of the time; some eases go beyond both ends.</summary>
    protected float Eased(float share) => _curve != null ? _curve.At(share) : _ease.At(share);

    /// <summary>Whether both change the same thing; see <see cref="Alone"/>.</summary>
    internal virtual bool IsRivalOf(Tween other) => false;

    internal void Step() => Advance(_isUnscaled ? StageClock.UnscaledDelta : StageClock.Delta);

    /// <summary>Time goes on for it, the first of which may still be spent waiting.</summary>
    internal void Advance(float seconds)
    {
        if (IsTargetGone) IsDone = true;
        if (IsPaused || IsDone) return;
        _elapsed += seconds;
        if (_elapsed < Delay || seconds <= 0 && HasBegun) return;
        BeginOnce();
        while (true)
        {
            var time = _elapsed - Delay;
            var share = Duration > 0 ? Math.Clamp(time / Duration, 0, 1) : 1;
            Place(share);
            _step?.Invoke();
            if (IsDone || share < 1) return;
            if (_plays >= 0 && _played + 1 >= _plays)
            {
                Finish();
                return;
            }

            if (Duration <= 0 || time == Duration) return;
            _elapsed -= Duration;
            _played++;
            if (!_isToAndFro) Rewind();
        }
    }

    /// <summary>Back to where it was before its first step.</summary>
    internal void Restart()
    {
        (_elapsed, _played, IsDone) = (0, 0, false);
        Rewind();
    }

    private protected virtual void Rewind() { }

    private void BeginOnce()
    {
        if (HasBegun) return;
        HasBegun = true;
        ReadStart();
    }

    private void Place(float share) => Set(_isToAndFro && _played % 2 == 1 ? 1 - share : share);

    private void Finish()
    {
        IsDone = true;
        _end?.Invoke();
    }
}
