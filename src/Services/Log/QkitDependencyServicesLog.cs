using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Log;

namespace Orvane.Qkit;

/// <summary>Where faults are told.</summary>
public sealed class QkitDependencyServicesLog : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<LogServiceBase>(static made => new LogService(made.Get<ServiceClientBase>()!));
    }
}
