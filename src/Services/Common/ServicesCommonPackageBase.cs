/*
 * Common contract of the packages; both properties are nullable, so callers must check.
 */
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Common;

public abstract class ServicesCommonPackageBase : Disposable
{
    public abstract ServicesSettings? Settings { get; }
    public abstract ServiceClientBase? Client { get; }
}
