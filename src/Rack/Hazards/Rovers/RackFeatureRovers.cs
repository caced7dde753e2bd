using System.Collections;

namespace CoreRack;

/// <summary>Carts that burrow into a neighbouring cell after each move, until they have been hit often enough.</summary>
public sealed class RackFeatureRovers : RackFeature, IBringsPieces, IGivesGoal
{
    public const int MAX_LEVEL = 3;

    private readonly List<(Vector2 Coord, int Level)> rovers = [];

    /// <summary>By panel: how likely each level is for those that come in later.</summary>
    private readonly List<List<int>> dropLevelWeights = [];

    public static GoalKind Goal =>
        new(RackWinLose.EndCondition.Rovers, -190, "RoverHud") { Text = "WinCondition_ClearRovers", Keys = ["rover"], Piece = "rover", IsOfWholeBoard = true };
    public static PieceMakers Pieces => new() { ["rover"] = static r => RackPieceRover.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target) };

    public RackFeatureRovers(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Rovers);

    /// <summary>The board has had some. Most never have.</summary>
    public bool HasCome { get; set; }

    public override bool IsEnabled => rovers.Count > 0 || HasCome && rack.OrNull()?.PieceManager.OrNull()?.GetPiecesOfType<RackPieceRover>(true).Count > 0;

    /// <summary>For a rover that comes in during the game.</summary>
    public static int GetRandomLevel(Rack rack)
    {
        if (rack.OrNull()?.RackDef is not { } rackDef
            || rackDef.GetFeature<RackFeatureRovers>()?.dropLevelWeights.ElementAtOrDefault(rackDef.CurrentPanel) is not { } weights)
            return 1;
        return Math.Min(MAX_LEVEL, 1 + RackColorSet.RandomWeightedIndex(rack, weights));
    }

    public override void Parse(RackScript script)
    {
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
            dropLevelWeights.Add(RackScript.GetListOfInts(script.Env.Get(script.PanelKey("rover_weights", panel))));
        foreach (var (sign, coord) in script.GetThings("rover", RackScript.OneToNine)) rovers.Add((coord, Math.Min(sign - '0', MAX_LEVEL)));
    }

    public override int GetGoalCount() => rovers.Count;

    public override void SetupRack(Rack rack)
    {
        foreach (var (coord, level) in rovers)
            if (PlacePiece(rack, coord, RackPieceRover.ID, level, FindTarget(rack, RackPieceRover.ID, coord)) is { Level: > 0 }) EndCondition!.Total++;
    }

    public override string GetScrollingTrigger() => RackPieceRover.ID;

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece is RackPieceRover);

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionMoveRovers.QueueAction(rack, null, rack.PiecesOnPanel<RackPieceRover>(static piece => piece.FrostCount == 0));
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }
}
