public static class IAPSaleHelper
{
    public static bool IsCurrentSale_V2Enabled() => false;
    public static string? GetCurrentSale_RevampedThemeName() => null;
}
