using System.Globalization;

/// <summary>
/// The order board: groups of orders that are paid with stars or by building something. Each star is experience for the workshop; its levels bring chests,
/// drawings of machines, and places where it is known.
/// </summary>
public sealed partial class OrderBoardProgressManager : Manager<OrderBoardProgressManager>, IUserBlobCallbacks2
{
    /// <summary>What a star is worth to the workshop.</summary>
    public const int StarCXPRatio = 10;

    private const string Experience =
        "cxp", Level = "cxpLevel", Group = "cgn", Chests = "pendingRewards", MiniChests = "pendingMiniRewards", DrawnMiniChests = "computedMiniRewards";
    private const string OwesColour =
        "pia", HasBeenClicked = "obmacClk", NextTalk = "cnvID", Talks = "cnvTrgdLst", BuiltMachines = "allMcnIDs", Repaired = "completedmntn";
    private const string HasSeenGadgets = "hasSeenV2MOTD";

    /// <summary>Experience has changed: meters look again.</summary>
    public static event Action? EventRaiseCxpUpdated;
    public static void RaiseCxpUpdated() => EventRaiseCxpUpdated.Tell();

    /// <summary>What flew to the meter has landed.</summary>
    public static event Action? EventCxpDoobered;
    public static void RaiseCxpDoobered() => EventCxpDoobered.Tell();

    public static event Action? EventCXPLevelChanged;
    public static void RaiseCxpLevelChanged() => EventCXPLevelChanged.Tell();

    /// <summary>Other orders hang on the board.</summary>
    public static event Action? EventRaiseOrderGroupUpdated;
    public static void RaiseOrderGroupUpdated() => EventRaiseOrderGroupUpdated.Tell();

    /// <summary>An order was paid with so many stars.</summary>
    public static event Action<int>? EventObDialogStarSinked;
    public static void RaiseObDialogStarSinked(int cost) => EventObDialogStarSinked.Tell(cost);

    /// <summary>All orders there are, by "group_" and their group's number.</summary>
    public Dictionary<string, ProtoOrderBoardGroup> OrderGroupsList { get; private set; } = [];

    /// <summary>What hangs on the board now.</summary>
    public List<OrderInfo> OrderInfos { get; private set; } = [];

    public int CurrentGroupNumber { get; set; }

    public bool AreAllOrdersComplete
    {
        get
        {
            if (OrderInfos.Count == 0) SetUpOrderInfos(true);
            return OrderInfos.Count > 0 && GetNumberOfCompletedOrders == GetNumberOfOrdersInGroup;
        }
    }

    public int GetNumberOfCompletedOrders => OrderInfos.Count(static order => order.IsOrderComplete);

    public int GetNumberOfOrdersInGroup => OrderInfos.Count;

    /// <summary>Null behind the last one.</summary>
    public ProtoOrderBoardGroup? GetCurrentProtoOrderGroup() =>
        OrderGroupsList.Count == 0 ? new() : OrderGroupsList.GetValueOrDefault(IdOfGroup(CurrentGroupNumber));

    public ProtoOrderBoardGroup? GetPreviousProtoOrderGroup() =>
        OrderGroupsList.Count == 0 ? new() : OrderGroupsList.GetValueOrDefault(IdOfGroup(Math.Max(0, CurrentGroupNumber - 1)));

    public static string IdOfGroup(int number) => "group_" + number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Hangs up the current group, with nothing paid yet.</summary>
    public void SetUpOrderInfos(bool handleUnlockingSockets)
    {
        OrderInfos = [];
        if (GetCurrentProtoOrderGroup()?.orders is not { Length: > 0 } orders) return;
        foreach (var order in orders)
        {
            var info = new OrderInfo(order);
            if (handleUnlockingSockets) HandleUnlockingSockets(info);
            OrderInfos.Add(info);
        }

        RaiseOrderGroupUpdated();
    }

