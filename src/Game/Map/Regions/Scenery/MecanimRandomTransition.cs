using System.Globalization;

/// <summary>
/// Chance in what an animator does: near the end of a state's round it sets a number from 0 to 99, for a single frame, and the animator's table says where
/// that leads. All who move by the same table can be given the same number, and then do the same.
/// </summary>
public sealed class MecanimRandomTransition : Component
{
    private const int Off = -1;
    private const float Latest = .99f;

    private sealed class EventState(string name)
    {
        public string Name { get; } = name;
        public string ParameterName = "";
        public float PercentAnim = 99;
    }

    /// <summary>Also those beside this object.</summary>
    public bool affectAll;

    private readonly List<EventState> _eventStates = [];
    private readonly Dictionary<Animator, string> _toReset = [];
    private List<Animator> _animators = [];
    private Animator? _animator;

    /// <param name="list">The number's name, and at which share of the round it is drawn: 50 and .5 are the middle.</param>
    public void AddEventState(string name, IReadOnlyList<object?> list)
    {
        var state = _eventStates.Find(known => known.Name == name);
        if (state == null) _eventStates.Add(state = new(name));
        if (list.Count > 0) state.ParameterName = Convert.ToString(list[0], CultureInfo.InvariantCulture) ?? "";
        if (list.Count > 1 && float.TryParse(Convert.ToString(list[1], CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var percent))
            state.PercentAnim = percent;
    }

    public Dictionary<string, object[]>? GetEventStates() =>
        _eventStates.Count == 0
            ? null
            : _eventStates.ToDictionary(static state => state.Name, static state => (object[])[state.ParameterName, state.PercentAnim]);

    protected override void OnFirstRun()
    {
        _animator = Get<Animator>();
        var around =
            !affectAll ? Object.Components.OfType<Animator>() : Object.Parent.OrNull() is { } parent ? parent.AllBelow<Animator>() : World.All<Animator>();
        _animators = [.. around.Where(other => other.Table != null && other.Table == _animator.OrNull()?.Table)];
        foreach (var state in _eventStates)
        {
            var percent = Math.Clamp(state.PercentAnim, 0, 99);
            state.PercentAnim = MathF.Min(percent >= 1 ? percent / 100 : percent, Latest);
        }
    }

    protected override void OnFrame()
    {
        foreach (var (animator, parameter) in _toReset)
            if (animator.Exists()) animator.SetInteger(parameter, Off);
        _toReset.Clear();
        if (!_animator.Exists() || _eventStates.Find(known => known.Name == _animator.StateName) is not { } state) return;
        if (_animator.NormalizedTime % 1 < state.PercentAnim) return;
        var drawn = Random.Shared.Next(100);
        foreach (var animator in _animators)
        {
            if (!animator.Exists()) continue;
            animator.SetInteger(state.ParameterName, drawn);
            _toReset.TryAdd(animator, state.ParameterName);
        }
    }
}
