/// <summary>
/// What a level brings that the player hasn't met yet. The sentence stands in the package "Levels" under the name of the level's script, and what
/// it is about in the script itself, as <see cref="BoardCells"/> writes it. He hears it once.
/// </summary>
public static class LevelNews
{
    public const string QuestId = "FTUE_LevelNews";

    private const string Package = "Levels";
    private const string SeenFlag = "seen_news_";
    private const string SeenToolFlag = "seen_tool_";

    /// <summary>Null when there is nothing new.</summary>
    public static string? ScriptName =>
        !TesselSimulator.IsSimulating && GameSession.Rack.OrNull()?.RackDef.Level?.scriptName is { Length: > 0 } script && QLoc.Exists(Package, script)
        && InventoryHelper.GetFlag(SeenFlag + script) == 0 ? script : null;

    /// <summary>The last of the tools beside the board, if he hasn't heard of it yet, and where it lies.</summary>
    public static (string Id, SceneObject Cell)? NewTool
    {
        get
        {
            var tools = GameSession.Rack.OrNull()?.RackDef.InLevelPowerups ?? [];
            var last = tools.FindLastIndex(static tool => tool != GamePowerupManager.LockedSlot);
            if (last < 0 || InventoryHelper.GetFlag(SeenToolFlag + tools[last]) != 0 || World.Get<PowerupBar>() is not { } bar) return null;
            return bar._ItemGrid.Child($"boost-{last + 1}") is { } cell ? (tools[last], cell) : null;
        }
    }

    /// <summary>A board is there: Marzel may have something to say about it.</summary>
    public static void TellSoon()
    {
        if (ScriptName != null) JXQuestManager.Instance.OrNull()?.Replay(QuestId);
    }

    /// <summary>What the new tool does.</summary>
    public static void TellOfTool(string id, SceneObject cell)
    {
        InventoryHelper.SetFlag(SeenToolFlag + id, 1);
        Spotlight.Show(cell);
        FTUENotifDialog.ShowDialog("Dialogs", $"PreLevel_{id}_UnlockedDescription", true);
    }

    /// <summary>He says it now, and lights what he means. True when he shows a move, too.</summary>
    public static bool Tell(FTUEManager lessons)
    {
        if (ScriptName is not { } script) return false;
        InventoryHelper.SetFlag(SeenFlag + script, 1);
        var about = GameSession.Rack!.RackDef.NewsAbout;
        var (way, cells) = (about.StartsWith("move", StringComparison.Ordinal) ? BoardCells.Parse(about) : [], BoardCells.Parse(about.Replace("move", "match")));
        lessons.ScrimList.Clear();
        lessons.ScrimList.AddRange(cells);
        lessons.ShowRackScrim();
        FTUENotifDialog.ShowDialog(Package, script, way.Count == 0);
        if (way.Count > 1 && lessons.Finger.Exists()) lessons.Finger.Get<Paw>()!.Show(way, true, Paw.UsualSpeed);
        return way.Count > 1;
    }
}
