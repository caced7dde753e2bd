/// <summary>A wall clock that only a test moves, the same in every part of the world.</summary>
public sealed class FixedTime : TimeProvider
{
    public DateTimeOffset Now = new(2024, 5, 6, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Now;
}
