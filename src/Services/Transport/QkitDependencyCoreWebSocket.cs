using Orvane.Core.WebSocket;

namespace Orvane.Qkit;

/// <summary>Lines over web sockets.</summary>
public sealed class QkitDependencyCoreWebSocket : Qkit.Dependency
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<WebSocketFactoryBase>(static _ => new WebSocketFactory());
    }
}
