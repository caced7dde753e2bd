/*
 * Joins disposal with IVarioPackage and leaves the service to subclasses.
 */
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Vario;

public abstract class VarioPackageBase : Disposable, IVarioPackage
{
    public abstract VarioServiceBase? Service { get; }
}
