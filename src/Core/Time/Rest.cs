namespace Orvane.Core.Util;

/// <summary>
/// Something rests for a while: until a saved moment, and never longer than its own length. A moment further away was noted while the clock was
/// ahead, and nobody waits for that. All in seconds.
/// </summary>
public readonly record struct Rest(long Until, long Length)
{
    /// <summary>As far as two clocks may differ, a moment's distance still fits the length.</summary>
    private const long Tolerance = 3600;

    public long Left(long now) => Until - now is > 0 and var left && left <= Length + Tolerance ? Math.Min(left, Length) : 0;

    public bool IsOver(long now) => Left(now) == 0;
}
