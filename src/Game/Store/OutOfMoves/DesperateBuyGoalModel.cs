using EndCondition = CoreRack.RackWinLose.EndCondition;

/// <summary>One goal of the running level, whatever it counts.</summary>
public class DesperateBuyGoalModel(EndCondition endConditionDef, Rack rack)
{
    protected readonly EndCondition _endConditionDef = endConditionDef;
    protected readonly Rack _rack = rack;

    public RackWinLose.Condition? GetEndCondition() => _rack.WinLose.FindWinCondition(_endConditionDef);
    public virtual RackTarget.CollectType GetCollectType() => RackTarget.CollectType.FlyTo;
    public virtual int GetProgressVal() => GetEndCondition()?.Cleared ?? 0;
    public virtual int GetGoalVal() => GetEndCondition() is { } condition ? condition._value > 0 ? condition._value : condition.Total : 0;
    public virtual bool IsWinCondition() => true;

    /// <summary>None without a board.</summary>
    public static DesperateBuyGoalModel[]? CreateModelsList(Rack? rack)
    {
        if (!rack.Exists()) return null;
        var models = new List<DesperateBuyGoalModel>();
        if (GoalPresentationManager.Instance.OrNull() != null)
            models.AddRange(
                GoalPresentationManager.goalInfos.Where(info => rack.WinLose.HasWinCondition(info.condition))
                    .Select(info => new DesperateBuyGoalModel(info.condition, rack)));
        if (rack.RackDef.GetFeature<RackFeatureTiles>() != null && rack.WinLose.HasWinCondition(EndCondition.TilesFor))
            models.Add(new DesperateBuyGoalModelTiles(rack));
        else if (models.Count == 0 && !rack.WinLose.HasWinCondition(EndCondition.Collect)) return [];
        models.AddRange((rack.Targets ?? []).Where(static target => target.Goal > 0).Select(target => new DesperateBuyGoalModelCollect(rack, target)));
        return [.. models];
    }

    /// <summary>What of it has been gathered so far; none where there is no sugar to be won.</summary>
    public static DesperateBuyGoalModel? GetSugarModel(Rack? rack) =>
        rack.Exists() && rack.IsSugarLevel() && rack.Targets?.FirstOrDefault(static target => target.IsSugarTarget) is { } sugar
            ? new DesperateBuyGoalModelSugar(rack, sugar)
            : null;
}

/// <summary>A kind of piece that is to be collected.</summary>
public class DesperateBuyGoalModelCollect(Rack rack, RackTarget rackTarget) : DesperateBuyGoalModel(EndCondition.Collect, rack)
{
    public override RackTarget.CollectType GetCollectType() => rackTarget.CollectMethod;
    public override int GetProgressVal() => rackTarget.Counter;
    public override int GetGoalVal() => rackTarget.Goal;
    public override bool IsWinCondition() => rackTarget.IsWinCondition;
}

public class DesperateBuyGoalModelSugar(Rack rack, RackTarget rackTarget) : DesperateBuyGoalModel(EndCondition.None, rack)
{
    public override int GetProgressVal() => rackTarget.CollectedCount;
}

/// <summary>Tiles that the player has taken for himself.</summary>
public class DesperateBuyGoalModelTiles(Rack rack) : DesperateBuyGoalModel(EndCondition.TilesFor, rack)
{
}
