/// <summary>The pages of a store, and the packages that belong on them.</summary>
public static class IAPManager
{
    private const string Starter = "starter";

    public static string? IAPPageCurrencyTypeToString(IAPPageCurrencyType type) => type switch
    {
        IAPPageCurrencyType.SoftCurrency => GameProtoDatabase.GetSoftCostCurrencyName(),
        IAPPageCurrencyType.HardCurrency => GameProtoDatabase.GetHardCostCurrencyName(),
        IAPPageCurrencyType.SpecialCurrency => GameProtoDatabase.GetSpecialCostCurrencyName(),
        IAPPageCurrencyType.Bundles => "bundle",
        IAPPageCurrencyType.StarterPack => Starter,
        IAPPageCurrencyType.LivesPack => "LivesPack",
        IAPPageCurrencyType.PowerupPack => "Powerup",
        _ => null,
    };
}
