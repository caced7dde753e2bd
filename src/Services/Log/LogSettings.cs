using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Log;

/// <summary>Which of the messages that loggers write the publisher hears.</summary>
/// <param name="SampleRate">So many of a hundred.</param>
public sealed record LogSettings(LogLevel Level = LogLevel.Warn, int SampleRate = 100);

/// <summary>How long messages wait for each other.</summary>
public sealed record BatchLogSettings(BatcherSettings Queue)
{
    public BatchLogSettings() : this(new BatcherSettings(256, 1, 64, 5, 5))
    {
    }
}

/// <summary>The same for how fast something went, for which nobody is waiting.</summary>
public sealed record PerformanceBatchLogSettings(BatcherSettings Queue)
{
    public PerformanceBatchLogSettings() : this(new BatcherSettings(256, 1, 256, 60, 5))
    {
    }
}
