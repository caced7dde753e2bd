namespace CoreRack;

/// <summary>How well the player is doing, and how much help that asks for.</summary>
public sealed partial class RackAI
{
    /// <summary>How steeply help grows outside the dead zone.</summary>
    private const float Steepness = 8;

    public int NumTimesCpuAssistChecked;
    public int NumTimesCpuAssistApplied;

    private ChanceLogic _currentChanceLogic = ChanceLogic.neutral;

    /// <summary>1 when the goals have come as far as the moves; more when the player is ahead.</summary>
    public float WinRatio { get; private set; }

    public float RackAnalysisValue { get; private set; }

    public float GetWinRatio(bool verbose)
    {
        int moves = _rackWinLose.GetMaxMoves(), remaining = _rackWinLose.GetMovesRemaining();
        var done = _rackWinLose.GetWinConditionData(out _, out _);
        var used = (moves - remaining) / (float)moves;
        var ratio = moves < 0 ? done / totalCpuAssistGoalPercent
            : used == done ? 1
            : done / totalCpuAssistGoalPercent / used;
        ratio += AnalyzeBoardForWin(verbose);
        if (ratio != WinRatio || verbose)
        {
            WinRatio = ratio;
            _currentChanceLogic = ToChanceLogic(CalculateCPUAssist(verbose));
        }

        TrackMove(done, used);
        return ratio;
    }

    /// <summary>How the player is doing is asked only where somebody is helped or moves are counted.</summary>
    private void UpdateHelp()
    {
        if (GetCPUAssist(_rack) || CoreRackSettings.GetSetting(CPU_ASSIST_TRACK_MOVE_SETTING)) GetWinRatio(true);
        else _currentChanceLogic = ToChanceLogic(CalculateCPUAssist(true));
    }

    public float CalculateCPUAssist(bool verbose)
    {
        NumTimesCpuAssistChecked++;
        if (!GetCPUAssist(_rack)) return NeutralDial;
        var level = GetCpuLevel(false);
        SetChanceDial(level);
        return level;
    }

    /// <summary>0 holds back, 1 helps, in the middle nothing is done.</summary>
    public float GetCpuLevel(bool verbose)
    {
        var isBehind = WinRatio <= 1 - CpuAssistDeadZoneUnder && MayAssist("cpu_sensitivity_master_losing_assist");
        var isAhead = WinRatio >= 1 + CpuAssistDeadZoneOver && MayAssist("cpu_sensitivity_master_winning_assist");
        if (!isBehind && !isAhead) return NeutralDial;
        NumTimesCpuAssistApplied++;
        if (!IsSmooth) return GetSimpleCPULevel();
        var ratio = WinRatio < 1 ? WinRatio + CpuAssistDeadZoneUnder : WinRatio - CpuAssistDeadZoneOver;
        var lead = Math.Clamp(Steepness * (ratio - 1) / (1.0001f - CpuAssistDeadZoneUnder), -1, 1); // stays above 0 for the widest zone
        return 1 - (lead + 1) / 2;
    }

    public float GetSimpleCPULevel() => WinRatio < 1 - CpuAssistDeadZoneUnder ? 1 : WinRatio > 1 + CpuAssistDeadZoneOver ? 0 : NeutralDial;

    public static ChanceLogic ToChanceLogic(float level) =>
        level == NeutralDial ? ChanceLogic.neutral : level < NeutralDial ? ChanceLogic.hurt : ChanceLogic.luck;

    private static bool MayAssist(string setting) => !IsMasterOn || (int)CoreRackSettings.GetSetting(setting) == 1;
}
