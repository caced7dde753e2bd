using System.Reflection;
using Orvane.Core.OstelUtil;

/// <summary>
/// A script from the game's data at work: its steps start in order, and one that blocks holds back those behind it. Steps whose condition
/// doesn't hold are passed over.
/// </summary>
public sealed class JXActionSequence
{
    private static Dictionary<string, Type>? _actionTypes;

    private readonly JXProtoAction[] _datas;
    private readonly List<JXProtoActionController> _actions = [];

    public JXActionSequence(string name, JXProtoAction[] datas, JXActionSequence? parentSequence)
    {
        (Name, ParentSequence, _datas) = (name, parentSequence, datas);
        foreach (var data in datas)
        {
            if (CreateActionController(data) is { } action) _actions.Add(action);
            else
                JXDebugLog.SplunkLog(
                    $"The script {name} has a step of an unknown kind: {data.actionType}", JXDebugLog.ErrorType.GameEngine,
                    logLevel: JXDebugLog.LogLevel.ERROR);
        }

        foreach (var action in _actions) action.Sequence = this;
    }

    /// <summary>For the scripts of a quest, the quest's id.</summary>
    public string Name { get; }

    /// <summary>The one whose step brought this one about.</summary>
    public JXActionSequence? ParentSequence { get; }

    public IReadOnlyList<JXProtoActionController> actions => _actions;

    /// <summary>All kinds of steps by their names.</summary>
    private static Dictionary<string, Type> ActionTypes => _actionTypes ??= TypeScanner
        .FindInheritedTypes([typeof(JXProtoActionController).Assembly], typeof(JXProtoActionController))
        .Where(static type => !type.IsAbstract).ToDictionary(static type => type.Name);

    public static bool IsActionType(string name) => ActionTypes.ContainsKey(name);

    /// <summary>What the first word behind such a step must be: a text, a sound; null when it may be anything.</summary>
    public static DataValidatorAttribute? GetMark(string? name) => ActionTypes.GetValueOrDefault(name ?? "")?.GetCustomAttribute<DataValidatorAttribute>();

    /// <summary>Null when there is no such kind.</summary>
    public static JXProtoActionController? CreateActionController(JXProtoAction data) =>
        ActionTypes.TryGetValue(data.actionType ?? "", out var type) ? (JXProtoActionController)Activator.CreateInstance(type, data)! : null;

    public void Start() => StartNextActions(0);

    /// <summary>All that don't block, up to the first that does.</summary>
    public void StartNextActions(int index)
    {
        for (; index < _actions.Count; index++)
        {
            var action = _actions[index];
            if (!action.HasStarted) JXEngineNotifications.RaiseQuestActionStarted(index);
            action.HasStarted = true;
            Try(action, static action =>
            {
                if (action.Data.expression.EvaluateOrDefault(true)) action.Start();
                else action.ForceComplete();
            });
            if (!action.HasStarted || action.Blocking) return;
        }
    }

    public void Update() => Step(static action => action.Update());

    public void LateUpdate() => Step(static action => action.LateUpdate());

    public bool IsComplete() => _actions.TrueForAll(static action => action.IsComplete());

    /// <summary>Cuts it short. What must have happened by then happens now, unless it is to end without a trace.</summary>
    public void ForceComplete(bool withEffects = true)
    {
        foreach (var action in _actions)
        {
            if (action.IsComplete()) continue;
            Try(action, static action =>
            {
                action.Finish();
                action.ForceComplete();
            });
            if (withEffects) Try(action, static action => action.DebugForcePerform());
        }
    }

    /// <summary>What was done is done again. A script that has ended runs anew as one of its own.</summary>
    public void Restart()
    {
        foreach (var action in _actions)
            if (action.IsComplete()) action.Restart();
        if (JXActionManager.Instance.OrNull() is { } manager && !manager.HasActiveSequence(this)) manager.Execute(Name, _datas, ParentSequence);
        else Start();
    }

    public bool NameExists(string name, bool includeParentSequence) =>
        name == Name || (includeParentSequence && ParentSequence?.NameExists(name, true) == true);

    /// <summary>A step that fails counts as done: the player never waits for it.</summary>
    private void Try(JXProtoActionController action, Action<JXProtoActionController> call)
    {
        try
        {
            call(action);
        }
        catch (Exception error)
        {
            StageLog.Error($"{action.GetType().Name} failed in the script {Name}", error);
            action.GiveUp();
        }
    }

    private void Step(Action<JXProtoActionController> step)
    {
        for (var i = 0; i < _actions.Count; i++)
        {
            var action = _actions[i];
            if (action.HasFinished) continue;
            if (!action.HasStarted)
            {
                StartNextActions(i);
                return;
            }

            Try(action, step);
            if (action.IsComplete())
            {
                Try(action, static action => action.Finish());
                if (action.Blocking) StartNextActions(i + 1);
                return;
            }

            if (action.Blocking) return;
        }
    }
}
