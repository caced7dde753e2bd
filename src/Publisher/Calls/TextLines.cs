namespace Orvane.Publishing;

/// <summary>A text file that somebody may write at any time. Empty lines and those that begin with # don't count; no file is an empty one.</summary>
public sealed class TextLines(string? folder, string name)
{
    private readonly string? _path = folder == null ? null : Path.Combine(folder, name);
    private string[] _lines = [];
    private (DateTime Time, long Length) _written;

    /// <summary>Another one for each change.</summary>
    public int Revision => _path != null && File.Exists(_path) ? (int)(File.GetLastWriteTimeUtc(_path).Ticks / TimeSpan.TicksPerMillisecond & int.MaxValue) : 1;

    /// <summary>While the host's editor writes it, or he may not read it himself, what stood there last counts: his players go on.</summary>
    public string[] Read()
    {
        if (_path == null || !File.Exists(_path)) return [];
        try
        {
            var written = (File.GetLastWriteTimeUtc(_path), new FileInfo(_path).Length); // two changes can fall into one tick of the disk's clock
            if (written == _written) return _lines;
            _lines = [.. File.ReadLines(_path).Select(static line => line.Trim()).Where(static line => line != "" && line[0] != '#')];
            _written = written;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // the next question looks again
        }

        return _lines;
    }

    /// <summary>Of a text that the publisher itself brings along.</summary>
    public static IEnumerable<string> ReadOwn(string name)
    {
        using var reader = new StreamReader(typeof(TextLines).Assembly.GetManifestResourceStream(name)!);
        return [.. reader.ReadToEnd().Split('\n', StringSplitOptions.TrimEntries).Where(static line => line != "" && line[0] != '#')];
    }

    /// <summary>What stands before the first such sign and behind it; two empty texts without one.</summary>
    public static (string Name, string Value) Split(string text, char sign)
    {
        var at = text.IndexOf(sign);
        return at < 0 ? ("", "") : (text[..at].Trim(), text[(at + 1)..].Trim());
    }
}
