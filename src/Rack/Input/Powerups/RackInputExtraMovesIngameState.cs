/*
 * Uses up the power-up, adds as many moves as the settings say, reports how many remain and goes
 * back to play, all in one call.
 */
namespace CoreRack;

/// <summary>More moves, at once.</summary>
public sealed class RackInputExtraMovesIngameState : RackInputPowerupState
{
    public override void InputAccept()
    {
        rack.InteractivePowerupClick(Vector2.Zero);
        rack.AddMoves(CoreRackSettings.GetSetting("Orchel_powerup_ingame_extramoves_amount"));
        Notifications.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
        ReturnToPlay();
    }
}
