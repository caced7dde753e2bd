using System.Text;

namespace Orvane.Publishing;

/// <summary>
/// The data that a host has published for his players' games, which may have names that this program was built without. What they mean only the games
/// know; here it can be asked whether a name is there.
/// </summary>
internal sealed class PublishedData(string? folder)
{
    /// <summary>A server's folder, and a player's own.</summary>
    private static readonly string[] _places = ["content", "Update"];

    private readonly List<byte[]> _files = Read(folder);

    /// <summary>Each text lies there behind its length.</summary>
    public bool Has(string name)
    {
        byte[] text = [(byte)Encoding.UTF8.GetByteCount(name), .. Encoding.UTF8.GetBytes(name)];
        return text.Length is > 1 and <= sbyte.MaxValue && _files.Exists(file => file.AsSpan().IndexOf(text) >= 0);
    }

    private static List<byte[]> Read(string? folder)
    {
        try
        {
            return folder == null ? []
                : [.. _places.Select(place => Path.Combine(folder, place)).Where(Directory.Exists)
                    .SelectMany(static place => Directory.GetFiles(place, "*.protodb")).Select(File.ReadAllBytes)];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return []; // he is copying it just now
        }
    }
}
