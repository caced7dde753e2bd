using System.Collections;

namespace CoreRack;

/// <summary>What actions share that fill a container: it flies to the goals of what is in it, or nobody wants that.</summary>
public abstract class RackActionCarryToGoals : RackActionBaseFruitUtil
{
    private int _containerFlyingCount;

    protected bool IsCarrying => _containerFlyingCount > 0;

    /// <summary>One container for each goal; the first is the filled one itself. What they carry counts when they arrive.</summary>
    protected void CarryToGoals(RackPiece container, Dictionary<RackTarget, int> goals)
    {
        RackPiece? carrier = null;
        foreach (var (goal, amount) in goals)
        {
            if (carrier == null) carrier = container;
            else rack.Show(carrier = Copy(container));
            rack.Signs.RaiseContentsShown(carrier, goal.FoodIndex);
            _containerFlyingCount++;
            FlyToSequenceCoroutine(carrier, goal, 0, 0, 0, 0, 100, _ => OnContainerToTargetBehaviorComplete(goal, amount));
        }
    }

    /// <summary>Nobody wants what is in it.</summary>
    protected IEnumerator ShrinkContainerWithFruit(RackPiece container, int foodIndex, float duration)
    {
        rack.Signs.RaiseContentsShown(container, foodIndex);
        return ShrinkAway(container, duration);
    }

    private void OnContainerToTargetBehaviorComplete(RackTarget goal, int amount)
    {
        _containerFlyingCount--;
        Count(goal, amount);
        rack.Signs.RaiseGoalCounted(goal, amount - 1);
    }

    private RackPiece Copy(RackPiece container)
    {
        var (x, y) = ((int)container.Position.X, (int)container.Position.Y);
        if (!container.isPieceDragger) return RackPieceBarrel.CreatePiece(rack, x, y, null);
        var crate = RackPieceDragger.CreatePiece(rack, x, y, 1, null, false);
        crate.WasFinalCollectableValueTaken = true;
        return crate;
    }
}
