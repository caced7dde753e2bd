using static CoreRack.SeekerRackCellSorter;

namespace CoreRack;

/// <summary>What a piece is worth to a rocket, put together from all that speaks for it: the best place in the order counts.</summary>
public struct RocketRating(RackWinLose goals, bool isUrgent, int value)
{
    public int Value { get; private set; } = value;

    /// <summary>It serves a goal that isn't met yet.</summary>
    public bool IsForGoal { get; set; }

    /// <summary>What is to be collected comes earlier when few moves are left.</summary>
    public readonly SeekerSortType Collectable => isUrgent ? SeekerSortType.CollectableLM : SeekerSortType.CollectableHazard;

    public readonly bool IsAskedFor(RackWinLose.EndCondition goal) => goals.IsIncomplete(goal);

    public void Improve(SeekerSortType category) => Value = GetPriority(category, Value);

    public void Serve(RackWinLose.EndCondition goal, SeekerSortType category)
    {
        if (!IsAskedFor(goal)) return;
        Improve(category);
        IsForGoal = true;
    }
}
