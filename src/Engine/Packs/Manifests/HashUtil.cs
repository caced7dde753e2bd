using System.Security.Cryptography;

namespace Orvane.Glenmark.DLC;

/// <summary>SHA-1 as text. It tells one content from another; it protects nothing.</summary>
public static class HashUtil
{
    public static string ComputeSHA1HashString(byte[] buffer) => BytesToString(SHA1.HashData(buffer));

    /// <summary>Of all that the stream still holds.</summary>
    public static string ComputeSHA1HashString(Stream stream) => BytesToString(SHA1.HashData(stream));

    public static string BytesToString(byte[] hashBytes) => Convert.ToHexString(hashBytes);

    /// <summary>Letter case doesn't matter.</summary>
    public static bool HashesAreEquivalent(string? stringHash, byte[]? byteArrayHash)
    {
        if (stringHash == null || byteArrayHash == null) return stringHash == null && byteArrayHash == null;
        if (stringHash.Length != 2 * byteArrayHash.Length) return false;
        for (var i = 0; i < byteArrayHash.Length; i++)
        {
            var (high, low) = (HexCharToInt(stringHash[2 * i]), HexCharToInt(stringHash[2 * i + 1]));
            if (high < 0 || low < 0 || 16 * high + low != byteArrayHash[i]) return false;
        }

        return true;
    }

    /// <summary>-1 for what is no digit.</summary>
    public static int HexCharToInt(char digit) => char.IsAsciiHexDigit(digit) ? char.IsAsciiDigit(digit) ? digit - '0' : (digit | 0x20) - 'a' + 10 : -1;
}
