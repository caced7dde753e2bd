/// <summary>Ticks for all that counts down: every second, and every fifth, tenth and thirtieth one.</summary>
public class PeriodicUpdateManager : Component
{
    private const int Longest = 30;

    private int _count;

    protected override void OnFirstRun() => CallEvery(0, 1, DoPeriodicUpdate);

    private void DoPeriodicUpdate()
    {
        _count = _count % Longest + 1;
        JXEngineNotifications.RaisePeriodicUpdate1Sec();
        if (_count % 5 == 0) JXEngineNotifications.RaisePeriodicUpdate5Sec();
        if (_count % 10 == 0) JXEngineNotifications.RaisePeriodicUpdate10Sec();
        if (_count == Longest) JXEngineNotifications.RaisePeriodicUpdate30Sec();
    }
}
