namespace Orvane.Core.Util;

/// <summary>Ranges over a source of 64-bit values. Stored replays depend on these exact formulas.</summary>
public abstract class RandomNumberGenerator
{
    /// <summary>How much of all values belongs to each number of the last range. The next one is mostly as long.</summary>
    private ulong _count = 1;
    private ulong _share = ulong.MaxValue;

    public abstract ulong NextValue();

    /// <summary>A value in [min, max); min itself, without a draw, when the range holds only one.</summary>
    public int Range(int min, int max)
    {
        if ((long)min + 1 >= max) return min;
        var count = (ulong)((long)max - min);
        if (count != _count) (_count, _share) = (count, ulong.MaxValue / count);
        var limit = _share * count;
        ulong value;
        do value = NextValue();
        while (value >= limit);

        // That is value / (share + 1), without dividing: the product may only be one too high.
        var number = Math.BigMul(value, count, out _);
        if (number * (_share + 1) > value) number--;
        return (int)(min + (long)number);
    }

    /// <summary>A value from min up to max; min itself, without a draw, when max does not lie above it.</summary>
    public float Range(float min, float max)
    {
        if (!(max > min)) return min;
        return (float)(min + NextValue() / (18446744073709551616.0 / ((double)max - min)));
    }
}
