/// <summary>
/// Sorts purchases into five kinds, each with a fixed number.
/// </summary>
public enum PurchaseCategory
{
    SoftCurrency = 0,
    HardCurrency = 1,
    SpecialCurrency = 2,
    Package = 3,
    Bundle = 4,
}
