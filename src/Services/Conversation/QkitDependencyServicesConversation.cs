/*
 * Registers how the conversation service, its notifier and the package that joins the two are
 * made. The service is built on a ServiceClientBase, which must be registered elsewhere.
 */
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;

namespace Orvane.Qkit;

/// <summary>Talks. Of news nobody hears without the line.</summary>
[Qkit.DependencyUnionExpected("Orvane.Qkit.QkitDependencyServicesBeacon", "Orvane.Qkit.QkitDependencyServicesConversationBeacon", false)]
public sealed class QkitDependencyServicesConversation : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        // The silent default; QkitDependencyServicesConversationBeacon sets a factory for this
        // same type.
        builder.SetFactory<ConversationNotifierBase>(static _ => new ConversationNotifierNoOp());
        builder.SetFactory<ConversationPackageBase>(static made =>
            new ConversationContainerPackage(made.Get<ConversationServiceBase>(), made.Get<ConversationNotifierBase>()));
        builder.SetFactory<ConversationServiceBase>(static made => new ConversationService(made.Get<ServiceClientBase>()));
    }
}
