using System.Security.Cryptography;
using System.Text;
using RandomNumberGenerator = System.Security.Cryptography.RandomNumberGenerator;

namespace Orvane.Publishing;

/// <summary>By what the publisher knows again what it has given out itself. It lies beside the database, so that it outlives it.</summary>
public sealed class OwnKey(string? folder)
{
    private const int Length = 32;

    private readonly Lazy<byte[]> _key = new(() => Read(folder));

    public byte[] Sign(string text) => Sign(Encoding.UTF8.GetBytes(text));

    public byte[] Sign(byte[] text) => HMACSHA256.HashData(_key.Value, text);

    private static byte[] Read(string? folder)
    {
        if (folder == null) return RandomNumberGenerator.GetBytes(Length);
        var path = Path.Combine(folder, "publisher.key");
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: Length } known) return known;
        var key = RandomNumberGenerator.GetBytes(Length);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
        file.Write(key);
        file.Flush(flushToDisk: true);
        return key;
    }
}
