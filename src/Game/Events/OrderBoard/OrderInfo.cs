/// <summary>
/// An order on the board, and how far the player is with it. Ordinary ones are paid with stars; the others are done when all their spots are the player's.
/// </summary>
public sealed class OrderInfo(ProtoOrderBoardOrder order)
{
    private int _progress;

    public ProtoOrderBoardOrder ProtoOrder { get; } = order;

    public string[] SocketIds { get; } = (order.socketID ?? "").Split(',');

    public int TargetProgress => SocketIds.Length;

    public int Progress
    {
        get => Math.Min(_progress, TargetProgress);
        set => _progress = value;
    }

    public bool IsMachineTask => ProtoOrder.IsMachine();
    public bool IsUpgradeTask => ProtoOrder.IsUpgrade();
    public bool IsMaintenanceTask => ProtoOrder.IsMaintenance();
    public bool IsOrdinaryTask => ProtoOrder.IsOrdinary();

    public bool IsOrderComplete => IsOrdinaryTask ? _progress >= TargetProgress : Spots.All(static spot => spot.IsOwned);

    /// <summary>In stars.</summary>
    public int Cost => StringUtil.ParseInt(ProtoOrder.cost, 0);

    /// <summary>Spots that the house doesn't know don't count.</summary>
    public IEnumerable<ProtoSocket> Spots => SocketIds.Select(static id => SocketManager.Instance.OrNull()?.GetSocketData(id)).OfType<ProtoSocket>();

    /// <summary>Its text; one that takes several steps has another one for each.</summary>
    public string FlavorText => ProtoOrder.flavor_text is not { } keys ? ""
        : IsOrdinaryTask || IsOrderComplete ? keys
        : keys.Split(',') is var steps ? steps[Math.Min(Progress, steps.Length - 1)] : "";

    /// <summary>What the next step of it is worth to the workshop.</summary>
    public int Experience => OrderBoardProgressManager.StarCXPRatio * (IsOrdinaryTask ? Cost : NextSpot?.costAmount ?? 0);

    /// <summary>What has to be bought next for it.</summary>
    public ProtoSocket? NextSpot => Spots.FirstOrDefault(static spot => !spot.IsOwned);
}

public static class OrderKinds
{
    public static bool IsMachine(this ProtoOrderBoardOrder order) => order.orderType == "Machine";

    public static bool IsUpgrade(this ProtoOrderBoardOrder order) => order.orderType == "Upgrade";

    public static bool IsMaintenance(this ProtoOrderBoardOrder order) => order.orderType == "Maintenance";

    public static bool IsOrdinary(this ProtoOrderBoardOrder order) => !order.IsAboutMachine() && !order.IsMaintenance();

    /// <summary>It is built, or made better. Its id names the machine.</summary>
    public static bool IsAboutMachine(this ProtoOrderBoardOrder order) => order.IsMachine() || order.IsUpgrade();
}
