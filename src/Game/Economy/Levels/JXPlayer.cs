/// <summary>The player's object in the scene, with its inventories.</summary>
public class JXPlayer : Component
{
    public const string PlayerName = "Player";

    private SceneObject? _player;
    private readonly Dictionary<string, IInventory> _inventoryList = [];

    public static JXPlayer? Instance => JXGlobals.GetManager<JXPlayer>();

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction("GetPlayerLevel", null, static (_, arguments) =>
    {
        ProtoExpression.CheckArgCount("GetPlayerLevel", arguments);
        return JXLevelManager.Instance.OrNull()?.Level ?? 0;
    });

    protected override void OnCreated() => ProtoExpressionInit();

    public SceneObject? GetPlayerObject() => _player.Exists() ? _player : _player = World.Find(PlayerName);

    /// <summary>The inventory of that name, or null when the player has none.</summary>
    public IInventory? GetInventory(string name) => _inventoryList.TryGetValue(name, out var known) ? known : FindInventory(name);

    private IInventory? FindInventory(string name)
    {
        var player = GetPlayerObject() ?? throw new InvalidOperationException($"There is no object \"{PlayerName}\" to hold the inventory \"{name}\".");
        var found = player.All<IInventory>().FirstOrDefault(inventory => inventory.GetName() == name);
        if (found != null) _inventoryList[name] = found;
        return found;
    }
}
