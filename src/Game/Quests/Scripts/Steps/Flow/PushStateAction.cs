using Orvane.Core.OstelUtil;

/// <summary>Begins one of the game's states, by the name of its class, unless the player is in it already.</summary>
public sealed class PushStateAction(JXProtoAction data) : ImmediateAction(data)
{
    private static Dictionary<string, Type>? _states;

    private static Dictionary<string, Type> States => _states ??= TypeScanner.FindInheritedTypes(OstelAssemblies.GetScriptAssemblies(), typeof(JXGameState))
        .Where(static type => !type.IsAbstract).ToDictionary(static type => type.Name);

    protected override void Perform()
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states || !States.TryGetValue(GetText(1), out var type)) return;
        if (!states.Object.AllBelow<JXGameState>().Exists(state => state.GetType() == type && states.IsStateInStack(state)))
            states.PushGameState((JXGameState)states.Object.Add(type));
    }
}
