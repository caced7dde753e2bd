using System.Globalization;
using System.Text;

namespace Orvane.Qkit.Net;

/// <summary>An answer as it came. A header that says why an account is gone takes the place of status and text.</summary>
public sealed class BasicWebResponse : IWebResponse
{
    private static readonly Dictionary<string, WebError> _errorCategories = new()
    {
        ["Compliance.Player.Deleted"] = WebError.Deleted,
        ["pbr.compliance.qid.deleted"] = WebError.Deleted,
    };

    private readonly Dictionary<string, string> _lcHeaders = [];
    private byte[]? _bytes;

    public BasicWebResponse(int status, string? text, byte[]? bytes, IReadOnlyDictionary<string, string>? headers)
    {
        Status = status;
        Text = text;
        _bytes = bytes;
        Headers = headers;
        if (headers == null) return;
        foreach (var (name, value) in headers) _lcHeaders[name.ToLowerInvariant()] = value;
        if (!_errorCategories.TryGetValue(headers.GetValueOrDefault("error-category") ?? "", out var error)) return;
        Status = (int)error;
        Text = headers.GetValueOrDefault("error-message") ?? text;
    }

    public string? Text { get; }
    public byte[]? Bytes => _bytes ??= Text == null ? null : Encoding.UTF8.GetBytes(Text);
    public int Status { get; }
    public IReadOnlyDictionary<string, string>? Headers { get; }

    public string? GetHeader(string name) => _lcHeaders.GetValueOrDefault(name.ToLowerInvariant());

    /// <summary>Not what it says: failures are logged, and an answer may hold a token or somebody's save.</summary>
    public override string ToString()
    {
        var lines = new StringBuilder();
        foreach (var (name, value) in Headers ?? new Dictionary<string, string>())
            lines.Append(CultureInfo.InvariantCulture, $"response.header: {name} = {value}\n");
        return lines.Append(CultureInfo.InvariantCulture, $"response.Status = {Status}\nresponse.BytesCount = {Bytes?.Length ?? 0}\n").ToString();
    }
}
