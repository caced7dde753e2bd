/*
 * Collects the maker coordinates of a level, places a pot on each and ties the feature to the
 * Maker end condition. Parse must run before SetupRack, which walks through the collected
 * coordinates.
 */
namespace CoreRack;

/// <summary>Places the pots that make something of what is cleared beside them.</summary>
public sealed class RackFeatureMaker : RackFeature, IBringsPieces, IGivesGoal
{
    private readonly List<Vector2> makerCoords = [];

    public static GoalKind Goal => new(RackWinLose.EndCondition.Maker, -210, "MakerHud") { Keys = ["maker"], Piece = "maker", IsEndless = true };
    /// <summary>
    /// Pieces made here are pots. The things they send off are created by RackPieceMaker itself.
    /// </summary>
    public static PieceMakers Pieces => new() { ["maker"] = static r => RackPieceMaker.CreatePiece(r.Rack, r.X, r.Y, false) };

    public RackFeatureMaker(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Maker);

    public override bool IsEnabled => makerCoords.Count > 0;

    public override void Parse(RackScript script)
    {
        // The digit only marks the cell; its value is not kept, and pots are placed with level 0.
        foreach (var (sign, coord) in script.GetThings("maker", RackScript.OneToNine)) makerCoords.Add(coord);
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var coord in makerCoords) PlacePiece(rack, coord, "maker", 0, FindTarget(rack, "maker", coord));
    }
}
