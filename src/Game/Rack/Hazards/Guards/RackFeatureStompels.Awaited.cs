/*
 * Refuses scripts with "stompel" or "stompels"; a guard from a curtain isn't registered.
 */
namespace CoreRack;

public class RackFeatureStompels(RackDef rackDef) : AwaitedFeature(rackDef, "stompel", "stompels")
{
    public void AddStompelFromCurtain(RackPieceStompel guard) { }
}
