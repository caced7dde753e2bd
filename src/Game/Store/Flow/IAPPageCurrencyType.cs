public enum IAPPageCurrencyType
{
    SoftCurrency = 0,
    HardCurrency = 1,
    Bundles = 2,
    SpecialCurrency = 3,
    StarterPack = 4,
    LivesPack = 5,
    PowerupPack = 6,
}
