/// <summary>Notices when a simulated game doesn't get on.</summary>
public sealed class SimulatorFixer : Component
{
    public const float MOVE_TIMEOUT = 30;

    private const int SlowRate = 10;
    private const float SlowFactor = 5;

    /// <summary>How the game stood at the last look; null at the beginning of a level.</summary>
    public SimulatorFixerSnapShot? snapShot;

    /// <summary>In seconds of the wall clock.</summary>
    public float timeToNextCheckIn;

    public void ResetTimeToCheckIn()
    {
        var isSlow = TesselSimulator.Instance.OrNull() is { settings.simulationRate: < SlowRate };
        timeToNextCheckIn = (float)StageClock.RealNow + (isSlow ? MOVE_TIMEOUT * SlowFactor : MOVE_TIMEOUT);
    }

    public bool isTimeToCheckIn() => StageClock.RealNow >= timeToNextCheckIn;

    public bool isSimulatorStuck() => snapShot != null && new SimulatorFixerSnapShot(GameSession.Rack!).Equals(snapShot);

    public void OnLevelComplete() => snapShot = null;

    protected override void OnCreated() => ResetTimeToCheckIn();
}
