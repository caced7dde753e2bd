using System.Numerics;

namespace Orvane.Core.Util;

public static class EnumUtils
{
    /// <summary>
    /// The members of the enumeration that are contained in the value, in ascending order: single bits, on request also
    /// zero and members that unite several bits.
    /// </summary>
    public static IEnumerable<T> GetFlags<T>(T value, bool includeZero = false, bool includeUnions = false) where T : struct, Enum
    {
        var bits = ToBits(value);
        foreach (var member in Enum.GetValues<T>().Distinct())
        {
            var memberBits = ToBits(member);
            if ((bits & memberBits) != memberBits) continue;
            var isWanted = BitOperations.PopCount(memberBits) switch { 0 => includeZero, 1 => true, _ => includeUnions };
            if (isWanted) yield return member;
        }
    }

    private static ulong ToBits<T>(T value) where T : struct, Enum =>
        Convert.GetTypeCode(value) == TypeCode.UInt64 ? Convert.ToUInt64(value) : unchecked((ulong)Convert.ToInt64(value));
}
