public partial class PlayerPurchaseTracker
{
    private const long SecondsOfDay = 86400;

    private long SecondsSinceLast => JXTime.CurrentUnix() - _lastTransactionTimestamp;

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("getTotalSpent", 0f, static tracker => tracker._totalSpent);
        Register("isPayer", false, static tracker => tracker.IsPayer());
        Register("getTotalTransactions", 0u, static tracker => tracker._totalTransactions);
        Register("getLastTransactionTimestamp", 0L, static tracker => tracker._lastTransactionTimestamp);
        Register("getAverageSpent", 0f, static tracker => tracker._avgSpent);
        ProtoExpression.RegisterFunction("hasPaidWithinXDays", "'days'", static (_, arguments) =>
        {
            ProtoExpression.CheckArgCount("hasPaidWithinXDays", arguments, "days");
            return Instance.OrNull() is { } tracker && JXTime.CurrentUnix() < Convert.ToInt64(arguments[0], System.Globalization.CultureInfo.InvariantCulture) * SecondsOfDay + tracker._lastTransactionTimestamp;
        });
    }

    public float getTotalSpent(bool ignoreOverride = false) => _totalSpent;
    public uint getTotalTransactions(bool ignoreOverride = false) => _totalTransactions;
    public long getLastTransactionTimestamp(bool ignoreOverride = false) => _lastTransactionTimestamp;
    public float getAvgSpent(bool ignoreOverride = false) => _avgSpent;
    public decimal getAvgOfLastPurchasesSpent() => _lastPurchasesAvg;
    public string getLastTransactionItemCode(PurchaseCategory cat) => _lastTransactionItemCodeByCategory.GetValueOrDefault(cat, "");

    public bool IsPayer() => _totalSpent > 0;
    public bool IsLapsedPayer(int lapseDays) => SecondsSinceLast >= lapseDays * SecondsOfDay;
    public bool IsLapsedPayerOrNonPayer(int lapseDays) => IsLapsedPayer(lapseDays) || !IsPayer();

    /// <summary>Since the last purchase; -1 for who never paid.</summary>
    public int NumDaysLapsed(bool igoreDebugOverride = false) =>
        _totalTransactions == 0 || _lastTransactionTimestamp == 0 || !IsPayer() ? -1 : (int)(SecondsSinceLast / SecondsOfDay);

    /// <summary>Without a tracker nobody has paid.</summary>
    private static void Register(string name, object without, Func<PlayerPurchaseTracker, object> function) => ProtoExpression.RegisterFunction(name, null, (_, arguments) =>
    {
        ProtoExpression.CheckArgCount(name, arguments);
        return Instance.OrNull() is { } tracker ? function(tracker) : without;
    });
}
