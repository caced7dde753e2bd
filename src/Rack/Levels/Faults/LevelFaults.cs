using System.Globalization;

namespace CoreRack;

/// <summary>
/// Finds what would make a level endless, or leave its player with a goal that can't be met. What only one feature knows,
/// <see cref="RackFeature.FindFaults"/> says.
/// </summary>
public static class LevelFaults
{
    private static readonly string[] _numbers = ["randomseed", "timer", "panelsNum", "panelSize"];

    /// <summary>They lie on a fruit, or under it, and leave it there.</summary>
    private static readonly string[] _withFruit = ["frost", "mud", "power"];

    private static readonly string[] _lists = ["weights", "blocker_weights", "rover_weights"];

    public static IEnumerable<LevelFault> Find(RackDef level, RackScript script) =>
        [
            .. FindGoals(level, script),
            .. FindHoles(level, script),
            .. FindDoubles(script),
            .. FindUncollected(level, script),
            .. FindPanels(level),
            .. FindLimits(level, script),
            .. FindKinds(level),
            .. FindNumbers(script),
            .. level.Features.SelectMany(feature => feature.FindFaults(script))
        ];

    private static IEnumerable<LevelFault> FindGoals(RackDef level, RackScript script)
    {
        var panels = level.WinLose.PanelWinConditions
            ?? [[.. level.WinLose.WinConditions.Select(static goal =>
                new RackWinLose.PanelWinCondition { _condition = goal._condition, _value = goal._value })]];
        for (var panel = 0; panel < panels.Count; panel++)
            foreach (var goal in panels[panel])
            {
                var key = script.PanelKey("win", panel);
                if (!HasSource(goal._condition, level, script))
                    yield return new LevelFault(key, $"the level has nothing for the goal {goal._condition}", goal._condition.ToString());
                else if (goal._value < 1 && GoalKind.Of(goal._condition) is { } known
                && (known.IsEndless || known.IsOfWholeBoard && panels.Count(other => other.Exists(same => same._condition == goal._condition)) > 1))
                    yield return new LevelFault(key, $"say how many: win = {goal._condition} 5", goal._condition.ToString());
                else if (GoalKind.Of(goal._condition) is { } kind
                    && !FallsIn(kind, level)
                    && level.WinLose.GetFeature(goal._condition)?.GetMostForGoal(script) is { } most
                    && AskedSoFar(goal._condition, panel) is var asked
                    && asked > most)
                    yield return LevelFault.ForMaker(key, $"{goal._condition} asks for {asked}, and the level has {most}", goal._condition.ToString());
            }

        int AskedSoFar(RackWinLose.EndCondition condition, int last) =>
            panels.Take(last + 1).Sum(panel => panel.Where(same => same._condition == condition).Sum(static same => Math.Max(1, same._value)));
    }

    private static IEnumerable<LevelFault> FindHoles(RackDef level, RackScript script) =>
        from key in script.Things
        where script.GetMarks(key).ToArray().Any(mark => level.IsHole(mark.Value))
        select LevelFault.ForMaker(key, "something lies where the board has a hole, and nobody can clear it");

    /// <summary>The second would take the place of the first, which a goal may count.</summary>
    private static IEnumerable<LevelFault> FindDoubles(RackScript script)
    {
        var taken = new Dictionary<Vector2, string>();
        foreach (var key in script.Things.Except(_withFruit))
            foreach (var (_, cell) in script.GetMarks(key).ToArray())
            {
                if (taken.TryAdd(cell, key) || taken[cell] == key) continue;
                yield return LevelFault.ForMaker(key, $"{taken[cell]} has something in the same cell");
                break;
            }
    }