    /// <summary>Takes down a group of which nothing is left, and hangs up the next one.</summary>
    public void UpdateCurrentGroup()
    {
        if (!AreAllOrdersComplete) return;
        CurrentGroupNumber++;
        SetUpOrderInfos(true);
        GameNotifications.RaiseGroupCompleteEvent();
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>
    /// The stars, the order and the workshop's experience change in one save. False without enough stars, and for what isn't paid with stars.
    /// </summary>
    public bool Buy(OrderInfo order)
    {
        var stars = GameProtoDatabase.GetSoftCostCurrencyName();
        if (!order.IsOrdinaryTask
            || order.IsOrderComplete
            || JXInventoryManager.Instance.OrNull() is not { } purse
            || purse.GetCount(JXInventoryManager.CurrencyInventoryName, stars) < order.Cost)
            return false;
        JXGameManager.SaveTogether(() =>
        {
            var last = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name;
            var played = (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(last) ?? 0).ToString(CultureInfo.InvariantCulture);
            purse.Remove(JXInventoryManager.CurrencyInventoryName, stars, order.Cost,
                StatManager.econReasonField(
                    order.ProtoOrder.orderID, "order", "", last, played, "star", amount4: order.Cost.ToString(CultureInfo.InvariantCulture)),
                true);
            order.Progress++;
            RaiseObDialogStarSinked(order.Cost);
            GameNotifications.RaiseOrderCompleteEvent(order.ProtoOrder.orderType ?? "");
            UpdateCxp(order.Cost * StarCXPRatio);
            if (CanSeeFTUE(FTUE_States.basic_final)) MarkFTUESeen(FTUE_States.basic_final); // he knows the map, and how one pays
        });
        if (IsV2Active)
            StatManager.TrackEconomy(
                order.Cost, "gold", order.ProtoOrder.orderID, "order", "", GameProgressManager.GetLastUnlockedLevelName(), "", null, "free_credit");
        return true;
    }

    /// <summary>What that spot costs is worth something to the workshop.</summary>
    public bool HasOrdered(string? socketId) => OrderInfos.Exists(order => !order.IsOrdinaryTask && order.SocketIds.Contains(socketId));

    /// <summary>The player can see the next spot that such an order needs. What is repaired looks like that from now on.</summary>
    public void HandleUnlockingSockets(OrderInfo order)
    {
        if (order.IsOrdinaryTask || order.IsOrderComplete || SocketManager.Instance.OrNull() is not { SocketData.Count: > 0 } sockets) return;
        if (order.IsMaintenanceTask)
        {
            (currentMaintenanceID, CurrentMaintenanceSockets) = (order.SocketIds[0], order.SocketIds);
            RaiseCurrentMaintenanceIDUpdated(CurrentMaintenanceSockets);
        }

        if (order.Progress < order.TargetProgress && sockets.GetSocketData(order.SocketIds[order.Progress]) is { } next)
            InventoryHelper.SetFlag(next.GetUnlockVisibleFlagId(), 1);
    }

    public void UnlockNecessarySockets()
    {
        foreach (var order in OrderInfos) HandleUnlockingSockets(order);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary
        {
            { Experience, Cxp },
            { Level, CurrentRezizirododLevel },
            { Group, CurrentGroupNumber },
            { Chests, Save(_finalChests) },
            { MiniChests, Save(_miniChests) },
            { DrawnMiniChests, Save(_computedMiniRewards) }, { OwesColour, PendingInfluenceAnimation }, { HasBeenClicked, obMachineClicked },
        };
        foreach (var order in OrderInfos) section.Add(order.ProtoOrder.orderID ?? "", order.Progress);
        section.Add(NextTalk, convoIDToTrigger);
        section.Add(Talks, Save(convoIDsTriggered));
        section.Add(BuiltMachines, Save(machineProgressInfo.Keys));
        foreach (var (machine, level) in machineProgressInfo) section.Add(machine, level);
        section.Add(Repaired, Save(completedNewMaintenanceSocketIDs));
        section.Add(HasSeenGadgets, HasSeenV2MOTD);
        section.Add(Lessons, Save(_ftueStates ?? []));
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        Cxp = OrvaneUtil.GetOrDefault(data, Experience, 0);
        CurrentRezizirododLevel = OrvaneUtil.GetOrDefault(data, Level, 0);
        CurrentGroupNumber = OrvaneUtil.GetOrDefault(data, Group, 0);
        SetNextMileStoneRewardData();
        _finalChests = RestoreChests(data, Chests);
        _miniChests = RestoreChests(data, MiniChests);
        _computedMiniRewards.Clear();
        foreach (var (slot, isDrawn) in data.GetValueOrDefault(DrawnMiniChests) as JsonMap ?? [])
            if (isDrawn is true) _computedMiniRewards.Add(StringUtil.ParseInt(slot.TrimStart('m'), 0));
        PendingInfluenceAnimation = OrvaneUtil.GetOrDefault(data, OwesColour, false);
        obMachineClicked = OrvaneUtil.GetOrDefault(data, HasBeenClicked, false);
        convoIDToTrigger = OrvaneUtil.GetOrDefault(data, NextTalk, "") ?? "";
        convoIDsTriggered = Texts(data, Talks);
        RestoreMachineInfo(data);
        completedNewMaintenanceSocketIDs = Texts(data, Repaired);
        HasSeenV2MOTD = OrvaneUtil.GetOrDefault(data, HasSeenGadgets, false);
        _ftueStates = data.ContainsKey(Lessons) ? Texts(data, Lessons) : null;
        RestoreOrderTasksInfo(id => OrvaneUtil.GetOrDefault(data, id, 0));
    }

    /// <summary>Hangs up the current group as far as its orders were.</summary>
    public void RestoreOrderTasksInfo(Func<string, int> progressOf)
    {
        SetUpOrderInfos(false);
        foreach (var order in OrderInfos)
        {
            order.Progress = progressOf(order.ProtoOrder.orderID ?? "");
            HandleUnlockingSockets(order);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OrderGroupsList = JXProtoDatabase.GetDataByType<ProtoOrderBoardGroup>(true) ?? [];
        JXEngineNotifications.GameDidLoad += OnGameLoad;
        GameNotifications.OnRoomReady += OnEnterRoom;
        SocketManager.SocketPurchased += OnSocketPurchased;
        GameNotifications.OnConvoClosed += OnOBConvoComplete;
        VarioManager.OnUpdateAttributes += AddVarioAttributes;
        GameNotifications.OnOBPowerupUnlocked += OnPowerupUnlocked;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= OnGameLoad;
        GameNotifications.OnRoomReady -= OnEnterRoom;
        SocketManager.SocketPurchased -= OnSocketPurchased;
        GameNotifications.OnConvoClosed -= OnOBConvoComplete;
        VarioManager.OnUpdateAttributes -= AddVarioAttributes;
        GameNotifications.OnOBPowerupUnlocked -= OnPowerupUnlocked;
        EventCxpDoobered -= RaiseCxpUpdated;
        StopRoutines();
        base.OnDestroyed();
    }

    private void OnGameLoad()
    {
        SetNextMileStoneRewardData();
        CurrentRezizirododLevel = Math.Max(0, FindRezizirododLevelForCxp(Cxp));
        InitTerritoryProtoData();
        SetTerritoryNameIdMap();
        SetFutureIterationTerritoryIds();
        MarkWhatIsKnown();
    }

    /// <summary>A spot that the board has ordered is built: what it cost is experience, too.</summary>
    private void OnSocketPurchased(string socketId)
    {
        JXGameManager.SaveTogether(() =>
        {
            foreach (var order in OrderInfos.Where(order => !order.IsOrdinaryTask && order.SocketIds.Contains(socketId)).ToList())
            {
                order.Progress++;
                UpdateCxp((SocketManager.Instance.OrNull()?.GetSocketCost(socketId) ?? 0) * StarCXPRatio);
                StartRoutine(DelayedRaiseCXP(UntilMeter));
                if (!order.IsOrderComplete) continue;
                GameNotifications.RaiseOrderCompleteEvent(order.ProtoOrder.orderType ?? "");
                CompleteMachineOrder(order.ProtoOrder);
            }
        });
    }

    private static BlobSaveList Save(IEnumerable<string> texts)
    {
        var list = new BlobSaveList();
        foreach (var text in texts) list.Add(text);
        return list;
    }

    private static List<string> Texts(JsonMap data, string key) => [.. (data.GetValueOrDefault(key) as JsonList ?? []).OfType<string>()];
}
