namespace CoreRack;

/// <summary>
/// What a level can ask for and the board can't do yet, apart from whole features and kinds of pieces. Such a level can be
/// read, but it is refused by name before it is played. Whoever builds one deletes its line.
/// </summary>
public static class AwaitedRules
{
    private static readonly List<(string Name, Func<RackDef, RackScript, bool> IsNeeded)> _rules =
    [
        ("a friend who doesn't come yet", static (level, _) => Goals(level).Any(static goal => RackActionDrop.DropActions.Exists(kind => kind.IsAwaited && kind.Name.Equals(goal._spriteName, StringComparison.OrdinalIgnoreCase)))),
    ];

    public static void Check(RackDef level, RackScript script)
    {
        foreach (var (name, isNeeded) in _rules)
            if (isNeeded(level, script)) throw new NotSupportedException($"The level needs {name}, and the board doesn't have that yet.");
    }

    private static IEnumerable<RackTargetManager.RackDefTarget> Goals(RackDef level) =>
        level.TargetManager.PanelTargetDefs.SelectMany(static targets => targets).Concat(level.TargetManager.TargetDefs);
}
