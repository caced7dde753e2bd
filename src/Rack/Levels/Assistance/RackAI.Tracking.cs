/*
 * Tallies how new pieces were chosen and reports it through the rack's host. CountChoice and
 * CountPlacement add to tables whose row is the chance logic in force at that moment, and Track
 * sends one record per row when the level ends. TrackMove is called from GetWinRatio and reports
 * progress move by move. Each report depends on its own setting, but the tallies grow regardless.
 */
namespace CoreRack;

/// <summary>Notes on what the assistance did, for those who tune levels.</summary>
public sealed partial class RackAI
{
    public const string CPU_ASSIST_TRACK_MOVE_SETTING = "cpu_assist_tracking_move";
    public const string CPU_ASSIST_TRACK_LEVEL_SETTING = "cpu_assist_tracking_level_end";
    public const string CPU_ASSIST_TRACK_TYPE_SETTING = "cpu_assist_tracking_type";

    /// <summary>
    /// Relies on luck being the highest value of ChanceLogic: 2 + 1 gives three rows.
    /// </summary>
    private const int Logics = (int)ChanceLogic.luck + 1;

    private readonly int[,] _choiceCounter = new int[Logics, (int)eResultChoiceId.UseHopper + 1];
    private readonly int[,] _forceMatchCount = new int[Logics, Kinds];
    private readonly int[,] _forcePatternCount = new int[Logics, Kinds];
    private int _currentMove;

    /// <summary>At the end of a level: how often each result came about while the player was behind, even and ahead.</summary>
    public void Track()
    {
        if (_rack.AfterDesperate || !CoreRackSettings.GetSetting(CPU_ASSIST_TRACK_LEVEL_SETTING)) return;
        for (var logic = ChanceLogic.hurt; logic <= ChanceLogic.luck; logic++)
        {
            // Matches are listed from Match_3 on, leaving out Invalid and TwoInRow; patterns start
            // one kind earlier, at TwoInRow.
            RackCount(_rack, $"how_level_ended_{logic}", Join(_choiceCounter, logic, 0), Join(_forceMatchCount, logic, (int)ePatternId.Match_3),
                Join(_forcePatternCount, logic, (int)ePatternId.TwoInRow), "", 1);
        }
    }

    public static void RackCount(Rack rack, string counter, string phylum, string classValue, string family, string milestone, int val)
    {
        if (!rack.Exists()) return;
        var level = rack.RackDef.LevelName;
        var played = rack.Host.GetLevelPlayedCount(level);
        rack.Host.TrackCount(counter, level, phylum, classValue, family, $"{played}", milestone, val);
    }

    /// <summary>
    /// The cast cuts off the fraction instead of rounding: 0.875 gives "87".
    /// </summary>
    public static string ToPercent(float value) => $"{(int)(value * 100)}";

    private static string Join(int[,] counts, ChanceLogic logic, int first) =>
        string.Join('_', Enumerable.Range(first, counts.GetLength(1) - first).Select(i => counts[(int)logic, i]));

    private void TrackMove(float done, float used)
    {
        // GetWinRatio can run several times in a move, so only the first call for a new move count
        // goes on. As _currentMove starts at 0, nothing is sent before the first move.
        if (_rack.AfterDesperate || _rack.MoveCount == _currentMove) return;
        _currentMove = _rack.MoveCount;
        if (!CoreRackSettings.GetSetting(CPU_ASSIST_TRACK_MOVE_SETTING)) return;
        RackCount(_rack, "cpu_assist_move", ToPercent(done), ToPercent(used), ToPercent(RackAnalysisValue), $"{_currentChanceLogic}", _currentMove);
    }

    private void CountChoice(eResultChoiceId choice) => _choiceCounter[(int)_currentChanceLogic, (int)choice]++;

    private void CountPlacement(ePatternId kind, bool isMatch)
    {
        CountChoice(isMatch ? eResultChoiceId.ForceMatch : eResultChoiceId.ForcePattern);
        (isMatch ? _forceMatchCount : _forcePatternCount)[(int)_currentChanceLogic, (int)kind]++;
    }
}
