/*
 * Has no keys, so only AddHorseshoe refuses; the colours are null.
 */
namespace CoreRack;

public class RackFeatureHorseshoes(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public List<int>? HorseshoeColors => null;
    public bool HorseshoesOrdered => false;
    public void AddHorseshoe(Vector2 coord) => Refuse();
}
