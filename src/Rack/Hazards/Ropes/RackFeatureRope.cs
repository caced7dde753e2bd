namespace CoreRack;

/// <summary>Ropes between cells. A level can ask that they be worn through.</summary>
public sealed class RackFeatureRope : RackFeatureCellDivider, IGivesGoal
{
    public static GoalKind Goal => new(RackWinLose.EndCondition.Rope, -180, "RopeGoal") { Keys = ["rope_"] };

    public RackFeatureRope(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Rope);

    protected override string HorizontalGridName => "rope_h";
    protected override string VerticalGridName => "rope_v";

    public override void Initialize()
    {
        base.Initialize();
        rack.Notifications.OnDividerDestroyed += OnDividerDestroyed;
    }

    public override void Unload() => rack.Notifications.OnDividerDestroyed -= OnDividerDestroyed;

    public override void SetupRack(Rack rack) => PostPanelResetSetup();

    /// <summary>Each panel counts its own.</summary>
    public override void PostPanelResetSetup()
    {
        if (EndCondition != null) EndCondition.Total = GetGoalCount();
    }

    public override int GetMostForGoal(RackScript script) => PanelDividerCount.Sum();

    public override string GetScrollingTrigger() => "rope";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds)
    {
        foreach (var (cell, dividers) in DividerMap)
            if (dividers.Horizontal.Level > 0 || dividers.Vertical.Level > 0) bounds.Add(cell);
    }

    public override int GetCurrentGoalCount() =>
        rack.Exists() ? DividerMap.Values.Sum(static dividers => dividers.Horizontal.Level + dividers.Vertical.Level) : 0;
}
