/*
 * Builds on the plain conversation dependency and gives ConversationNotifierBase a factory for a
 * notifier that works over the Beacon client, where the other's does nothing.
 */
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Conversation;

namespace Orvane.Qkit;

/// <summary>Talks, with their news.</summary>
public sealed class QkitDependencyServicesConversationBeacon : Qkit.Dependency<(QkitDependencyServicesConversation, QkitDependencyServicesBeacon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<ConversationNotifierBase>(static made => new BeaconConversationNotifier(made.Get<BeaconClientBase>()!));
    }
}
