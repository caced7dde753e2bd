using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Guilds;

public abstract class GuildsPackageBase : Disposable
{
    public abstract GuildsServiceBase? Service { get; }
    public abstract GuildsNotifierBase? Notifier { get; }
}
