namespace CoreRack;

/// <summary>Rain makes the fruit that is wanted worth more. The rain itself ends the turn.</summary>
public sealed class RackInputPlumpState : RackInputPowerupState
{
    public override void InputCancel()
    {
        ReturnToPlay();
        Points.Clear();
    }

    public override void InputAccept()
    {
        rack.InteractivePowerupClick(Vector2.Zero);
        RackActionSuperPlump.QueueAction(null);
        RackNotifications.RaiseAudio("rainplump_start");
        DisablePause();
    }
}
