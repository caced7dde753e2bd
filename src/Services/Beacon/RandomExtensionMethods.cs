/*
 * Draws random longs from eight random bytes, throwing away the few draws that would favour some
 * results.
 */
using System.Buffers.Binary;

namespace Orvane.Qkit.Services.Beacon;

public static class RandomExtensionMethods
{
    /// <summary>
    /// The upper end is exclusive, so long.MaxValue itself never comes.
    /// </summary>
    public static long NextLong(this Random random) => random.NextLong(long.MinValue, long.MaxValue);
    public static long NextLong(this Random random, long max) => random.NextLong(0, max);

    /// <summary>Each number from <paramref name="min"/> to below <paramref name="max"/> is as likely as the others.</summary>
    public static long NextLong(this Random random, long min, long max)
    {
        if (max <= min) throw new ArgumentOutOfRangeException(nameof(max), "max must be > min!");
        var range = unchecked((ulong)(max - min));
        // The largest value that leaves only whole rounds of range. For a range of 10,
        // ulong.MaxValue % 10 is 5, so the top 6 values are drawn again; without that, 0 to 5
        // would come slightly more often.
        var limit = ulong.MaxValue - (ulong.MaxValue % range + 1) % range;
        Span<byte> bytes = stackalloc byte[8];
        ulong value;
        do
        {
            random.NextBytes(bytes);
            value = BinaryPrimitives.ReadUInt64LittleEndian(bytes);
        }
        while (value > limit);
        return unchecked((long)((ulong)min + value % range));
    }
}
