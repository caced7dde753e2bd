namespace CoreRack;

/// <summary>What the script asks for, and the move limit that comes of it.</summary>
public sealed partial class RackWinLose
{
    private const int DefaultScore = 100000;
    private const int SampleLength = 1024;
    private const int MovesToVerifyWith = 100;

    public void ParseScript(RackScript script, ProtoArcadeLevel? level)
    {
        if (_rackDef.IsPanelLevel) PanelWinConditions = [.. Enumerable.Range(0, _rackDef.PanelCount).Select(static _ => new List<PanelWinCondition>())];
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
        {
            foreach (var condition in ReadConditions(script, "win", panel))
            {
                if (PanelWinConditions == null) WinConditions.Add(condition);
                else PanelWinConditions[panel].Add(new PanelWinCondition { _condition = condition._condition, _value = condition._value });
            }

            LoseConditions.AddRange(ReadConditions(script, "lose", panel));
        }

        ResetWinConditions();
        if (WinConditions.Count == 0) AddDefaultGoal(level);
    }

    /// <summary>Works out the move limit and the score to reach once the board stands.</summary>
    public void Prescan()
    {
        var (factor, addition) = GetMoveTuning();
        _maxMoves = 0;
        foreach (var condition in LoseConditions)
        {
            if (condition._condition == EndCondition.Timer) condition._value = RemainingSeconds;
            if (condition._condition != EndCondition.Moves) continue;
            var written = condition.Written ??= condition._value; // the same definition may be played again
            var tuned = factor != null ? (int)MathF.Floor(factor.Value * written + 0.5f) : written + addition;
            condition._value = Math.Max(tuned, Math.Min(written, 1)); // nobody could play a level without moves
            _maxMoves = condition._value;
        }

        _scoreGoal = 0;
        foreach (var condition in WinConditions)
        {
            if (condition._condition == EndCondition.Score) _scoreGoal = condition._value;
            if (condition._condition == EndCondition.Moves && (factor != null || addition != 0)) condition._value = _maxMoves;
        }

        if (RackPlay.VerifyWinnable) _bonusMoves = _maxMoves == 0 ? MovesToVerifyWith : _maxMoves;
        Recalculate();
    }

    private IEnumerable<Condition> ReadConditions(RackScript script, string stem, int panel)
    {
        foreach (var entry in script.Env.GetList(script.PanelKey(stem, panel)))
        {
            var name = entry.Split(' ')[0];
            if (!EnumUtil.TryParseEnum(name, out EndCondition kind) && !Enum.TryParse(name, out kind) || !ConditionMap.TryGetValue(kind, out var condition))
                continue;
            condition._value = ReadNumber(entry.AsSpan(name.Length).TrimStart());
            yield return condition;
        }
    }

    /// <summary>The number with which the text begins: 0 without one, -1 for one that is too large.</summary>
    private static int ReadNumber(ReadOnlySpan<char> text)
    {
        var end = text.IndexOfAnyExceptInRange('0', '9');
        if (end >= 0) text = text[..end];
        return text.IsEmpty ? 0 : int.TryParse(text, out var number) ? number : -1;
    }

    /// <summary>A level without a goal can still be played, and whoever keeps the levels hears of it.</summary>
    private void AddDefaultGoal(ProtoArcadeLevel? level)
    {
        var score = ConditionMap[EndCondition.Score];
        score._value = level?.Kind.ShowsPoints == false ? int.MaxValue : DefaultScore;
        WinConditions.Add(score);
        var name = Rack.LevelScriptName is { Length: > 0 } scriptName ? scriptName : "Unknown";
        var sample = Rack.LevelScript is { Length: > 0 } text ? text[..Math.Min(SampleLength, text.Length)] : "Unknown";
        JXDebugLog.SplunkLog(
            $"Found no win conditions, resulting in -1 Moves, for levelScript={name}; sampledLevelData={sample}", JXDebugLog.ErrorType.GameEngine);
        JXEngineNotifications.RaiseDLCPerformDataConsistencyCheckOnReload();
    }

    /// <summary>How the game's data changes the move limit: by a factor, or by a number of moves.</summary>
    private (float? Factor, int Addition) GetMoveTuning()
    {
        float? factor = null;
        var addition = 0;
        if (_rack.Exists() && _rackDef.Level is { } level)
        {
            var number = Math.Max(0, level.levelNum);
            int start = CoreRackSettings.GetSetting("leveltuning_levelstart"), end = CoreRackSettings.GetSetting("leveltuning_levelend");
            if (start <= number && (end < start || number < end))
            {
                JsonMap? changes = CoreRackSettings.GetSetting("leveltuning_MoveUpdateOverride");
                int percent = CoreRackSettings.GetSetting("leveltuning_movemodifier");
                if (changes?.GetValueOrDefault($"level {number}") is { } change && StringUtil.TryParseInvariant(change.ToString(), out long moves))
                    addition = (int)moves;
                else if (percent != 0) factor = 1 + percent / 100f;
            }
        }

        if (CoreRackSettings.ModifyMoves && CoreRackSettings.DefaultMovesModification != 0)
            factor = (factor ?? 1) + CoreRackSettings.DefaultMovesModification / 100f;
        return (factor, addition);
    }
}
