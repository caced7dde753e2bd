namespace Orvane.Core.Util;

/// <summary>Time in pieces of one length, such as days that begin in the morning. All in Unix seconds.</summary>
/// <param name="BaseRolloverTime">When one of them begins.</param>
public readonly record struct TimePeriod(long BaseRolloverTime, long Duration)
{
    /// <summary>Which one it is: 0 for that which begins with the base.</summary>
    public long GetNumber(long time) => (GetPeriodStart(time) - BaseRolloverTime) / Duration;

    public long GetPeriodStart(long time) => time - GetSecondsInPeriod(time);

    /// <summary>When the next one begins.</summary>
    public long GetRolloverTime(long time) => GetPeriodStart(time) + Duration;

    public long GetSecondsInPeriod(long time) => ((time - BaseRolloverTime) % Duration + Duration) % Duration;
}
