/// <summary>
/// Whoever has lost a level twice, or has run out of moves twice in this try, is reminded of a tool that he owns while there is still time for it.
/// </summary>
public static class ToolHint
{
    private const int Enough = 2;
    private const int MovesLeft = 3;

    private static Rack? _reminded;
    private static Rack? _wanted;

    /// <summary>What he should hear of now.</summary>
    public static string? Tool => _wanted.Exists() && _wanted == GameSession.Rack.OrNull() ? Choose(_wanted) : null;

    /// <summary>Once in each try.</summary>
    public static void WatchMoves(int moves)
    {
        if (moves != MovesLeft
            || TesselSimulator.IsSimulating
            || GameSession.Rack.OrNull() is not { } rack
            || rack == _reminded
            || rack.WinLose.GetMovesRemaining() != MovesLeft)
            return;
        var offers = DesperateBuyManager.Instance.OrNull()?.GetCurrentContext().SurfaceCountForCurrentLevelAttempt ?? 0;
        if (offers + (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(rack.RackDef.LevelName) ?? 0) < Enough || Choose(rack) == null) return;
        _reminded = _wanted = rack;
        JXQuestManager.Instance.OrNull()?.Replay(LevelNews.QuestId);
    }

    public static void Done() => _wanted = null;

    /// <summary>The basket takes a whole colour, the rake whatever lies in a row, the shovel the last piece.</summary>
    private static string? Choose(Rack rack)
    {
        var missing =
            DesperateBuyGoalModel.CreateModelsList(rack)?.Where(static goal => goal.IsWinCondition() && goal.GetProgressVal() < goal.GetGoalVal()) ?? [];
        var lacksFruit = missing.All(static goal => goal is DesperateBuyGoalModelCollect)
            && rack.Targets?.Exists(static target => target is { IsWinCondition: true, GoalComplete: false, FoodIndex: >= 0, ClassName: "" }) == true;
        string[] tools = lacksFruit ? ["powerup_basket", "powerup_rowclear", "powerup_shovel"] : ["powerup_rowclear", "powerup_shovel"];
        return Array.Find(tools, tool =>
            rack.RackDef.InLevelPowerups.Contains(tool)
                && GamePowerupManager.Instance.OrNull() is { } owned
                && owned.GetPowerupCount(tool) > 0
                && !owned.GetPowerupDisabled(tool));
    }
}
