/*
 * Waits, picks the dividers that a cleared cell affects and lowers their levels. Setup finds the
 * feature, FindDividers turns the clear type into definitions, and ConsumeRopeLevel changes each
 * one and tells the rest of the game. Derived actions supply another feature and the goal that a
 * destroyed divider counts for.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Takes a level off the dividers at a cell; one level in a collapse, however much is cleared beside them.</summary>
public class RackActionConsumeCellDivider(
    RackActionConsumeCellDivider.CellDividerConsumeType clearType, Vector2 from, Vector2 to, bool clearAllLevelsInstantly, float popDelay) : RackAction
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

    /// <summary>The goal for which a destroyed one counts.</summary>
    protected virtual RackWinLose.EndCondition DividerEndCondition => RackWinLose.EndCondition.None;

    protected override void Setup()
    {
        base.Setup();
        _cellDividerFeature = rack.RackDef.GetFeature<RackFeatureCellDivider>();
    }

    protected override IEnumerator DoAction()
    {
        // Without a delay it still waits one step of the coroutine before it touches a divider.
        if (popDelay > 0) yield return new WaitForSeconds(popDelay);
        else yield return null;
        if (_cellDividerFeature != null)
            foreach (var divider in FindDividers(_cellDividerFeature)) ConsumeRopeLevel(_cellDividerFeature, divider);
        // Reached without a feature as well, so the action still completes.
        OnActionComplete();
    }

    private IEnumerable<RackFeatureCellDivider.CellDivider.CellDividerDef> FindDividers(RackFeatureCellDivider feature)
    {
        // Only SideMatched uses the second cell; the other types work from the first alone.
        if (clearType == CellDividerConsumeType.AllSides) return feature.GetSurroundingDividerDef(from);
        var divider = clearType switch
        {
            CellDividerConsumeType.SideMatched => feature.GetDividerDefBetween(from, to),
            CellDividerConsumeType.Vertical => feature.GetDividerAtDir(from, RackFeatureCellDivider.EDirection.Vertical),
            _ => feature.GetDividerAtDir(from, RackFeatureCellDivider.EDirection.Horizontal),
        };
        return divider == null ? [] : [divider];
    }

    private void ConsumeRopeLevel(RackFeatureCellDivider feature, RackFeatureCellDivider.CellDivider.CellDividerDef divider)
    {
        if (divider.Level <= 0 || !feature.CanConsumeDividerAtCoord(divider.Position, divider.Direction)) return;
        // MatchTriggered holds the number of the collapse that last hit the divider. At level 3,
        // two hits in collapse 2 leave level 2, and a hit in collapse 3 leaves 1. Clearing all
        // levels at once passes this check.
        if (divider.MatchTriggered == rack.CollapseCountThisTurn && !clearAllLevelsInstantly) return;
        divider.MatchTriggered = rack.CollapseCountThisTurn;
        // The new level is stored before the notifications go out, because knots are redrawn from
        // the stored level and not from the one passed along.
        divider.Level = clearAllLevelsInstantly ? 0 : divider.Level - 1;
        if (divider.Level == 0)
        {
            rack.WinLose.IncrementCleared(DividerEndCondition, 1);
            rack.Notifications.RaiseOnDividerDestroyed(divider.Position, divider.Direction);
        }

        rack.Notifications.RaiseOnDividerLevelChange(divider.Position, divider.Level, divider.Direction);
    }
}
