/// <summary>Brings the player's currency to an amount, or adds it. It takes something away only when allowed.</summary>
public sealed class EnsureCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        var (currency, isAdded) = (GetText(1), GetBool(3));
        var change = GetInt(2) - (isAdded ? 0 : InventoryHelper.Currency?.GetCount(currency) ?? 0);
        if (JXInventoryManager.Instance.OrNull() is not { } inventories || currency == "") return;
        if (change > 0) inventories.Add(JXInventoryManager.CurrencyInventoryName, currency, change, "EnsureCurrencyAmount");
        else if (change < 0 && GetBool(4)) inventories.Remove(JXInventoryManager.CurrencyInventoryName, currency, -change, "EnsureCurrencyAmount");
    }
}
