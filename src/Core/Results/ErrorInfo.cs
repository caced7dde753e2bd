namespace Orvane.Core.Util;

/// <summary>Why something failed: an error value of the failing service, a text, and what lay beneath.</summary>
public class ErrorInfo(object? error = null, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
{
    public object? Error { get; } = error;
    public string? Message { get; } = message;
    public ErrorInfo? InnerError { get; } = innerError;
    public Exception? Exception { get; } = exception;

    public override string ToString()
    {
        var parts = new List<string>(4);
        if (Error != null) parts.Add($"Error: {Error}");
        if (!string.IsNullOrEmpty(Message)) parts.Add($"Message: {Message}");
        if (InnerError != null) parts.Add($"InnerError: ({InnerError})");
        if (Exception != null) parts.Add($"Exception: {Exception}");
        return string.Join(", ", parts);
    }
}

/// <summary>An <see cref="ErrorInfo"/> whose error value has a known type.</summary>
public class ErrorInfo<T>(T? error = default, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
    : ErrorInfo(error, message, innerError, exception)
{
    public new T? Error => base.Error is T value ? value : default;
}
