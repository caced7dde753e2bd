using System.Collections;

namespace CoreRack;

/// <summary>Takes a level off the dividers at a cell; one level in a collapse, however much is cleared beside them.</summary>
public class RackActionConsumeCellDivider : RackAction
{
    public enum CellDividerConsumeType
    {
        AllSides = 0,

        /// <summary>The one between two cells.</summary>
        SideMatched = 1,

        Vertical = 2,
        Horizontal = 3,
    }

    protected RackFeatureCellDivider? _cellDividerFeature;

    private CellDividerConsumeType _clearType;
    private Vector2 _from = new(-1, -1);
    private Vector2 _to = new(-1, -1);
    private bool _clearAllLevelsInstantly;
    private float _popDelay;

    /// <summary>The goal for which a destroyed one counts.</summary>
    protected virtual RackWinLose.EndCondition DividerEndCondition => RackWinLose.EndCondition.None;

    public override void InitParams(object?[] args)
    {
        if (args.Length > 0) _clearType = (CellDividerConsumeType)args[0]!;
        if (args.Length > 1) _from = (Vector2)args[1]!;
        if (args.Length > 2) _to = (Vector2)args[2]!;
        if (args.Length > 3) _clearAllLevelsInstantly = (bool)args[3]!;
        if (args.Length > 4) _popDelay = (float)args[4]!;
    }

    protected override void Setup()
    {
        base.Setup();
        _cellDividerFeature = rack.RackDef.GetFeature<RackFeatureCellDivider>();
    }

    protected override IEnumerator DoAction()
    {
        if (_popDelay > 0) yield return new WaitForSeconds(_popDelay);
        else yield return null;
        if (_cellDividerFeature != null)
            foreach (var divider in FindDividers(_cellDividerFeature)) ConsumeRopeLevel(_cellDividerFeature, divider);
        OnActionComplete();
    }

    private IEnumerable<RackFeatureCellDivider.CellDivider.CellDividerDef> FindDividers(RackFeatureCellDivider feature)
    {
        if (_clearType == CellDividerConsumeType.AllSides) return feature.GetSurroundingDividerDef(_from);
        var divider = _clearType switch
        {
            CellDividerConsumeType.SideMatched => feature.GetDividerDefBetween(_from, _to),
            CellDividerConsumeType.Vertical => feature.GetDividerAtDir(_from, RackFeatureCellDivider.EDirection.Vertical),
            _ => feature.GetDividerAtDir(_from, RackFeatureCellDivider.EDirection.Horizontal),
        };
        return divider == null ? [] : [divider];
    }

    private void ConsumeRopeLevel(RackFeatureCellDivider feature, RackFeatureCellDivider.CellDivider.CellDividerDef divider)
    {
        if (divider.Level <= 0 || !feature.CanConsumeDividerAtCoord(divider.Position, divider.Direction)) return;
        if (divider.MatchTriggered == rack.CollapseCountThisTurn && !_clearAllLevelsInstantly) return;
        divider.MatchTriggered = rack.CollapseCountThisTurn;
        divider.Level = _clearAllLevelsInstantly ? 0 : divider.Level - 1;
        if (divider.Level == 0)
        {
            rack.WinLose.IncrementCleared(DividerEndCondition, 1);
            rack.Notifications.RaiseOnDividerDestroyed(divider.Position, divider.Direction);
        }

        rack.Notifications.RaiseOnDividerLevelChange(divider.Position, divider.Level, divider.Direction);
    }
}
