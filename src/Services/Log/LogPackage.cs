namespace Orvane.Qkit.Services.Log;

public abstract class LogPackageBase
{
    public abstract LogServiceBase? Service { get; }
}

public sealed class LogPackage(LogServiceBase? service) : LogPackageBase
{
    public override LogServiceBase? Service { get; } = service;
}
