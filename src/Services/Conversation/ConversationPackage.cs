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
    private readonly ConversationServiceBase? service;
    private readonly ConversationNotifierBase? notifier;
    private bool disposed;

    public ConversationPackage(ServicesCommonPackageBase? servicesCommon, ConversationNotifierBase? notifier)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(servicesCommon, "servicesCommon");
        checks.NotNull(notifier, "notifier");
        if (!checks.IsSuccessful) return;
        service = new ConversationService(servicesCommon!.Client);
        this.notifier = notifier;
    }

    public override ConversationServiceBase? Service => service;
    public override ConversationNotifierBase? Notifier => notifier;

    protected override void Dispose(bool disposing)
    {
        if (disposed || !disposing) return;
        disposed = true;
        notifier?.Dispose();
    }
}
