/// <summary>Moves its particles only every few ticks: what is so small and slow looks the same, and the picture needn't be drawn anew each time.</summary>
public sealed class DriftsSlowly : Component
{
    private const int Ticks = 15;
    private const float AtFirst = 8;

    private ParticleSystem _particles = null!;
    private int _left;

    protected override void OnFirstRun()
    {
        _particles = Get<ParticleSystem>()!;
        _particles.Simulate(AtFirst);
    }

    protected override void OnFrame()
    {
        if (--_left > 0) return;
        _left = Ticks;
        _particles.Simulate(Ticks * StageClock.DefaultStep, false, false);
    }
}
