/*
 * Adds the last touch point to an input state; it reads as zero until set.
 */
namespace CoreRack;

public class RackInputSlingShotDragState : RackInputState
{
    public Vector2 LastTouch { get; set; }
}
