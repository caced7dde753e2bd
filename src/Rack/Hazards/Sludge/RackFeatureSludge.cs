namespace CoreRack;

/// <summary>Sludge that lies on the board when the level begins.</summary>
public sealed class RackFeatureSludge : RackFeature, IBringsPieces, IGivesGoal
{
    private const int FullHeight = 8;

    private readonly List<Vector2> paintedSludge = [];

    /// <summary>The board has had some. Most never have.</summary>
    public bool HasCome { get; set; }

    public static GoalKind Goal =>
        new(RackWinLose.EndCondition.Sludge, -75, "Sludge") { Keys = ["sludge", "curtain"], Piece = "sludge", IsOfWholeBoard = true };
    public static PieceMakers Pieces => new() { ["sludge"] = static r => RackPieceSludge.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public RackFeatureSludge(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Sludge);
        AutoScrollTrigger = true;
    }

    public override void Parse(RackScript script)
    {
        foreach (var (_, coord) in script.GetThings("sludge", "xX")) paintedSludge.Add(coord);
    }

    /// <summary>Only on lower boards does it stand where new pieces come in.</summary>
    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (_rackDef.Height < FullHeight && paintedSludge.Exists(coord => coord.Y == _rackDef.Height - 1))
            yield return new LevelFault("sludge", "sludge in the top row lets nothing fall in: begin a row lower");
    }

    public override int GetGoalCount() => paintedSludge.Count;

    public override void SetupRack(Rack rack)
    {
        foreach (var coord in paintedSludge)
        {
            PlacePiece(rack, coord, "sludge");
            EndCondition!.Total++;
        }
    }

    public override void Initialize() => rack.SludgeClearedThisTurn = false;

    public override string GetScrollingTrigger() => "sludge";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceSludge);
}
