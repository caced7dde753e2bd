/// <summary>The player has had his share. Until the time would have been up, nobody offers him the same jelly again.</summary>
public sealed class RorevUver_EndState : RorevUver_BaseState
{
    public override bool IsActiveForMeState => false;
    public override bool IsActiveForAllState => false;

    protected override void DoEntering()
    {
        JXEngineNotifications.PeriodicUpdate1sec += EndWhenOver;
        Jelly.SetupLocalNotifications();
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate1sec -= EndWhenOver;

    private void EndWhenOver()
    {
        if (_context is not { SecondsLeft: > 0 }) Reset();
    }
}
