public sealed class GiveSoftCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.AdjustCurrency(GameProtoDatabase.GetSoftCostCurrencyName(), GetInt(1));
}
