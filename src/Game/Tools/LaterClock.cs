/// <summary>
/// It is later than it is, so that a script needn't wait for the end of a week. The publisher of this game goes by it, too: to both it is as if the machine
/// had slept.
/// </summary>
public sealed class LaterClock(TimeSpan by) : TimeProvider
{
    private readonly DateTimeOffset _start = WallClock.Provider.GetUtcNow();
    private readonly long _began = System.GetTimestamp();

    public static void Advance(TimeSpan by) => WallClock.Provider = new LaterClock(by);

    public override DateTimeOffset GetUtcNow() => _start + by + System.GetElapsedTime(_began);
}
