using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Vario;

namespace Orvane.Qkit;

/// <summary>What is tried out with a player.</summary>
public sealed class QkitDependencyServicesVario : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<VarioPackageBase>(static made => new VarioPackage(made.Get<ServicesCommonPackageBase>()));
        builder.SetFactory(static made => made.Get<VarioPackageBase>()!.Service!);
    }
}
