public sealed class GiveHardCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.AdjustCurrency(GameProtoDatabase.GetHardCostCurrencyName(), GetInt(1));
}
