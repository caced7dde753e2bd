namespace CoreRack;

public sealed class RackFeaturePrizedFruit(RackDef rackDef) : RackFeature(rackDef)
{
    private readonly List<Vector2> prizedFruits = [];

    public void AddPrizedFruit(Vector2 coord) => prizedFruits.Add(coord);

    public override void LateSetupRack(Rack rack)
    {
        foreach (var coord in prizedFruits) ReplaceFruit(rack, coord, RackPiece.SpecialType.PrizedFruit);
    }
}
