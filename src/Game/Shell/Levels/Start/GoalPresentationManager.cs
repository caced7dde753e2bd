using EndCondition = CoreRack.RackWinLose.EndCondition;

/// <summary>
/// Shows the goals of a level, one slot for each, wherever a screen has a row for them: first what is no fruit (ice, mud, ...), in the order
/// of its <see cref="GoalKind.Number"/>, then the fruits.
/// </summary>
public partial class GoalPresentationManager : Component
{
    /// <summary>A goal that is no fruit: which condition of the level it is, the number that stands in for its colour, and its picture.</summary>
    public sealed record GoalInfo(EndCondition condition, int magicNum, string suffix);

    private const string IconName = "GoalFruitClone";
    private const string BackingName = "Backing";
    private const string kGoalGridRescaleMaxAttemptsSetting = "MaxAttemptsToRescaleGoalPresentationGrid";
    private const int HourglassColour = -80;
    private const int UsualAttempts = 7;

    /// <summary>Kinds without a colour of their own.</summary>
    private static readonly Dictionary<string, string> _kindSuffixes = new()
    {
        ["ticket"] = "TicketHud",
        ["flag"] = "FlagHud",
        ["mail"] = "Mail",
        ["horseshoe"] = "HorseshoeYellow",
        ["torches"] = "TorchHud"
    };

    private static GoalInfo[]? _goalInfos;

    private SceneObject? frogGoalHud;
    private SceneObject? jitterbugGoalHud;

    public static GoalPresentationManager? Instance => JXGlobals.GetManager<GoalPresentationManager>();

    internal static GoalInfo[] goalInfos => _goalInfos ??=
        [.. GoalKind.All.Where(static goal => goal.Suffix != "")
            .OrderByDescending(static goal => goal.Number)
            .Select(static goal => new GoalInfo(goal.Condition, goal.Number, goal.Suffix))];

    /// <summary>The picture that stands for the frogs in the row that was filled last for a HUD.</summary>
    public SceneObject? getFrogGoalHud() => frogGoalHud.OrNull();

    public SceneObject? getJitterbugGoalHud() => jitterbugGoalHud.OrNull();

    public static GoalInfo? GetGoalInfo(EndCondition condition) => Array.Find(goalInfos, info => info.condition == condition);

    /// <summary>The first slot behind those of what is no fruit.</summary>
    public int GetTargetCollectorIndex() => GameSession.Rack.OrNull()?.WinLose is { } winLose
        ? goalInfos.Max(info => winLose.FindWinCondition(info.condition) is { } condition ? condition._collectorIndex + 1 : 0)
        : 0;

    /// <summary>What a goal's picture is called.</summary>
    public string GetSuffix(int colorIndex, string? className, string? spriteName, string defaultSuffix)
    {
        if (Array.Find(goalInfos, info => info.magicNum == colorIndex) is { } special) return special.suffix;
        if (spriteName == "Sugar") return "SugarHud";
        if (className is "drop" or "growA" or "blocker" or "colorize") return spriteName ?? "";
        return colorIndex >= 0 ? defaultSuffix : _kindSuffixes.GetValueOrDefault(className ?? "", "Wildcard");
    }

    public void ClearGoalFruitIcons(SceneObject?[] collectorList)
    {
        foreach (var collector in collectorList)
        {
            if (!collector.Exists()) continue;
            collector.IsActive = false;
            foreach (var child in collector.Children.ToArray())
                if (child.Name is IconName or "CheckMark") child.Destroy();
        }
    }

    /// <summary>
    /// How many slots were used. With a view of the board the present counts are shown, otherwise what the level asks for. Complex labels tell
    /// how many are left.
    /// </summary>
    public int SetGoalFruitIcons(
        SceneObject? dialog, RackView? rackView, RackDef? rackDef, SceneObject?[] collectorList, SceneObject? collectorContainer,
        string? extraTarget, bool hasLabels,
        bool labelsAreComplex, bool centered, int collectorSpacing, int fruitScale, bool isHUDFruit, bool panelLevelOverride, bool formatWithRatios)
    {
        ClearGoalFruitIcons(collectorList);
        if (collectorContainer.Exists()) collectorContainer.IsActive = true;
        var row = new GoalRow(this, rackDef, collectorList, hasLabels, labelsAreComplex, fruitScale, isHUDFruit, formatWithRatios);
        var hasGoals = rackView.Exists()
            ? FillFromBoard(row, rackView.Rack, rackDef, extraTarget == null ? null : collectorContainer.OrNull()?.Get<RecipeSigns>())
            : rackDef == null || FillFromLevel(row, rackDef, extraTarget, panelLevelOverride);
        if (!hasGoals && collectorContainer.Exists()) collectorContainer.IsActive = false;
        if (!hasGoals) return row.Count;
        if (row.Count >= 1 && centered && collectorContainer.Exists() && collectorContainer.Get<Box>() is null)
            collectorContainer.LocalPosition = new(-(row.Count - 1) * collectorSpacing * .5f, 0, 0);
        for (var i = row.Count; i < collectorList.Length; i++)
            if (collectorList[i].OrNull() is { } free) free.IsActive = false;
        return row.Count;
    }

