using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Log;

/// <summary>Brings what loggers write to the publisher.</summary>
public sealed class LogServiceAppender(LogServiceBase service, LogSampler sampler) : IAppender
{
    public void WriteMessage(LogLevel level, string loggerName, string text, Exception? exception)
    {
        if (!sampler.Chooses(level, loggerName)) return;
        var record = new JsonMap { ["errorType"] = loggerName, ["msg"] = text };
        if (exception != null) record["error"] = exception.Message;
        if (PackageDataManager.FindPackage(loggerName) is { } package) (record["PackageName"], record["PackageVersion"]) = package;
        service.Log(level.ToString().ToUpperInvariant(), record);
    }
}
