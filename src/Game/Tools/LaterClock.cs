/// <summary>It is later than it is, so that a script needn't wait for the end of a week.</summary>
public sealed class LaterClock(TimeSpan by) : TimeProvider
{
    private readonly DateTimeOffset _start = WallClock.Provider.GetUtcNow();
    private readonly long _began = System.GetTimestamp();

    public override DateTimeOffset GetUtcNow() => _start + by + System.GetElapsedTime(_began);
}
