using System.Security.Cryptography;

namespace Orvane.Core.Util;

public static class CryptoUtil
{
    /// <summary>20 bytes. A fingerprint of content that others have published so, not a protection.</summary>
    public static byte[] ComputeSHA1Hash(byte[] data) => SHA1.HashData(data);

    /// <summary>32 bytes.</summary>
    public static byte[] ComputeHMACSHA256Hash(byte[] key, byte[] data) => HMACSHA256.HashData(key, data);
}
