/*
 * Holds a purchaser and settings that were built elsewhere; disposing it doesn't dispose the
 * purchaser, and InAppPurchasePackage.Instance stays untouched.
 */
namespace Orvane.Payments.IAP;

/// <inheritdoc cref="Qkit.Services.Guilds.GuildsContainerPackage"/>
public sealed class InAppPurchaseContainerPackage(InAppPurchaserBase inAppPurchaser, InAppPurchaseSettings settings) : InAppPurchasePackageBase
{
    public override InAppPurchaserBase? InAppPurchaser { get; protected set; } = inAppPurchaser;
    public override InAppPurchaseSettings Settings { get; protected set; } = settings;
}
