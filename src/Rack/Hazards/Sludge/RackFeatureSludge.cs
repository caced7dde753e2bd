namespace CoreRack;

/// <summary>Sludge that lies on the board when the level begins.</summary>
public class RackFeatureSludge : RackFeature
{
    private readonly List<Vector2> paintedSludge = [];

    public RackFeatureSludge(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Sludge);
        AutoScrollTrigger = true;
    }

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetScriptCharPoints("sludge", '.'))
            if (sign is 'x' or 'X') paintedSludge.Add(coord);
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var coord in paintedSludge)
        {
            PlacePiece(rack, coord, "sludge");
            EndCondition!.Total++;
        }
    }

    public override string GetScrollingTrigger() => "sludge";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceSludge);
}
