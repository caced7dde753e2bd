namespace Orvane.Glenmark.DLC;

public class BatchSystemConfig(ILogger? logger)
{
    public ILogger? Logger { get; } = logger;
}
