/// <summary>
/// Moves that are paid for within a pack. The lost level waits for them; if the money comes only when that has been left, or the game ends in between, the
/// player gets their price in gold.
/// </summary>
public static class OwedMoves
{
    private const string Promised = "moves_promised";
    private const string Due = "moves_due";

    private static bool _isAwaited;

    /// <summary>The player is at the counter.</summary>
    public static void Promise(int price)
    {
        _isAwaited = true;
        InventoryHelper.SetFlag(Promised, price);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The pack is the player's. What is written here is saved with it.</summary>
    public static void OnPackPaid()
    {
        var price = InventoryHelper.GetFlag(Promised);
        InventoryHelper.SetFlag(Promised, 0);
        if (_isAwaited) InventoryHelper.SetFlag(Due, price);
        else PayOut(price);
    }

    /// <summary>
    /// The level goes on with them, or it is lost. Without a purchase nothing is owed; one that is still on its way may bring the gold later.
    /// </summary>
    public static void End(bool mayStillBePaid)
    {
        _isAwaited = false;
        InventoryHelper.SetFlag(Due, 0);
        if (!mayStillBePaid) InventoryHelper.SetFlag(Promised, 0);
    }

    /// <summary>The game ended before the moves were given.</summary>
    public static void PayWhatIsDue()
    {
        if (InventoryHelper.GetFlag(Due) is not (> 0 and var price)) return;
        InventoryHelper.SetFlag(Due, 0);
        PayOut(price);
        JXGameManager.RequestSaveUserBlob();
    }

    private static void PayOut(int price)
    {
        if (price > 0)
            JXInventoryManager.Instance.OrNull()?.Add(
                JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), price, "moves_paid_late");
    }
}
