/// <summary>The player's own level and experience, kept as counts of an inventory.</summary>
public class JXLevelManager : Component
{
    public string LevelingInventoryName = "currency";
    public string XpCurrencyName = "xp";
    public string LevelCurrencyName = "level";

    private IInventory? inventory;

    public static JXLevelManager? Instance => JXGlobals.GetManager<JXLevelManager>();

    public int Level => inventory?.GetCount(LevelCurrencyName) ?? 0;
    public int XP => inventory?.GetCount(XpCurrencyName) ?? 0;

    public static object getLevel(ProtoExpressionEvalContext? context, object?[] arguments)
    {
        ProtoExpression.CheckArgCount("getLevel", arguments);
        return JXLevelManager.Instance.OrNull()?.Level ?? 0;
    }

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction("getLevel", null, getLevel);

    protected override void OnCreated() => ProtoExpressionInit();

    protected override void OnFirstRun()
    {
        inventory = JXPlayer.Instance.OrNull()?.GetInventory(LevelingInventoryName);
        JXEngineNotifications.ResourceChanged += Follow;
    }

    protected override void OnDestroyed() => JXEngineNotifications.ResourceChanged -= Follow;

    /// <summary>Raises whichever of level and experience lags behind the other.</summary>
    public void Normalize()
    {
        if (inventory == null || JXProtoDatabase.GetProtoLevelForXp(XP) is not { } earned) return;
        var missingLevels = earned.level - Level;
        if (missingLevels > 0) inventory.Add(LevelCurrencyName, missingLevels);
        else if (missingLevels < 0 && JXProtoDatabase.GetProtoLevelForLevel(Level) is { } held)
        {
            inventory.Add(XpCurrencyName, held.xpRequirement - XP);
        }
    }

    /// <summary>Whatever brings experience brings the levels that it is enough for.</summary>
    private void Follow(string inventoryName, string itemName, int amount, int delta, string reason)
    {
        if (delta > 0 && inventoryName == LevelingInventoryName && itemName == XpCurrencyName) Normalize();
    }
}
