/*
 * Registers two factories: one for the package, one for its service.
 */
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Vario;

namespace Orvane.Qkit;

/// <summary>What is tried out with a player.</summary>
public sealed class QkitDependencyServicesVario : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        // The service is looked up only when this factory runs, so it can be registered
        // afterwards.
        builder.SetFactory<VarioPackageBase>(static made => new VarioContainerPackage(made.Get<VarioServiceBase>()));
        builder.SetFactory<VarioServiceBase>(static made => new VarioService(made.Get<ServiceClientBase>()!, made.Get<ServicesSettings>()!));
    }
}
