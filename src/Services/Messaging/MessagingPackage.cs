using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Messaging;

namespace Orvane.Qkit.Services.Messaging
{
    public abstract class MessagingPackageBase : IDisposable
    {
        public abstract MessagingServiceBase? Service { get; }
        public abstract void Dispose();
    }
}

public sealed class MessagingPackageV2(ServicesCommonPackageBase servicesCommon) : MessagingPackageBase
{
    private readonly MessagingServiceV2 service = new(servicesCommon.Client!);
    private bool isDisposed;

    public override MessagingServiceBase? Service => Preconditions.False(isDisposed, "Messaging Package V2 is disposed") ? service : null;

    public override void Dispose() => isDisposed = true;
}
