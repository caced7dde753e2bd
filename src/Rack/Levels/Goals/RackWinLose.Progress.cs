namespace CoreRack;

/// <summary>Weighing the goals.</summary>
public sealed partial class RackWinLose
{
    private readonly List<float> _progress = [];
    private int _numerator;
    private int _numeratorUnclamped;
    private int _denominator;

    public int GoalTotal { get; private set; }
    public int GoalCurrent { get; private set; }
    public int GoalCurrentClamped { get; private set; }

    private int RemainingSeconds => (int)((_rack.OrNull()?.TimerSecondsRemaining ?? 0) + 0.999f);
    private int BoardScore => _rack.OrNull()?.Score ?? 0;

    /// <summary>Decides win or loss: -1 when the level is over, else how far the goals have come.</summary>
    public float Recalculate()
    {
        if (IsOver) return -1;
        var progress = ProcessWinConditions(out var met);
        if (met >= 1 && met == WinConditions.Count)
        {
            if (IsLastPanel)
            {
                WinState = WinStateEnum.Win; // also with the last move: the win comes before the loss
                _rack.OrNull()?.Signs.RaiseDecided(true);
                return -1;
            }

            WinConditionsCompleted++;
        }

        foreach (var condition in LoseConditions)
        {
            if (!Test(condition)) continue;
            if (condition._condition == EndCondition.Moves) SetLoseState(LossReasonStateEnum.OutOfMoves);
            else if (condition._condition == EndCondition.TilesAgainst) SetLoseState(LossReasonStateEnum.Tiles);
            else WinState = WinStateEnum.Lose;
            return -1;
        }

        return progress;
    }

    /// <summary>All goals of the last panel are met, though the level isn't over yet.</summary>
    public bool IsWinPending()
    {
        ProcessWinConditions(out var met);
        return met >= 1 && met == WinConditions.Count && IsLastPanel;
    }

    /// <summary>The last goal decides, not the fruit that still falls after it.</summary>
    public void TellWhenGoalsAreMet()
    {
        if (!_isWonTold && IsWinPending() && !WinConditions.Exists(static goal => CanBeUndone(goal._condition))) TellWon();
    }

    /// <summary>
    /// Whether a condition is met; its progress is then at hand in the numerator and the denominator. While somebody tries a move nothing is met: the
    /// level would be over.
    /// </summary>
    public bool Test(Condition? condition) => condition != null && Count(condition) && !_rack!.Host.IsTryingAMove;

    public float GetFraction() =>
        _denominator > 0 ? _numerator / (float)_denominator
        : _scoreGoal >= 1 ? BoardScore / (float)_scoreGoal
        : 0;

    public int GetNumerator() => _denominator < 1 ? BoardScore : _numerator;
    public int GetDenominator() => _denominator < 1 ? _scoreGoal : _denominator;

    /// <summary>How far the goal at this place of the list has come, up to 1.</summary>
    public float GetProgress(int index) => (uint)index < (uint)_progress.Count ? _progress[index] : 0;

    /// <summary>The mean progress of the goals with the counts behind it; -1 when the level is over.</summary>
    public float GetWinConditionData(out int currentCollected, out int maxCollectable, bool overrideIsOverCheck = false)
    {
        currentCollected = maxCollectable = 0;
        if (IsOver && !overrideIsOverCheck) return -1;
        var sum = 0f;
        foreach (var condition in WinConditions)
        {
            Test(condition);
            currentCollected += GetNumerator();
            maxCollectable += GetDenominator();
            sum += GetFraction();
        }

        return sum / WinConditions.Count;
    }

    /// <summary>What holds now may not hold any more when the turn ends, so it is weighed anew then.</summary>
    private static bool CanBeUndone(EndCondition condition) =>
        condition is EndCondition.Moves or EndCondition.Timer or EndCondition.Hourglass or EndCondition.TilesFor or EndCondition.TilesAgainst;

    private bool IsLastPanel => !_rackDef.IsPanelLevel || _rackDef.CurrentPanel + 1 >= _rackDef.PanelCount;

    private bool Count(Condition condition)
    {
        switch (condition._condition)
        {
            case EndCondition.Score: return Reaches(condition._value, BoardScore);
            case EndCondition.Collect:
                Reaches(_rackDef.TargetManager._collectTotal, _rack.OrNull()?.GetCollectedCount(false) ?? 0);
                _numerator = _rack.OrNull()?.GetCollectedCount(true) ?? 0;
                return _denominator > 0 && _numerator >= _denominator;
            case EndCondition.Moves:
                Reaches(condition._value + _bonusMoves, GetMove());
                _numerator = _numeratorUnclamped;
                return _denominator > 0 && _numerator >= _denominator;
            case EndCondition.Timer:
                _denominator = 0;
                _numerator = _numeratorUnclamped = RemainingSeconds;
                return _numerator == 0;
            case EndCondition.Hourglass: return true;
            default: return Reaches(condition._value > 0 ? condition._value : condition.Total, condition.Cleared);
        }
    }

    private bool Reaches(int goal, int count)
    {
        _denominator = goal;
        _numeratorUnclamped = count;
        _numerator = Math.Min(count, goal);
        return goal > 0 && _numerator >= goal;
    }

    private float ProcessWinConditions(out int met)
    {
        met = 0;
        GoalTotal = GoalCurrent = GoalCurrentClamped = 0;
        var sum = 0f;
        if (_progress.Count != WinConditions.Count)
        {
            _progress.Clear();
            foreach (var _ in WinConditions) _progress.Add(0);
        }

        for (var i = 0; i < WinConditions.Count; i++)
        {
            if (Test(WinConditions[i])) met++;
            sum += _progress[i] = GetFraction();
            var goal = GetDenominator();
            GoalTotal += goal;
            GoalCurrent += _denominator < 1 ? BoardScore : _numeratorUnclamped;
            GoalCurrentClamped += Math.Min(GetNumerator(), goal);
        }

        return sum / WinConditions.Count;
    }
}
