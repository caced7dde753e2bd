public sealed class GiveHardCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>()?.AdjustCurrency(GameProtoDatabase.GetHardCostCurrencyName(), GetInt(1));
}
