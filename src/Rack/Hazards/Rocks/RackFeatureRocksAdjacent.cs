/*
 * Reads the rocks that neighbours can break, places them and ties them to the Rocks end condition.
 * The constructor fetches that condition, Parse fills RocksA, and SetupRack places the pieces and
 * adds to the totals. Two measures run side by side: the end condition counts whole rocks, while
 * StartingGoalCount and GetCurrentGoalCount count layers.
 */
namespace CoreRack;

/// <summary>Rocks that crumble when something is cleared beside them.</summary>
public sealed class RackFeatureRocksAdjacent : RackFeature, IBringsPieces, IGivesGoal
{
    public sealed record RackDefRockA(Vector2 coord, int count);

    public static GoalKind Goal => new(RackWinLose.EndCondition.Rocks, -65, "RockHud")
    {
        Text = "WinCondition_ClearRocks", Picture = "Hazard_RocksAdjacent_1", Keys = ["rocksA"], Piece = "rockA", IsOfWholeBoard = true,
    };
    public static PieceMakers Pieces => new() { ["rockA"] = static r => RackPieceAdjacentRock.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target) };

    public RackFeatureRocksAdjacent(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Rocks);
        AutoScrollTrigger = true;
    }

    public List<RackDefRockA> RocksA { get; } = [];

    public override bool IsEnabled => RocksA.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetThings("rocksA", RackScript.OneToNine)) RocksA.Add(new RackDefRockA(coord, sign - '0'));
    }

    public override int GetGoalCount() => RocksA.Count;

    /// <summary>Curtains, the witch and the wizard bring more.</summary>
    public override int GetMostForGoal(RackScript script) =>
        RackFeatureCurtains.AreIn(script) || _rackDef.GetFeature<RackFeatureWitchDrops>() is { IsEnabled: true } || _rackDef.TargetManager.HasWizard
            ? int.MaxValue
            : GetGoalCount();

    public override void SetupRack(Rack rack)
    {
        // Set back to zero because the loop adds to it. Rocks of 2 and 3 layers raise Total by 2
        // and bring StartingGoalCount to 5.
        StartingGoalCount = 0;
        foreach (var def in RocksA)
        {
            PlacePiece(rack, def.coord, "rockA", def.count, FindTarget(rack, "rockA", def.coord));
            EndCondition!.Total++;
            StartingGoalCount += def.count;
        }
    }

    public override string GetScrollingTrigger() => "rock";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceRock);

    /// <summary>
    /// Looks only at the cells where the level placed rocks, so those that appear on other cells
    /// don't count here.
    /// </summary>
    public override int GetCurrentGoalCount() =>
        SumOfPieces(RocksA.Select(static def => def.coord), static piece => piece is RackPieceAdjacentRock ? piece.Level : 0);
}
