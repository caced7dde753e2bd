/// <summary>The player in the scene: an object that carries his inventories. It has to stand before the managers that look for it.</summary>
public static class PlayerObject
{
    public static SceneObject Create() => Templates.Build(JXPlayer.PlayerName, static player =>
    {
        foreach (var name in (string[])[JXInventoryManager.CurrencyInventoryName, "powerups", "lives", "flags", "doobers", "socketItems", "socketItemUsed"])
            player.Add<JXInventory>(inventory => inventory._name = name);
    });
}
