using MarzelMatch.Data;

/// <summary>What the game's data can ask about the rooms.</summary>
public partial class SocketManager
{
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("IsSocketUnlocked", static (manager, id) => manager.GetSocketLockState(id) == LockState.Unlocked);
        Register("CheckSocketFilled", static (manager, id) => manager.IsSocketActive(id));
        Register("CanAffordSocket", static (manager, id) => manager.GetSocketData(id) is { } socket && !socket.CheckActive(true)
            && (string.IsNullOrEmpty(socket.parentSocketId) || manager.IsSocketActive(socket.parentSocketId)) && GetStarsOwned() >= socket.costAmount);
        RegisterZone("isZoneUnlocked", static (manager, id) => manager.GetZoneLockState(id) == LockState.Unlocked);
        RegisterZone("isZoneUnlockedLatest", static (manager, id) => manager.GetLastUnlockedZoneDataWithProtoData()?.id == id);
        ProtoExpression.RegisterFunction("HasNewlyAffordableSocket", null, static (context, _) =>
            context is { IsEditor: true } || !Instance.Exists() || Instance.GetNewlyAffordableSocket(false, false) != null);
        RegisterGroup("IsSocketGroupFilled", static (manager, id) => manager.IsSocketGroupFilled(id));
        RegisterGroup("IsSocketInGroup", static (manager, id) => manager.IsSocketInGroup(id));
        ProtoExpression.RegisterFunction("ComputePremiumSocketItemCostOverride", "'premiumdeco', '0'", static (context, arguments) =>
            Instance.OrNull()?.ComputePremiumSocketItemCostOverride(context, arguments));
    }

    private static void Register(string name, Func<SocketManager, string?, bool> answer) => ProtoExpression.RegisterFunction(name, "socketId", (_, arguments) =>
    {
        ProtoExpression.CheckArgCount(name, arguments, "socketId");
        return ProtoExpression.ToObject(Instance.Exists() && answer(Instance, arguments[0] as string));
    });

    private static void RegisterZone(string name, Func<SocketManager, string?, bool> answer) =>
        ProtoExpression.RegisterFunction(name, "zoneId", (_, arguments) => Instance.Exists() && answer(Instance, arguments[0] as string));

    /// <summary>Without an argument it is about the spot that was touched last.</summary>
    private static void RegisterGroup(string name, Func<SocketManager, string?, bool> answer) => ProtoExpression.RegisterFunction(name, "socketId",
        (context, arguments) =>
            context is { IsEditor: true }
            || Instance.Exists() && answer(Instance, arguments.Length > 0 ? arguments[0] as string : Instance.LastInteractSocketObject.OrNull()?.SocketId));
}