    /// <summary>What has no number is never enough, and what says no way to its goal never gets there.</summary>
    private static IEnumerable<LevelFault> FindUncollected(RackDef level, RackScript script)
    {
        for (var panel = 0; panel < level.PanelCount; panel++)
        {
            var goals = level.WinLose.PanelWinConditions?[panel].Select(static goal => goal._condition)
                ?? level.WinLose.WinConditions.Select(static goal => goal._condition);
            if (!goals.Contains(RackWinLose.EndCondition.Collect)) continue;
            var targets = (level.IsPanelLevel ? level.TargetManager.PanelTargetDefs[panel] : level.TargetManager.TargetDefs).FindAll(
                static target => target._isWinCondition);
            // Bones are counted on the board.
            if (targets.Count > 0 && targets.TrueForAll(static target => target._goal < 1) && level.GetFeature<RackFeatureBones>() is not { IsEnabled: true })
                yield return new LevelFault(
                    script.PanelKey("win", panel), $"say how many: {targets[0]._keyId}.goal = 20", nameof(RackWinLose.EndCondition.Collect));
            foreach (var target in targets)
                if (target is { _goal: > 0, _collectMethod: RackTarget.CollectType.None, _isColorizeTarget: false })
                    yield return new LevelFault($"{target._keyId}.goal", $"say how it is collected: {target._keyId}.type = FlyTo");
                else if (!level.IsPanelLevel
                    && !ComesLater(target._className, level, script)
                    && level.Features.Min(feature => feature.GetMostOf(target._className)) is var most
                    && target._goal > most)
                    yield return LevelFault.ForMaker($"{target._keyId}.goal", $"it asks for {target._goal}, and the level has {most}");
        }
    }

    /// <summary>With the refill, from behind a curtain or out of something else that names it.</summary>
    private static bool ComesLater(string kind, RackDef level, RackScript script)
    {
        var codes = ColorsOf(level).Where(color => color.Kind == kind).Select(static color => color.Code).ToArray();
        return script.Env.Pairs.Any(pair => pair.Key.StartsWith("new", StringComparison.Ordinal) && pair.Key != "news" ? pair.Value.IndexOfAny(codes) >= 0
            : (pair.Key.StartsWith("curtain.", StringComparison.Ordinal) || pair.Key.Contains("super", StringComparison.Ordinal))
                && pair.Value.Contains(kind, StringComparison.Ordinal));
    }

    private static IEnumerable<LevelFault> FindPanels(RackDef level)
    {
        if (!Enum.IsDefined(level.PanelsDirection)) yield return new LevelFault("panelDirection", "panels follow up, right, down or left");
        if (!level.IsPanelLevel) yield break;
        var length = level.PanelsDirection is RackDef.PanelDirection.Up or RackDef.PanelDirection.Down ? level.Height : level.Width;
        if (level.PanelSize < 1 || level.PanelSize * level.PanelCount > length)
            yield return new LevelFault(
                "panelsNum",
                $"{level.PanelCount} panels of {level.PanelSize} cells don't fit a board of {length}: write panelSize = {length / level.PanelCount}");
        for (var panel = 0; panel < level.PanelCount; panel++)
            if (!IsRefilled(level, panel))
                yield return LevelFault.ForMaker("panelsNum", $"nothing new comes onto board {panel + 1}: mark its entrances in ins");
    }

    /// <summary>Without marks, pieces come in at the top of each column, and fall on from board to board where they touch.</summary>
    private static bool IsRefilled(RackDef level, int panel)
    {
        if (level.CascadeManager.usingInsMap) return level.CascadeManager.RackIns.Any(cell => level.GetPanelIndexFromPosition(cell) == panel);
        var cells = level.GetPlayableCoords().ToHashSet();
        return cells.Any(cell => level.GetPanelIndexFromPosition(cell) == panel
            && (cells.Contains(cell + Vector2.UnitY)
                ? level.GetPanelIndexFromPosition(cell + Vector2.UnitY) != panel
                : !cells.Any(other => other.X == cell.X && other.Y > cell.Y)));
    }

    private static bool IsHourglass(RackWinLose.Condition condition) => condition._condition == RackWinLose.EndCondition.Hourglass;

