namespace Stage;

/// <summary>
/// What an animator can do, and what brings it from one state to another. It begins with the first state.
/// <code>
/// new AnimatorTable(new("Shut"), new("Opening", opens), new("Closing", closes))
///     .On("Out", "Opening").On("In", "Closing").When("Portrait", true, "Upright", from: "Shut")
/// </code>
/// </summary>
public sealed class AnimatorTable
{
    private readonly Dictionary<string, AnimatorState> _states = [];
    private readonly List<AnimatorRule> _rules = [];
    private readonly HashSet<string> _parameters = [];

    public AnimatorTable(params AnimatorState[] states)
    {
        foreach (var state in states) _states.Add(state.Name, state);
        First = states.Length > 0 ? states[0] : new("");
    }

    public AnimatorState First { get; }

    public IReadOnlyCollection<AnimatorState> States => _states.Values;

    internal List<AnimatorRule> Rules => _rules;

    public AnimatorState? Find(string state) => _states.GetValueOrDefault(state);

    public bool HasParameter(string name) => _parameters.Contains(name);

    /// <summary>Parameters that no rule asks for, but something else does.</summary>
    public AnimatorTable Knows(params string[] parameters)
    {
        _parameters.UnionWith(parameters);
        return this;
    }

    /// <summary>A trigger leads there: from any state, or only from the one that is named.</summary>
    public AnimatorTable On(string trigger, string to, string? from = null) => Add(trigger, new(from, State(to), trigger, null));

    /// <summary>A flag leads there while it has this value.</summary>
    public AnimatorTable When(string flag, bool value, string to, string? from = null) =>
        Add(flag, new(from, State(to), null, animator => animator.GetBool(flag) == value));

    public AnimatorTable When(string number, int value, string to, string? from = null) =>
        Add(number, new(from, State(to), null, animator => animator.GetInteger(number) == value));

    /// <summary>A number from the first up to the last leads there.</summary>
    public AnimatorTable When(string number, int first, int last, string to, string? from = null) =>
        Add(number, new(from, State(to), null, animator => animator.GetInteger(number) is var value && value >= first && value <= last));

    private AnimatorTable Add(string parameter, AnimatorRule rule)
    {
        _parameters.Add(parameter);
        _rules.Add(rule);
        return this;
    }

    private AnimatorState State(string name) => Find(name) ?? throw new ArgumentException($"The table has no state {name}");
}

/// <summary>A trigger is used up by the rule that it fulfils; a condition goes on holding, so it never leads to the state it is in.</summary>
internal sealed record AnimatorRule(string? From, AnimatorState To, string? Trigger, Func<Animator, bool>? Condition);
