namespace CoreRack;

/// <summary>Ropes between cells. A level can ask that they be worn through.</summary>
public sealed class RackFeatureRope(RackDef rackDef) : RackFeatureCellDivider(rackDef)
{
    public const string BOUNCE_TRIGGER = "bounce";
    public const string HORIZONTAL_TRIGGER = "horizontal";
    public const string LEVEL_TRIGGER = "level";

    protected override string HorizontalGridName => "rope_h";
    protected override string VerticalGridName => "rope_v";
    protected override string HorizontalDividerTemplateName => CoreRackSettings.GetSetting("RopeHorizontalDividerPrefabName");
    protected override string VerticalDividerTemplateName => CoreRackSettings.GetSetting("RopeVerticalDividerPrefabName");
    protected override string DividerConnectorTemplateName => CoreRackSettings.GetSetting("RopeDividerConnectorPrefabName");

    public override void Initialize()
    {
        base.Initialize();
        rack.Notifications.OnDividerLevelChange += OnDividerLevelChange;
        rack.Notifications.OnDividerDestroyed += OnDividerDestroyed;
        rack.Notifications.RevealCells += OnRevealCellsRevealed;
        rack.Notifications.OnFruitBounced += OnFruitBounced;
    }

    public override void Unload()
    {
        rack.Notifications.OnDividerLevelChange -= OnDividerLevelChange;
        rack.Notifications.OnDividerDestroyed -= OnDividerDestroyed;
        rack.Notifications.RevealCells -= OnRevealCellsRevealed;
        rack.Notifications.OnFruitBounced -= OnFruitBounced;
    }

    public override void SetupRack(Rack rack)
    {
        EndCondition = _rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Rope);
        PostPanelResetSetup();
    }

    /// <summary>Each panel counts its own.</summary>
    public override void PostPanelResetSetup()
    {
        if (EndCondition != null) EndCondition.Total = GetGoalCount();
    }

    public override string GetScrollingTrigger() => "rope";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds)
    {
        foreach (var (cell, dividers) in DividerMap)
            if (dividers.Horizontal.Level > 0 || dividers.Vertical.Level > 0) bounds.Add(cell);
    }

    public override int GetCurrentGoalCount() => rack.Exists() ? DividerMap.Values.Sum(static dividers => dividers.Horizontal.Level + dividers.Vertical.Level) : 0;

    /// <summary>Moves like something that a piece has hit.</summary>
    public static void Bounce(SceneObject element, CellDivider.CellDividerDef divider)
    {
        if (element.Get<Animator>() is not { } animator) return;
        animator.SetBool(HORIZONTAL_TRIGGER, divider.Direction == EDirection.Horizontal);
        animator.SetInteger(LEVEL_TRIGGER, divider.Level);
        animator.SetTrigger(BOUNCE_TRIGGER);
    }

    /// <summary>A piece has fallen onto it.</summary>
    private void OnFruitBounced(Fruit fruit, Vector2 cell)
    {
        if (!fruit.Exists() || GetDividerAtDir(cell, EDirection.Horizontal) is not { } divider || FindElement(cell, EDirection.Horizontal) is not { } element) return;
        rack.Notifications.RaiseRopeBounced();
        if (fruit.Object.Get<EffectGravityFall>() is { HasBounced: false }) Bounce(element, divider);
    }
}
