using System.Numerics;

namespace CoreRack;

/// <summary>Chooses the colours of new pieces: it helps who falls behind and holds back who is far ahead.</summary>
public sealed partial class RackAI : RackBaseHelper
{
    public enum ePatternId
    {
        Invalid = 0,
        TwoInRow = 1,
        Match_3 = 2,
        Match_Square = 3,
        Match_4 = 4,
        Match_LT = 5,
        Match_5 = 6,
    }

    public enum eResultChoiceId
    {
        /// <summary>A ready-made match.</summary>
        ForceMatch = 0,

        /// <summary>A match that is one swap away.</summary>
        ForcePattern = 1,

        /// <summary>Neither a match nor a near one.</summary>
        RemovePatterns = 2,

        /// <summary>The colours as the queue holds them.</summary>
        UseHopper = 3,
    }

    public enum ChanceLogic
    {
        hurt = 0,
        neutral = 1,
        luck = 2,
    }

    public float WinRatio => throw new NotImplementedException();
    public float RackAnalysisValue => throw new NotImplementedException();
    public float MLCpuAssistBlendModifier { get; set; }
    public float PlayerCpuAssistGoalPercent { get; set; }
    public float RackCpuAssistGoalPercent { get; set; }
    public float CpuAssistDeadZoneUnder => throw new NotImplementedException();
    public float CpuAssistDeadZoneOver => throw new NotImplementedException();
    public int NumTimesCpuAssistChecked;
    public int NumTimesCpuAssistApplied;

    public void Initialize() => throw new NotImplementedException();
    public List<int> Solve() => throw new NotImplementedException();
    public float GetWinRatio(bool verbose) => throw new NotImplementedException();
    public float CalculateCPUAssist(bool verbose) => throw new NotImplementedException();
    public float GetCpuLevel(bool verbose) => throw new NotImplementedException();
    public float GetSimpleCPULevel() => throw new NotImplementedException();
    public void SetChanceDial(float value) => throw new NotImplementedException();
    public float GetChanceDial() => throw new NotImplementedException();
    public float GetMlValue() => MLCpuAssistBlendModifier;
    public static void EnableCPUAssist(bool flag, string trackString) => throw new NotImplementedException();
    public static bool GetCPUAssist() => throw new NotImplementedException();
    public void SetCpuAssistDeadZoneUnder(float value) => throw new NotImplementedException();
    public void SetCpuAssistDeadZoneOver(float value) => throw new NotImplementedException();
    public void Track() => throw new NotImplementedException();
    public static void RackCount(string counter, string phylum, string classValue, string family, string milestone, int val) => throw new NotImplementedException();

    public void SetupFromList(Dictionary<Vector2, int> movedPieces, List<Vector2> newCells, List<int>? predefinedColors) => throw new NotImplementedException();
    public List<int> SolveInitialScreen() => throw new NotImplementedException();
    public List<int> SolveInitialScreenUseHopper() => throw new NotImplementedException();
    public bool ShuffleBoard(out List<int> colors) => throw new NotImplementedException();
    public float AnalyzeBoardForWin(bool verbose) => throw new NotImplementedException();
}
