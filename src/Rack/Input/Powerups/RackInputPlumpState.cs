using System.Collections;

namespace CoreRack;

/// <summary>Rain makes the fruit that is wanted worth more. It costs no turn, but nobody moves while it falls.</summary>
public sealed class RackInputPlumpState : RackInputPowerupState
{
    private bool _working;

    public override bool IsReady() => !_working;

    public override void InputCancel()
    {
        if (_working) return;
        ReturnToPlay();
        Points.Clear();
    }

    public override void InputAccept()
    {
        if (_working) return; // a touch on the board meanwhile doesn't bring more
        rack.InteractivePowerupClick(Vector2.Zero); // while it works, nobody can use it, not even to pay for it
        _working = true;
        StartWork(Rain());
        Notifications.RaiseAudio("rainplump_start");
        DisablePause();
    }

    private IEnumerator Rain()
    {
        var rain = RackActionSuperPlump.QueueAction(rack, null);
        while (rain is { WasDestroyed: false }) yield return null;
        _working = false;
    }
}
