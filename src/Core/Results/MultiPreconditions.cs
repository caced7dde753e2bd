using System.Globalization;

namespace Orvane.Core.Util;

/// <summary>Several checks in a row: all run, and the message names every one that failed.</summary>
public struct MultiPreconditions
{
    private const int MostMessages = 16;
    private const int LongestMessage = 8192;

    private List<string>? _messages;
    private int _failures;

    public readonly bool IsSuccessful => _failures == 0;

    /// <summary>The failures, each on its line; empty when nothing failed.</summary>
    public readonly string ErrorMessage
    {
        get
        {
            if (_messages == null) return "";
            var text = string.Join(";\n", _messages);
            return _failures <= MostMessages
                ? text
                : text + ";\n" + (_failures - MostMessages).ToString(CultureInfo.InvariantCulture) + " additional error messages not included";
        }
    }

    public bool True(bool condition, string? message = null, object? argument = null) => Add(Preconditions.True(condition, message, argument));
    public bool False(bool condition, string? message = null, object? argument = null) => Add(Preconditions.False(condition, message, argument));
    public bool NotNull(object? value, string? message = null, object? argument = null) => Add(Preconditions.NotNull(value, message, argument));
    public bool NotNullOrEmpty(string? text, string? message = null, object? argument = null) => Add(Preconditions.NotNullOrEmpty(text, message, argument));

    /// <summary>Takes in the outcome of a check made elsewhere.</summary>
    public bool Add(PreconditionsResult result)
    {
        if (result) return true;
        if (++_failures > MostMessages) return false;
        var message = result.ErrorMessage!;
        if (message.Length > LongestMessage) message = string.Concat(message.AsSpan(0, LongestMessage - 3), "...");
        (_messages ??= []).Add(message);
        return false;
    }
}
