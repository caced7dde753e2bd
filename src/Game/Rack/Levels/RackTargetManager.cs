namespace CoreRack;

/// <summary>Reads what a level asks the player to collect and keeps the goals of the running board.</summary>
public sealed partial class RackTargetManager
{
    public const string TARGET = "target";

    /// <summary>The sum of the goals in play that win the level.</summary>
    public int _collectTotal;

    public int _collectCleared;

    public List<int> PanelCollectTotal = [];

    private readonly RackDef _rackDef;

    public RackTargetManager(RackDef rackDef) => _rackDef = rackDef;

    public List<RackDefTarget> TargetDefs { get; set; } = [];
    public List<List<RackDefTarget>> PanelTargetDefs { get; set; } = [];

    /// <summary>The goals in play: on a level of several panels those of the current one.</summary>
    public List<RackTarget>? Targets { get; set; } = [];

    public List<List<RackTarget>>? PanelTargets { get; set; } = [];
    public string? ExtraTarget { get; set; }

    public void GetTargets(RackScript script, ProtoArcadeLevel? level) => throw new NotImplementedException();
    public void SetupTargets(Rack? rack) => throw new NotImplementedException();
    public void RefreshTargets(Rack rack) => throw new NotImplementedException();
    public List<RackTarget>? GetCurrentPanelTargets() => throw new NotImplementedException();
    public bool HasTargetWithSpriteName(string name) => throw new NotImplementedException();
    public bool HasTargetWithClassName(string name) => throw new NotImplementedException();
    public static RackTarget? GetTargetFromFoodIndex(List<RackTarget> targets, int foodIndex) => throw new NotImplementedException();
    public void EndOfTurnReset() => throw new NotImplementedException();
    public void Initialize() { }
    public void Unload() => throw new NotImplementedException();
}