    /// <summary>The goal of a lap of honour is gold, as much as there is.</summary>
    public void SetupVictoryLapGoals(SceneObject?[] collectors)
    {
        ClearGoalFruitIcons(collectors);
        if (collectors is not [{ } first, ..]
            || JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(GameProtoDatabase.GetHardCostCurrencyName())?.icon is not { } icon)
            return;
        first.IsActive = true;
        if (first.Child(BackingName) is { } backing) backing.IsActive = true;
        Ui.Icon(icon, first.Get<Widget>()?.Height ?? 0).Named(IconName).Build(first);
    }

    public string GetInstructionText(RackDef? rackDef)
    {
        if (rackDef == null) return "";
        var (score, moves) = (rackDef.WinLose.FindWinCondition(EndCondition.Score), rackDef.WinLose.FindWinCondition(EndCondition.Moves));
        return (score, moves) switch
        {
            (not null, not null) => QLoc.T2("Dialogs", "PreLevel_GoalPointsInMoves", "points", Number(score._value), "moves", Number(moves._value)),
            (not null, null) => QLoc.T2("Dialogs", "PreLevel_EarnPoints", "points", Number(score._value)),
            (null, not null) => QLoc.T2("Dialogs", "PreLevel_GoalMoves", "moves", Number(moves._value)),
            _ when rackDef.WinLose.FindWinCondition(EndCondition.TilesFor) is { } tiles =>
                QLoc.T2("Dialogs", "PreLevel_CaptureTiles", "tiles", Number(tiles._value)),
            _ => "",
        };
    }

    /// <summary>Makes a row smaller until it fits into its panel.</summary>
    public void RepositionGoalsInGrid(SceneObject? container, Grid? grid, Panel? panel, SceneObject?[]? collectorList)
    {
        if (!container.Exists()
            || !grid.Exists()
            || !panel.Exists()
            || collectorList?.LastOrDefault(collector => collector.Exists() && collector.IsActive) is not { } last)
            return;
        container.LocalPosition = Vector3.Zero;
        var setting = JXProtoDatabase.GetSetting(kGoalGridRescaleMaxAttemptsSetting);
        for (var attempts = setting == null ? UsualAttempts : (int)setting; attempts > 0; attempts--)
        {
            grid.Reposition();
            if (panel.IsVisible(last.Position)) return;
            grid.Object.LocalScale *= .9f;
        }
    }

    private bool FillFromBoard(GoalRow row, Rack rack, RackDef? rackDef, RecipeSigns? signs)
    {
        var targets = rackDef?.TargetManager.GetCurrentPanelTargets() ?? [];
        var shift = 0;
        if (targets.Find(target => target.IsSugarTarget) is { CollectedCount: >= 1 } sugar)
        {
            row.Add(sugar);
            shift = -1;
        }

        var hasSpecial = false;
        foreach (var info in goalInfos)
        {
            if (rack.WinLose.FindWinCondition(info.condition) is not { } condition) continue;
            hasSpecial = true;
            condition._collectorIndex = row.Count + shift;
            row.Add(RackTarget.CollectType.FlyTo, condition.Cleared, condition._value > 0 ? condition._value : condition.Total, info.magicNum, "", true, "");
        }

        if (rack.WinLose.FindWinCondition(EndCondition.Collect) is { } collect) collect._collectorIndex = row.Count + shift;
        else if (!hasSpecial) return false;
        foreach (var target in targets)
            if (target.Goal != 0 && target.AvatarName != "grass") row.Add(target);
        signs.OrNull()?.SetSigns(targets.Count(static target => target.IsIngredient));
        return true;
    }

    private bool FillFromLevel(GoalRow row, RackDef rackDef, string? extraTarget, bool panelLevelOverride)
    {
        var hasSpecial = false;
        foreach (var info in goalInfos)
        {
            if (GoalCountOf(rackDef, info.condition, panelLevelOverride) is not (> 0 and var goal)) continue;
            hasSpecial = true;
            row.Add(RackTarget.CollectType.FlyTo, 0, goal, info.magicNum, "", true, "");
        }

        if (!hasSpecial && !rackDef.WinLose.HasWinCondition(EndCondition.Collect, panelLevelOverride)) return false;
        if (!string.IsNullOrEmpty(extraTarget))
        {
            row.Add(RackTarget.CollectType.FlyTo, 0, 0, -1, "drop", true, extraTarget);
            return true;
        }

        var targets = panelLevelOverride
            ? rackDef.TargetManager.PanelTargetDefs.SelectMany(panel => panel).Where(target => target._isWinCondition)
            : rackDef.TargetManager.TargetDefs;
        foreach (var colour in targets.Where(target => target._goal >= 1).GroupBy(target => panelLevelOverride ? (object)target._typeIndex : target))
        {
            var first = colour.First();
            row.Add(first._collectMethod, 0, colour.Sum(target => target._goal), first._typeIndex, first._className, first._isWinCondition, first._spriteName);
        }

        return true;
    }

    private static int GoalCountOf(RackDef rackDef, EndCondition name, bool panelLevelOverride)
    {
        if (panelLevelOverride) return rackDef.WinLose.GetGoalCount(name);
        if (rackDef.WinLose.FindWinCondition(name) is not { } condition) return 0;
        return condition._value > 0 ? condition._value : condition.Total != 0 ? condition.Total : rackDef.WinLose.GetGoalCount(name);
    }

    private static string Number(double value) => LocaleFormatter.formatNumber(value, "number");
}
