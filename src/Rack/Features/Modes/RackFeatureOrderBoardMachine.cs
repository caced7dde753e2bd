namespace CoreRack;

/// <summary>The sugar machine that belongs to the level; below 1 there is none.</summary>
public sealed class RackFeatureOrderBoardMachine(RackDef rackDef) : RackFeature(rackDef)
{
    private int machineId = -1;

    public override bool IsEnabled => machineId > 0;

    public override void Parse(RackScript script) => machineId = script.Env.GetInt("machineId", -1);

    public int GetMachineId() => machineId;
}
