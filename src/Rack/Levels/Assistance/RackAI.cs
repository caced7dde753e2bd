namespace CoreRack;

/// <summary>
/// Chooses the colours of new pieces. It never invents one: it places the colours that are due anyway, so that they help who
/// falls behind, and neither help nor surprise who is far ahead.
/// </summary>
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
        /// <summary>The player is ahead.</summary>
        hurt = 0,
        neutral = 1,

        /// <summary>The player falls behind.</summary>
        luck = 2,
    }

    private const string MasterSetting = "cpu_sensitivity_master_cpu_assistance";
    private const float NeutralDial = 0.5f;

    /// <summary>It outlasts the level, until the next one begins.</summary>
    private static bool _CPUAssistEnabled;

    private readonly Chances Chance = new();
    private readonly Chances MinChance = new();
    private readonly Chances MidChance = new();
    private readonly Chances MaxChance = new();
    private RackRulesSetup? InitialRackSetup;

    /// <summary>0 takes the least helpful chances, 1 the most helpful.</summary>
    private float _chanceLerpValue = NeutralDial;

    private float totalCpuAssistGoalPercent = 1;
    private int _minPiecesForHighClear = 12;
    private int _minPiecesUsedForSwizzle = 10;

    public RackAI(Rack rack) : base(rack)
    {
        _sets = PatternSets.For(rack);
        _board = _sets.Board;
        ListPatternsByKind();
    }

    /// <summary>Shifts the dial for good.</summary>
    public float MLCpuAssistBlendModifier { get; set; }

    public float PlayerCpuAssistGoalPercent { get; set; }
    public float RackCpuAssistGoalPercent { get; set; }

    /// <summary>How far around an even game nobody is helped or held back.</summary>
    public float CpuAssistDeadZoneUnder { get; private set; }
    public float CpuAssistDeadZoneOver { get; private set; }

    private static bool IsMasterOn => CoreRackSettings.GetSetting(MasterSetting);
    private static bool IsSmooth => (int)CoreRackSettings.GetSetting("cpu_sensitivity_master_blend") == 1;

    public void Initialize()
    {
        if (GameInSwipeMode) PatternsList[(int)ePatternId.Match_3] = _threeInRowDragPatterns;
        SetupDefaultChances();
        PlayerCpuAssistGoalPercent = 0;
        RackCpuAssistGoalPercent = _rackRules.CpuAssistGoalPercent / 100f;
        MLCpuAssistBlendModifier = _rackRules.MLCpuAssistGoalPercentModifier / 100f;
        if ((int)CoreRackSettings.GetSetting(MasterSetting) != 0)
            MLCpuAssistBlendModifier += (int)CoreRackSettings.GetSetting("cpu_sensitivity_master_modifier") / 100f;
        UpdateGoalPercent();
        CpuAssistDeadZoneUnder = getDataValue("dead_zone_under");
        CpuAssistDeadZoneOver = getDataValue("dead_zone_over");
        _minPiecesForHighClear = FindData("min_pieces_for_high_clear")?.value ?? _minPiecesForHighClear;
        _minPiecesUsedForSwizzle = FindData("min_pieces_used_for_swizzle")?.value ?? _minPiecesUsedForSwizzle;
        _excludeColorIndicies = _rack.ColorSet.GetExcludeIndicies();
        SetupPlayerAid();
        EnableCPUAssist(_rack, (int)CoreRackSettings.GetSetting(MasterSetting) != 0, "");
        SetupChanceLerpValue();
        NumTimesCpuAssistApplied = NumTimesCpuAssistChecked = 0;
        _rack.Notifications.RaiseRackAiInitialized();
    }

    /// <summary>Turns the dial and blends the chances by it; without smooth blending it only knows its ends and the middle.</summary>
    public void SetChanceDial(float value)
    {
        var dial = Math.Clamp(MLCpuAssistBlendModifier + value, 0, 1);
        _chanceLerpValue = dial;
        if (IsSmooth) Chance.Lerp3(MinChance, MidChance, MaxChance, dial);
        else
        {
            if (dial != NeutralDial) _chanceLerpValue = dial < NeutralDial ? 0 : 1;
            Chance.Copy(dial == NeutralDial ? MidChance : dial < NeutralDial ? MinChance : MaxChance);
        }

        _rack.InputLog.OrNull()?.InputSetChance();
        _rack.Notifications.RaiseAIChanceAltered(dial);
    }

    public float GetChanceDial() => _chanceLerpValue;

    public static void EnableCPUAssist(Rack rack, bool flag, string trackString)
    {
        _CPUAssistEnabled = flag;
        if (trackString.Length > 0 && CoreRackSettings.GetSetting(CPU_ASSIST_TRACK_TYPE_SETTING) && rack.Exists())
            RackCount(rack, "cpu_assist", trackString, $"{rack.MoveCount}", rack.Rules.explosivenessTemplate, "", 1);
    }

    /// <summary>Nobody is helped against an opponent.</summary>
    public static bool GetCPUAssist(Rack rack) => _CPUAssistEnabled && !(rack.Exists() && rack.RackDef is { IsVersusLevel: true });

    /// <summary>Help may start sooner, never later.</summary>
    public void SetCpuAssistDeadZoneUnder(float value) => CpuAssistDeadZoneUnder = Math.Min(CpuAssistDeadZoneUnder, value);

    /// <summary>The game may hold back later, never sooner.</summary>
    public void SetCpuAssistDeadZoneOver(float value) => CpuAssistDeadZoneOver = Math.Max(CpuAssistDeadZoneOver, value);

    private void SetupDefaultChances()
    {
        MinChance.Read(_rackRules.MinSecondaries);
        MidChance.Read(_rackRules.MidSecondaries);
        MaxChance.Read(_rackRules.MaxSecondaries);
        Chance.Lerp3(MinChance, MidChance, MaxChance, _chanceLerpValue);
        InitialRackSetup = _rackRules.InitialRackSetup;
    }

    private void SetupPlayerAid()
    {
        if (PlayerAssistanceManager.IsPlayerAidEnabled) MLCpuAssistBlendModifier = PlayerAssistanceManager.LAPSED_PLAYER_CPU_VALUE;
        if (PlayerAssistanceManager.LevelAttemptsPlayerAid) MLCpuAssistBlendModifier = PlayerAssistanceManager.LEVEL_ATTEMPTS_PLAYER_CPU_VALUE;
    }

    private void SetupChanceLerpValue() => _chanceLerpValue = Math.Clamp(MLCpuAssistBlendModifier + NeutralDial, 0, 1);

    /// <summary>A level that sets no goal share counts as one that sets it whole.</summary>
    private void UpdateGoalPercent()
    {
        totalCpuAssistGoalPercent = PlayerCpuAssistGoalPercent + RackCpuAssistGoalPercent;
        if (totalCpuAssistGoalPercent == 0) totalCpuAssistGoalPercent = 1;
    }

    private static ProtoCpuAssist? FindData(string id) => JXProtoDatabase.GetDataByTypeAndId<ProtoCpuAssist>(id);

    private static float getDataValue(string id) => (FindData(id)?.value ?? 0) / 100f;
}
