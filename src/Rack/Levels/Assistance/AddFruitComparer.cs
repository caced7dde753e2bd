/*
 * Ranks two cells by the goal state of the pieces on them: GetPriority puts a piece into one of
 * five classes, and Compare weighs the two classes.
 */
namespace CoreRack;

/// <summary>Orders cells so that the pieces least useful for the goals are replaced first.</summary>
public sealed class AddFruitComparer(Rack rack, RackTarget? target) : IComparer<Vector2>
{
    public PiecePriority GetPriority(RackPiece piece)
    {
        if (piece.RackTarget is not { } goal) return PiecePriority.NON_GOAL;
        var isSame = piece.FoodIndex == target?.BalloonDropFoodID;
        if (goal.GoalComplete) return isSame ? PiecePriority.SAME_GOAL_COMPLETE : PiecePriority.DIFFERENT_GOAL_COMPLETE;
        return isSame ? PiecePriority.SAME_GOAL_INCOMPLETE : PiecePriority.DIFFERENT_GOAL_INCOMPLETE;
    }

    public int Compare(Vector2 a, Vector2 b)
    {
        if (target == null || !rack.Exists() || rack.GetPiece(a) is not { } first || rack.GetPiece(b) is not { } second) return 0;
        // The second comes before the first here, so a sort puts the highest PiecePriority value
        // in front.
        return GetPriority(second).CompareTo(GetPriority(first));
    }
}
