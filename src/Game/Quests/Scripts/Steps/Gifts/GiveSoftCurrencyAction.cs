public sealed class GiveSoftCurrencyAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>()?.AdjustCurrency(GameProtoDatabase.GetSoftCostCurrencyName(), GetInt(1));
}
