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

    /// <summary>The board about which he has spoken. One thing at a time: of a tool he speaks in a level that has nothing else to be explained.</summary>
    private static Rack? _told;

    /// <summary>Null when there is nothing new.</summary>
    public static string? ScriptName =>
        !TesselSimulator.IsSimulating && GameSession.Rack.OrNull()?.RackDef.Level?.scriptName is { Length: > 0 } script && QLoc.Exists(Package, script)
        && InventoryHelper.GetFlag(SeenFlag + script) == 0 ? script : null;

    /// <summary>The first of the tools beside the board of which he hasn't heard yet, or the one that would help now, and where it lies.</summary>
    public static (string Id, SceneObject Cell)? Tool
    {
        get
        {
            var tools = GameSession.Rack.OrNull()?.RackDef.InLevelPowerups ?? [];
            var index = ToolHint.Tool is { } wanted ? tools.IndexOf(wanted) : NewToolIndex;
            return index >= 0 && World.Get<PowerupBar>()?._ItemGrid.Child($"boost-{index + 1}") is { } cell ? (tools[index], cell) : null;
        }
    }

    /// <summary>It says itself what it does.</summary>
    public static bool HoldsTool => GamePowerupManager.Instance.OrNull() is { PowerupActive: true };

    /// <summary>The player plays on, or has something else in his hand.</summary>
    public static bool IsHeard(FTUEManager lessons, bool byTouch = true) =>
        (byTouch && lessons.JustTapped) || lessons.JustCompletedSwap || lessons.JustCompletedLevel || HoldsTool || !GameSession.Rack.Exists();

    private static int NewToolIndex => TesselSimulator.IsSimulating || GameSession.Rack.OrNull() is not { } rack || rack == _told ? -1
        : rack.RackDef.InLevelPowerups.FindIndex(static tool => tool != GamePowerupManager.LockedSlot && InventoryHelper.GetFlag(SeenToolFlag + tool) == 0);

    /// <summary>A board is there: Marzel may have something to say about it.</summary>
    public static void TellSoon()
    {
        if (ScriptName != null || NewToolIndex >= 0) JXQuestManager.Instance.OrNull()?.Replay(QuestId);
    }

    /// <summary>What the tool does.</summary>
    public static void TellOfTool(string id, SceneObject cell)
    {
        InventoryHelper.SetFlag(SeenToolFlag + id, 1);
        ToolHint.Done();
        Spotlight.Show(cell);
        Spotlight.Soften();
        var words = $"PreLevel_{id}_UnlockedDescription";
        FTUENotifDialog.ShowDialog("Dialogs", QLoc.Exists("Dialogs", words) ? words : $"InGame_{id}_Description", true);
    }

    /// <summary>He says it now, and lights what he means. True when he shows a move, too. Else the board stays bright: whoever wants to play plays.</summary>
    public static bool Tell(FTUEManager lessons)
    {
        if (ScriptName is not { } script) return false;
        InventoryHelper.SetFlag(SeenFlag + script, 1);
        _told = GameSession.Rack;
        var about = GameSession.Rack!.RackDef.NewsAbout;
        var (way, cells) =
            (about.StartsWith("move", StringComparison.Ordinal) ? BoardCells.Parse(about) : [], BoardCells.Parse(about.Replace("move", "match")));
        lessons.ScrimList.Clear();
        lessons.ScrimList.AddRange(cells);
        lessons.ShowRackScrim();
        if (way.Count == 0) Spotlight.Soften();
        FTUENotifDialog.ShowDialog(Package, script, way.Count < 2);
        if (way.Count > 1 && lessons.Finger.Exists()) lessons.Finger.Get<Paw>()!.Show(way, true, Paw.UsualSpeed);
        return way.Count > 1;
    }
}
