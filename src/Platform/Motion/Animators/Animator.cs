namespace Stage;

/// <summary>
/// Moves an object by a table of states. One without a table does nothing, and says to whoever waits for it that all is done: a missing
/// animation never holds up the game.
/// </summary>
public sealed class Animator : Component
{
    private const float Margin = .25f;

    private readonly HashSet<string> _triggers = [];
    private readonly Dictionary<string, float> _numbers = [];
    private readonly Dictionary<AnimatorState, StateBehavior[]> _copies = [];
    private AnimatorTable? _table;
    private ClipPose? _pose;
    private AnimatorState? _state;
    private StateBehavior[] _behaviors = [];
    private bool _hasEntered;
    private double _time;

    public AnimatorTable? Table
    {
        get => _table;
        set
        {
            _table = value;
            _copies.Clear();
            if (IsRunning) Restart();
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>What it does while no camera sees the place of its object.</summary>
    public AnimatorCulling Culling { get; set; }

    public string StateName => _state?.Name ?? "";

    /// <summary>Of the present state, in seconds.</summary>
    public float StateLength => _state?.Length ?? 0;

    /// <summary>How often its clip has played since it was entered: 1.5 is half-way through the second time. 1 where there is nothing to play.</summary>
    public float NormalizedTime => _state?.Clip is { Seconds: > 0 } clip ? (float)(_time / clip.Seconds) : 1;

    public string ClipName => _state?.Clip?.Name ?? "";

    public float ClipLength => _state?.Clip?.Seconds ?? 0;

    public void SetTrigger(string name) => _triggers.Add(name);

    public void ResetTrigger(string name) => _triggers.Remove(name);

    public void SetBool(string name, bool value) => _numbers[name] = value ? 1 : 0;

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetInteger(string name, int value) => _numbers[name] = value;

    public int GetInteger(string name) => (int)GetFloat(name);

    public void SetFloat(string name, float value) => _numbers[name] = value;

    public float GetFloat(string name) => _numbers.GetValueOrDefault(name);

    public bool HasParameter(string name) => _table != null && _table.HasParameter(name);

    /// <summary>True also for a state that its table doesn't know: nobody should wait for it.</summary>
    public bool IsIn(string state) => _table?.Find(state) == null || StateName == state;

    /// <summary>This animator's own copies of what its states do.</summary>
    public IEnumerable<T> Behaviors<T>() where T : StateBehavior => _table?.States.SelectMany(BehaviorsOf).OfType<T>() ?? [];

    /// <summary>Goes there at once, whatever the rules say; with a share of its clip, into the middle of it. False if there is no such state.</summary>
    public bool Play(string state, float blend = 0, float normalizedTime = 0)
    {
        if (_table?.Find(state) is not { } next) return false;
        var seconds = normalizedTime * (next.Clip?.Seconds ?? 0);
        if (!_hasEntered) (_state, _behaviors, _time) = (next, BehaviorsOf(next), seconds);
        else Enter(next, seconds, blend);
        return true;
    }

    protected override void OnEnabled() => Restart();

    protected internal override void OnFrame()
    {
        if (_state == null || (Culling == AnimatorCulling.CullCompletely && !IsSeen())) return;
        if (!_hasEntered)
        {
            _hasEntered = true;
            Tell(static (behavior, animator) => behavior.OnEntered(animator));
            Advance(0, true);
        }
        else
        {
            Advance(StageClock.Delta * Speed * _state.Speed, false);
            Tell(static (behavior, animator) => behavior.OnFrame(animator));
        }

        FollowRules();
    }

    /// <summary>From the first state, with nothing left of what was.</summary>
    private void Restart()
    {
        _pose ??= new ClipPose(Object);
        (_state, _time, _hasEntered) = (_table?.First, 0, false);
        _behaviors = BehaviorsOf(_state);
        if (_state?.Clip is { } clip) _pose.Show(clip, 0, 0);
    }

    private void FollowRules()
    {
        if (_table == null) return;
        foreach (var rule in _table.Rules)
        {
            if (rule.From != null && rule.From != StateName) continue;
            if (rule.Trigger != null ? !_triggers.Remove(rule.Trigger) : rule.To == _state || !rule.Condition!(this)) continue;
            Enter(rule.To, 0, rule.To.Blend);
            return;
        }
    }

    private void Enter(AnimatorState next, double time, float blend)
    {
        Tell(static (behavior, animator) => behavior.OnLeft(animator));
        (_state, _time) = (next, 0);
        _behaviors = BehaviorsOf(_state);
        _pose!.Blend(blend);
        Tell(static (behavior, animator) => behavior.OnEntered(animator));
        if (_state == next) Advance(time, true);
    }

    private void Advance(double seconds, bool isFirst)
    {
        var state = _state!;
        if (state.Clip is not { } clip)
        {
            if (state.Next != null && _table!.Find(state.Next) is { } after) Enter(after, seconds, after.Blend);
            return;
        }

        var before = isFirst && _time == 0 ? -1e-6f : _time;
        _time += seconds;
        if (Culling == AnimatorCulling.AlwaysAnimate || IsSeen()) _pose!.Show(clip, PlaceOf(clip, _time), (float)seconds);
        if (clip.MayCall(before, _time, clip.Loops)) MakeCalls(clip, state, before);
        if (_state != state || clip.Loops || _time < clip.Seconds - 1e-5f) return;
        if (state.Next != null && _table!.Find(state.Next) is { } next) Enter(next, Math.Max(0, _time - clip.Seconds), next.Blend);
    }

    private void MakeCalls(Clip clip, AnimatorState state, double before) =>
        clip.MakeCalls(Object, before, _time, clip.Loops, () => IsRunning && _state == state);

    private StateBehavior[] BehaviorsOf(AnimatorState? state)
    {
        if (state?.Behaviors is not { } behaviors) return [];
        if (!_copies.TryGetValue(state, out var copies)) _copies.Add(state, copies = [.. behaviors.Select(b => b.Copy())]);
        return copies;
    }

    private void Tell(Action<StateBehavior, Animator> what)
    {
        foreach (var behavior in _behaviors)
        {
            try { what(behavior, this); }
            catch (Exception error) { StageLog.Error($"{behavior.GetType().Name} of {this} failed in {StateName}", error); }
        }
    }

    /// <summary>With some room around the view: parts of it reach further than its place.</summary>
    private bool IsSeen()
    {
        foreach (var camera in Camera.All)
        {
            if ((camera.LayerMask >> Object.Layer & 1) == 0) continue;
            var place = camera.WorldToViewport(Object.Position);
            if (place.X is > -Margin and < 1 + Margin && place.Y is > -Margin and < 1 + Margin) return true;
        }

        return false;
    }

    private static float PlaceOf(Clip clip, double time) => (float)(clip.Loops && clip.Seconds > 0 ? time % clip.Seconds : Math.Min(time, clip.Seconds));
}
