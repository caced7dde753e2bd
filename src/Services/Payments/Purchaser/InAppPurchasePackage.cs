/*
 * Builds the purchaser from the clients, settings and preferences it is given, and owns it until
 * Dispose. The base class says what a package offers; InAppPurchasePackage creates the purchaser
 * in its constructor and publishes itself as Instance last, so a constructor that throws leaves
 * Instance as it was.
 */
using Orvane.Core.Platform;
using Orvane.Payments.IAP.Impl;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Payments.IAP;

public abstract class InAppPurchasePackageBase : IDisposable
{
    public abstract InAppPurchaserBase? InAppPurchaser { get; protected set; }
    public abstract InAppPurchaseSettings Settings { get; protected set; }

    /// <summary>
    /// Disposes no purchaser: a subclass that owns one has to do that in its override.
    /// </summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// <summary>Puts everything together that buying needs. The purchaser begins at once.</summary>
public sealed class InAppPurchasePackage : InAppPurchasePackageBase
{
    /// <param name="tracker">Who counts the steps of purchases; null for the log alone.</param>
    public InAppPurchasePackage(
        NetPackageBase net, ServicesCommonPackageBase servicesCommon, InAppPurchaseTracker? tracker, InAppPurchaseSettings settings, PreferencesBase prefs,
        ThreadDispatcherBase? threadDispatcher, DeviceInfoBase? deviceInfo = null)
    {
        Settings = settings;
        // Both clients must already exist, as the exclamation marks check nothing at run time.
        InAppPurchaser = Impl.InAppPurchaser.CreateWithCatalogFromFile(
            new CatalogService(net.WebClient!, settings), new InAppPurchaseService(servicesCommon.Client!, settings, deviceInfo),
            tracker ?? new InAppPurchaseTracker(), settings, new FileCatalogSerializer(settings), prefs, threadDispatcher, null, servicesCommon.Client);
        Instance = this;
    }

    /// <summary>The latest one; none once that is disposed.</summary>
    public static InAppPurchasePackage? Instance { get; private set; }

    public override InAppPurchaserBase? InAppPurchaser { get; protected set; }
    public override InAppPurchaseSettings Settings { get; protected set; }

    public override void Dispose()
    {
        // Cleared first, so that nobody gets at a package through Instance while its purchaser is
        // being disposed.
        Instance = null;
        InAppPurchaser?.Dispose();
        // A second Dispose then finds no purchaser to dispose again.
        InAppPurchaser = null;
        base.Dispose();
    }
}
