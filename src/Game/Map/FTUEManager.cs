/// <summary>
/// What the first steps of a new player need: his first currency, and the limits that a tutorial sets to his moves. There
/// is no tutorial yet, so nothing is limited.
/// </summary>
public class FTUEManager : Component
{
    private const string kHasClaimedInitialGrant = "hasClaimedInitialGrant";

    /// <summary>The tutorial leads the player by the hand.</summary>
    public static bool IsFTUEActive => false;

    public bool AllowSelection { get; set; } = true;
    public Vector2 StartCoordinate { get; set; } = new(-1, -1);

    /// <summary>The only cells that may be touched; none means all.</summary>
    public List<Vector2> Whitelist { get; } = [];

    /// <summary>Cells that are lit while the others are dimmed.</summary>
    public List<Vector2> ScrimList { get; } = [];

    public bool SplittersOn { get; set; } = true;
    public bool PrizedFruitsOn { get; set; } = true;
    public bool BarrelsOn { get; set; } = true;
    public bool CratesOn { get; set; } = true;
    public bool DisableTurnEnd { get; set; }

    public float GetScrimHeight() => 0;

    protected override void OnFirstRun() => JXEngineNotifications.UserBlobLoaded += OnUserBlobLoaded;

    protected override void OnDestroyed() => JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;

    /// <summary>A new player gets his first currency, once.</summary>
    private static void OnUserBlobLoaded()
    {
        JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;
        if (InventoryHelper.GetFlag(kHasClaimedInitialGrant) != 0 || JXInventoryManager.Instance.OrNull() is not { } inventories) return;
        var reason = StatManager.econReasonField("grant", "account_creation", null, null, null);
        foreach (var (currency, amount) in JXInventory.GetInitialGrant()) inventories.Add(JXInventoryManager.CurrencyInventoryName, currency, amount, reason);
        InventoryHelper.SetFlag(kHasClaimedInitialGrant, 1);
    }
}
