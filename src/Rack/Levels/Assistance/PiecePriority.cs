namespace CoreRack;

/// <summary>How much the piece on a cell is worth for the goals; the higher, the sooner it may be replaced.</summary>
public enum PiecePriority
{
    SAME_GOAL_INCOMPLETE = 0,
    DIFFERENT_GOAL_INCOMPLETE = 1,
    SAME_GOAL_COMPLETE = 2,
    DIFFERENT_GOAL_COMPLETE = 3,
    NON_GOAL = 4,
}
