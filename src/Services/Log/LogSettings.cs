using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Log;

/// <summary>Which of the messages that loggers write the publisher hears.</summary>
/// <param name="SampleRate">So many of a hundred.</param>
public sealed record LogSettings(LogLevel Level = LogLevel.Warn, int SampleRate = 100);

/// <summary>How long messages wait for each other. A queue that holds less than a batch is tried again only after that time, also when it is full.</summary>
public sealed record BatchLogSettings(BatcherSettings Queue)
{
    public BatchLogSettings() : this(new BatcherSettings(256, 1, 257, 5))
    {
    }
}

/// <summary>The same for how fast something went, for which nobody is waiting.</summary>
public sealed record PerformanceBatchLogSettings(BatcherSettings Queue)
{
    public PerformanceBatchLogSettings() : this(new BatcherSettings(256, 1, 257, 60))
    {
    }
}
