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
    private readonly MessagingServiceV2 _service = new(servicesCommon.Client!);
    private bool _isDisposed;

    public override MessagingServiceBase? Service => Preconditions.False(_isDisposed, "Messaging Package V2 is disposed") ? _service : null;

    public override void Dispose() => _isDisposed = true;
}
