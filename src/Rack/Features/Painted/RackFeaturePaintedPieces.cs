namespace CoreRack;

/// <summary>Pieces that a level paints on its first board; every board of the level gets them again.</summary>
public abstract class RackFeaturePaintedPieces(RackDef rackDef, string className) : RackFeature(rackDef)
{
    protected readonly List<Vector2> _painted = [];

    public override void SetupRack(Rack rack)
    {
        foreach (var coord in _painted) PlacePiece(rack, coord, className);
    }
}
