namespace CoreRack;

/// <summary>The rules of a level that aren't on its board: how it is played, and how the refill helps or holds back.</summary>
public sealed class RackRules
{
    private const int _dummyDefaultScore = 100;

    private List<int> _chainScores = [100];

    public string explosivenessTemplate = "";

    public int SwipeMinimumLength { get; set; } = 1;
    public bool SwipeUndoShortcuts { get; set; } = true;
    public bool AutoConnectTwoAhead { get; set; } = true;
    public bool HudClampGoalCounts { get; set; }
    public RackRulesSecondaries MinSecondaries { get; set; } = new();
    public RackRulesSecondaries MidSecondaries { get; set; } = new();
    public RackRulesSecondaries MaxSecondaries { get; set; } = new();
    public RackRulesSetup? InitialRackSetup { get; set; }
    public int CpuAssistGoalPercent { get; set; }
    public int MLCpuAssistGoalPercentModifier { get; set; }
    public RackRulesSetup SetupRules { get; set; } = new();
    public RackEnums.InputMode InputMode { get; set; } = RackEnums.InputMode.Swap;

    public void ParseScript(RackScript script) => throw new NotImplementedException();
    public Env? GetSecondaryRulesFromTemplate(string name) => throw new NotImplementedException();
    public ProtoLevelCascadeRules? GetCascadeRulesByName(string name) => throw new NotImplementedException();
    public string? GetCascadeRulesScript(ProtoLevelCascadeRules rules) => throw new NotImplementedException();
    public void Initialize(Rack rack) => throw new NotImplementedException();

    public void SetChainScores(List<int> scores) => _chainScores = scores;

    public int GetChainValue(int n, bool dragging)
    {
        if (_chainScores.Count == 0) return _dummyDefaultScore;
        return _chainScores[dragging ? Math.Clamp(n, 0, _chainScores.Count - 1) : 0];
    }
}
