using Orvane.Qkit.Net;

namespace Orvane.Qkit;

/// <summary>Whatever is asked goes out over the network.</summary>
public sealed class QkitDependencyCoreNetOstel : Qkit.Dependency<(QkitDependencyCoreUtil, QkitDependencyCoreNet)>
{
    public override void Init(Qkit.Builder builder) => builder.SetFactory<WebClientBase>(static made => new OstelWebClient(made.Get<NetSettings>()!));
}
