using Orvane.Core.QLogger;
using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Log;

namespace Orvane.Qkit;

/// <summary>Where faults are told. What the services' loggers write is told there, too, as long as the container lives.</summary>
public sealed class QkitDependencyServicesLog : Qkit.Dependency<(QkitDependencyCoreUtil, QkitDependencyServicesCommon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.Set(new LogSettings());
        builder.SetFactory(static made => new LogSampler(made.Get<LogSettings>()!));
        builder.SetFactory<LogPackageBase>(static made => new LogPackage(made.Get<LogServiceBase>()));
        builder.Set(new BatchLogSettings());
        builder.Set(new PerformanceBatchLogSettings());
        builder.SetFactory(static made => new BatchedLogService(
            made.Get<ServiceClientBase>()!, made.Get<IHeartBeat>()!, made.Get<BatchLogSettings>()!, made.Get<PerformanceBatchLogSettings>()!));
        builder.SetFactory<LogServiceBase>(static made => new LogService(made.Get<ServiceClientBase>()!));
        builder.SetFactory(static made => new LogServiceAppender(made.Get<BatchedLogService>()!, made.Get<LogSampler>()!));
        builder.AddDecorator<LogServiceAppender>(static (made, appender) =>
        {
            LoggerRules.RegisterAppender(nameof(LogServiceAppender), appender!);
            LoggerRules.Add(new LoggerRule(made.Get<LogSettings>()!.Level, ".*", nameof(LogServiceAppender)));
            made.OnDispose<LogServiceAppender>(static () => LoggerRules.RemoveAppender(nameof(LogServiceAppender)));
            return appender;
        });
    }
}
