using Orvane.Core.QLogger;

namespace Orvane.Glenmark.DLC;

/// <summary>Where the content framework writes its log.</summary>
public interface ILogger
{
    void Log(LogLevel level, string? message);

    /// <param name="format">Names the arguments {0}, {1} and so on.</param>
    void Log(LogLevel level, string format, params object?[] arguments);
}
