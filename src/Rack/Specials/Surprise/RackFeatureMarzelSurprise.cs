namespace CoreRack;

/// <summary>A painted box is open already: what stands there is a barrel.</summary>
public sealed class RackFeatureMarzelSurprise(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "barrel")
{
    public void AddMarzelSurprise(Vector2 coord) => _painted.Add(coord);
}
