namespace Orvane.Qkit.Net;

/// <summary>
/// Carries one try of a request: over the network, or to a publisher in the same process. Used on the game's thread alone; an answer is
/// seen there, too.
/// </summary>
public interface IOstelWebRequestProxy : IDisposable
{
    void InitializeOstelWebRequestProxy(string url, string verb);

    /// <summary>What came; null until something has.</summary>
    byte[]? downloadHandler { get; }

    /// <summary>What is sent; null for nothing.</summary>
    byte[]? uploadHandler { get; set; }

    float uploadProgress { get; }
    float downloadProgress { get; }

    /// <summary>The answer's status, 0 without one.</summary>
    long responseCode { get; }

    /// <summary>Why it failed: "code,text" or a text that <see cref="NetworkErrors"/> knows. Null when it didn't.</summary>
    string? error { get; }

    bool isDone { get; }
    Dictionary<string, string>? GetResponseHeaders();
    void Send();
    void SetRequestHeader(string name, string value);

    /// <summary>In whole seconds; 0 is no limit.</summary>
    int timeout { get; set; }

    bool IsTimedOut { get; }
}
