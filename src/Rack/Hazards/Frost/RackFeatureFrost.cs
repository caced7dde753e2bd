/*
 * Puts ice on pieces as the level script says and measures how much of it is left. Parse notes the
 * layers for each cell, and LateSetupRack lays them on the pieces once these stand on the board.
 * Two measures run side by side: the goal grows by one for each frozen piece, while the starting
 * and current counts add up layers.
 */
namespace CoreRack;

/// <summary>Pieces that are frozen when the level begins.</summary>
public sealed class RackFeatureFrost : RackFeature, IGivesGoal
{
    private readonly Dictionary<Vector2, int> frostMap = [];

    public static GoalKind Goal =>
        new(RackWinLose.EndCondition.Ice, -60, "Ice") { Text = "WinCondition_ClearIce", Picture = "Hazard_Ice_1", Keys = ["frost", "curtain"] };

    public RackFeatureFrost(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Ice);
        AutoScrollTrigger = true;
    }

    public override bool IsEnabled => frostMap.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetThings("frost", RackScript.OneToNine))
        {
            // The sign is the number of layers, so a 3 gives 3. Too high a number is kept here and
            // reported by FindFaults.
            frostMap[coord] = sign - '0';
            _rackDef.GetOrMakeCell(coord);
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (frostMap.Values.Any(static layers => layers > CoreRackSettings.FrostLevels))
            yield return new LevelFault("frost", $"ice has at most {CoreRackSettings.FrostLevels} layers");
    }

    public override int GetGoalCount() => frostMap.Count;

    /// <summary>The wizard freezes more.</summary>
    public override int GetMostForGoal(RackScript script) =>
        RackFeatureCurtains.AreIn(script) || _rackDef.TargetManager.HasWizard ? int.MaxValue : GetGoalCount();

    /// <summary>The goal counts frozen pieces, the start their layers.</summary>
    public override void LateSetupRack(Rack rack)
    {
        StartingGoalCount = 0;
        foreach (var (coord, layers) in frostMap)
        {
            // Empty cells and big movers get no ice and don't count, so the goal can grow by less
            // than GetGoalCount says.
            if (rack.GetPiece(coord) is not { isPieceBigMover: false } piece) continue;
            piece.FrostCount = layers;
            EndCondition!.Total++;
            // Pieces with 1, 2 and 3 layers add 3 to Total but 6 to StartingGoalCount.
            StartingGoalCount += layers;
        }
    }

    public override string GetScrollingTrigger() => "ice";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.FrostCount > 0);

    /// <summary>
    /// Counts layers, as StartingGoalCount does, so that the two can be compared. Only the cells of
    /// the script are looked at.
    /// </summary>
    public override int GetCurrentGoalCount() => SumOfPieces(frostMap.Keys, static piece => piece.FrostCount);
}
