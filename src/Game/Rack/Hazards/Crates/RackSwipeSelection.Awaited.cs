/*
 * A selection that also keeps the rack definition it was made with.
 */
namespace CoreRack;

public class RackSwipeSelection(RackDef rackDef) : RackSelection
{
    public RackDef RackDef => rackDef;
}
