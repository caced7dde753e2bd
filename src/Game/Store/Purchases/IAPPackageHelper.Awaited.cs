using Orvane.Payments.IAP;

/// <summary>Hands out what a package holds beside currencies. Until then only packages of currencies can be credited; others wait.</summary>
public class IAPPackageHelper : Component
{
    public static IAPPackageHelper? iapPackageInstance => null;
    public static void IAPGrantItems(bool purchaseSuccessful, PurchasableItem purchasedItem) { }
}
