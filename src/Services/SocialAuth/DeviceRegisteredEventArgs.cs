using Orvane.Qkit.Services.Common;

namespace Orvane.SocialAuth.Anonymous;

public sealed class DeviceRegisteredEventArgs(ServiceSession session) : EventArgs
{
    public ServiceSession Session { get; } = session;
}