    private static bool HasSource(RackWinLose.EndCondition goal, RackDef level, RackScript script)
    {
        if (GoalKind.Of(goal) is not { Keys.Length: > 0 } kind) return level.WinLose.GetFeature(goal) is not { } feature || feature.GetGoalCount() > 0;
        return script.Env.Pairs.Any(pair =>
            Array.Exists(kind.Keys, key => pair.Key.StartsWith(key, StringComparison.Ordinal)) && pair.Value.Any(static sign => sign != '.'))
            || FallsIn(kind, level);
    }

    private static bool FallsIn(GoalKind kind, RackDef level) => kind.Piece != null && ColorsOf(level).Any(color => color.Kind == kind.Piece);

    private static IEnumerable<LevelFault> FindLimits(RackDef level, RackScript script)
    {
        var limits = level.WinLose.LoseConditions;
        if (limits.Find(static limit => limit is { _condition: RackWinLose.EndCondition.Moves, _value: < 1 }) != null)
            yield return new LevelFault("lose", "a limit of moves is a number above 0: write lose = Moves 25");
        else if (limits.Count == 0) yield return new LevelFault("lose", "the level has no end: write lose = Moves 25");
        foreach (var (key, conditions) in ((string, List<RackWinLose.Condition>)[])[("win", level.WinLose.WinConditions), ("lose", limits)])
            if (conditions.Count > 0 && (key == "lose" ? conditions.Exists(IsHourglass) : conditions.TrueForAll(IsHourglass)))
                yield return new LevelFault(
                    key, "an hourglass only takes and gives moves: the level would end at once", nameof(RackWinLose.EndCondition.Hourglass));
        if (limits.Exists(static limit => limit._condition == RackWinLose.EndCondition.Timer) && level.TimerInSeconds < 1)
            yield return new LevelFault("timer", "a limit of time wants its seconds: write timer = 60");
        if (level is { isHourglassLevel: true, hourglass_time: < 1 })
            yield return new LevelFault("hourglass_moves", "an hourglass wants its seconds: write hourglass_time = 10");
        if (!script.Env.Pairs.Any(static pair => pair.Key.StartsWith("new", StringComparison.Ordinal)))
            yield return new LevelFault("new", "nothing falls in: write new = rbygv");
    }

    private static IEnumerable<LevelFault> FindKinds(RackDef level)
    {
        foreach (var (code, kind) in ColorsOf(level).Distinct())
            if (!RackPieceFactory.Kinds.Contains(kind)) yield return new LevelFault($"color.{code}", $"there is no piece of the kind \"{kind}\"");
        var targets = level.TargetManager.PanelTargetDefs.SelectMany(static targets => targets).Concat(level.TargetManager.TargetDefs);
        foreach (var target in targets.DistinctBy(static target => target._keyId))
        {
            if (target._className.Length > 0 && !RackPieceFactory.Kinds.Contains(target._className))
                yield return new LevelFault($"target.{target._name}.className", $"there is no piece of the kind \"{target._className}\"");
            if (target is { _typeIndex: < 0, _className: "", _avatar: "", _spriteName: "", _isWinCondition: true })
                yield return new LevelFault($"target.{target._name}.goal", $"what does it collect? Write target.{target._name}.color = r");
        }
    }

    private static IEnumerable<(char Code, string Kind)> ColorsOf(RackDef level) =>
        from colors in level.PanelColorSets.Append(level.ColorSet)
        from color in colors.GetAllDefinedIndexed()
        let kind = colors.GetPieceIDOverride(color)
        where !string.IsNullOrEmpty(kind)
        select ((char)('a' + color), kind);

    private static IEnumerable<LevelFault> FindNumbers(RackScript script)
    {
        foreach (var (key, value) in script.Env.Pairs)
        {
            if (_numbers.Contains(key) && !int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out _))
                yield return new LevelFault(key, $"\"{value}\" is no whole number");
            if (_lists.Contains(key.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9')) && value.Contains(','))
                yield return new LevelFault(key, "blanks stand between weights, no commas");
        }
    }
}
