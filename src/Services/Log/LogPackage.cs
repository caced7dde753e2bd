namespace Orvane.Qkit.Services.Log;

public sealed class LogPackage(LogServiceBase? service)
{
    public LogServiceBase? Service { get; } = service;
}
