/*
 * Uses up the power-up, queues the clearing of the board, ends the turn and goes back to play
 * without waiting in between.
 */
namespace CoreRack;

/// <summary>Clears the whole board.</summary>
public sealed class RackInputRackClear : RackInputPowerupState
{
    public override void InputAccept()
    {
        DisablePause();
        rack.InteractivePowerupClick(Vector2.Zero);
        RackActionRackClear.QueueAction(rack, null);
        rack.EndOfTurn(false, true);
        ReturnToPlay();
    }
}
