public static class UriExtensions
{
    private static readonly char[] queryArgDelimiters = ['&', ':'];
    private const char queryKvpDelimiter = '=';

    /// <summary>What an address says after its question mark. The last one counts where a key stands twice.</summary>
    public static Dictionary<string, string> DecodeQueryParameters(this Uri address)
    {
        var result = new Dictionary<string, string>();
        foreach (var part in address.Query.TrimStart('?').Split(queryArgDelimiters, StringSplitOptions.RemoveEmptyEntries))
        {
            var (key, value) = part.IndexOf(queryKvpDelimiter) is >= 0 and var at ? (part[..at], part[(at + 1)..]) : (part, "");
            result[Read(key)] = Read(value);
        }

        return result;
    }

    private static string Read(string text) => Uri.UnescapeDataString(text.Replace('+', ' '));
}
