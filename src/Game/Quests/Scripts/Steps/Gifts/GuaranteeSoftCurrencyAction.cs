/// <summary>Who has fewer stars gets as many as that.</summary>
public sealed class GuaranteeSoftCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        var currency = GameProtoDatabase.GetSoftCostCurrencyName();
        var missing = GetInt(1) - (InventoryHelper.Currency?.GetCount(currency) ?? 0);
        if (missing > 0) JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, currency, missing, "GuaranteeSoftCurrencyAction");
        JXGameManager.RequestSaveUserBlob();
    }
}
