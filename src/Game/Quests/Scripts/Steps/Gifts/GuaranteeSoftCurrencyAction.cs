/// <summary>Who has fewer stars gets as many as that. With the name of a flag only once, however often the lesson begins anew.</summary>
public sealed class GuaranteeSoftCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    /// <summary>Whoever leaves the lesson has his present all the same.</summary>
    public override void DebugForcePerform() => Perform();

    protected override void Perform()
    {
        var (currency, flag) = (GameProtoDatabase.GetSoftCostCurrencyName(), GetText(2));
        if (flag != "" && InventoryHelper.GetFlag(flag) > 0) return;
        JXGameManager.SaveTogether(() =>
        {
            var missing = GetInt(1) - (InventoryHelper.Currency?.GetCount(currency) ?? 0);
            if (missing > 0)
                JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, currency, missing, "GuaranteeSoftCurrencyAction");
            if (flag != "") InventoryHelper.SetFlag(flag, 1);
        });
    }
}
