namespace Orvane.Core.Util;

/// <summary>Ranges over a source of 64-bit values. Stored replays depend on these exact formulas.</summary>
public abstract class RandomNumberGenerator
{
    public abstract ulong NextValue();

    /// <summary>A value in [min, max); min itself, without a draw, when the range holds only one.</summary>
    public int Range(int min, int max)
    {
        if ((long)min + 1 >= max) return min;
        var count = (ulong)((long)max - min);
        var share = ulong.MaxValue / count;
        var limit = share * count;
        ulong value;
        do value = NextValue();
        while (value >= limit);
        return (int)(min + (long)(value / (share + 1)));
    }

    /// <summary>A value from min up to max; min itself, without a draw, when max does not lie above it.</summary>
    public float Range(float min, float max)
    {
        if (!(max > min)) return min;
        return (float)(min + NextValue() / (18446744073709551616.0 / ((double)max - min)));
    }
}
