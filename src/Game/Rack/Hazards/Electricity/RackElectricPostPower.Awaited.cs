/*
 * Stores whether a post has power; setting it triggers nothing else.
 */
namespace CoreRack;

public class RackElectricPostPower : Component
{
    public bool PowerOn { get; set; }
}
