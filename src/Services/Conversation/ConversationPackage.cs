/*
 * Bundles the conversation service with the notifier for one owner. The constructor either fills
 * both or, when an argument is null, leaves both null, so users must be ready for null. Disposing
 * the package disposes the notifier, which it takes over once the checks have passed.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

public abstract class ConversationPackageBase : Disposable
{
    public abstract ConversationServiceBase? Service { get; }
    public abstract ConversationNotifierBase? Notifier { get; }
}

/// <summary>The talks, and the news of them.</summary>
public sealed class ConversationPackage : ConversationPackageBase
{
    private readonly ConversationServiceBase? _service;
    private readonly ConversationNotifierBase? _notifier;
    private bool _disposed;

    public ConversationPackage(ServicesCommonPackageBase? servicesCommon, ConversationNotifierBase? notifier)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(servicesCommon, "servicesCommon");
        checks.NotNull(notifier, "notifier");
        if (!checks.IsSuccessful) return;
        _service = new ConversationService(servicesCommon!.Client);
        _notifier = notifier;
    }

    public override ConversationServiceBase? Service => _service;
    public override ConversationNotifierBase? Notifier => _notifier;

    protected override void Dispose(bool disposing)
    {
        // The flag keeps a second call from disposing the notifier again; the service isn't
        // disposed here.
        if (_disposed || !disposing) return;
        _disposed = true;
        _notifier?.Dispose();
    }
}
