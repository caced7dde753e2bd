/*
 * Keeps a ready-made service and notifier, but only as a pair.
 */
namespace Orvane.Qkit.Services.Conversation;

/// <inheritdoc cref="Guilds.GuildsContainerPackage"/>
public sealed class ConversationContainerPackage : ConversationPackageBase
{
    public ConversationContainerPackage(ConversationServiceBase? service, ConversationNotifierBase? notifier)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(service, "service");
        checks.NotNull(notifier, "notifier");
        // If either argument is null, neither is stored, so a reader won't find a service without
        // its notifier.
        if (checks.IsSuccessful) (Service, Notifier) = (service, notifier);
    }

    public override ConversationServiceBase? Service { get; }
    public override ConversationNotifierBase? Notifier { get; }
}
