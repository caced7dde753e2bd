/// <summary>The board at home: when it is there, and what happens when the player comes back to it.</summary>
public partial class OrderBoardProgressManager
{
    /// <summary>The spot where the board hangs, and the last thing that it needs.</summary>
    public const string PlaceOfBoard = "zone016_Orderboard_Machine", LastPartOfBoard = "zone016_Orderboard_Machine_3";

    /// <summary>The player has opened the board where it hangs. From then on its button goes with him.</summary>
    public bool obMachineClicked { get; private set; }

    /// <summary>He knows that the workshop makes gadgets.</summary>
    public bool HasSeenV2MOTD { get; set; }

    /// <summary>The workshop makes gadgets, and nobody has told him yet.</summary>
    private bool IsGadgetNews => IsOrderBoardArea && IsV2Active && !HasSeenV2MOTD;

    /// <summary>The player has come as far as the room with the board.</summary>
    public static bool IsOrderBoardArea => SocketManager.Instance.OrNull()?.GetLastUnlockedZoneDataWithProtoData()?.zoneNumber >= OrderBoardSettings.Zone;

    /// <summary>All its parts hang on the wall.</summary>
    public static bool IsBoardBuilt => SocketManager.Instance.OrNull()?.IsSocketActive(LastPartOfBoard) == true;

    public bool ShouldShowOBandGlobeHUD => CurrentRezizirododLevel > 0 || IsOrderBoardArea && obMachineClicked;

    /// <summary>Opens the board. "machine_click" is the one on the wall.</summary>
    public void ShowEventMainDialog(string source)
    {
        if (!JXUIManager.HasLoaded || _isFetching) return;
        UpdateCurrentGroup();
        obMachineClicked = true;
        if (IsEligibleForConvo)
        {
            CheckAndTriggerConversation();
            return;
        }

        if (IsBundleDownloaded(GetCurrentlyActiveMaintenanceBundle)) QueueMainDialog(source);
        else if (!Packages.IsOnline) ModalDialog.DoModal<OfflineDialog>();
        else StartRoutine(LoadOBMaintenanceDLC(() =>
        {
            QueueMainDialog(source);
            RaiseOBMaintenanceDLCDownloaded();
        }));
    }

    /// <summary>What all this is about, for whoever touches a "?".</summary>
    public static void ShowEventInfoDialog()
    {
        StatManager.TrackCount("dialog", "orderboard", "info_icon", "click", "", $"{StatManager.GetMaxLevelReached()}", 1);
        Dialogs.Open(new OrderBoardInfoDialog());
    }

    /// <summary>Counts what the player does on the board's pages.</summary>
    /// <param name="counter">Without one, that of the board's look.</param>
    public static void Count(string kingdom, string phylum, string what, string? counter = null) =>
        StatManager.TrackCount(
            counter ?? Kingdom(Instance.OrNull() is { IsV2Active: true }) + "_ui",
            kingdom, phylum, what, "", "",
            $"{Instance.OrNull()?.CurrentRezizirododLevel ?? 0}",
            1);

    private void QueueMainDialog(string source)
    {
        if (JXUIManager.Instance.OrNull()?.IsDialogOpen<OrderBoardMainDialog>() == false) Dialogs.Queue(new OrderBoardMainDialog(source));
    }

    private void OnEnterRoom()
    {
        UnlockNecessarySockets();
        NoteLastMachine(false);
        obMachineClicked |= CurrentRezizirododLevel > 0;
        RaiseCxpUpdated();
        HandlePendingRewards(false); // what an earlier run had earned and not opened
        ValidateCXP();
        ValidateGears();
        if (NextChest == null) OfferNews();
    }

    /// <summary>Whoever has just opened a chest goes on with his orders: each of these waits for a quiet moment of its own.</summary>
    private void OfferNews()
    {
        if (PendingInfluenceAnimation) ByItself.Offer("orderboard_places", () => StartRoutine(ShowPlaces()), () => PendingInfluenceAnimation);
        if (!IsOrderBoardArea) return;
        if (EligibleForMachineMotd) ByItself.Offer("orderboard_machine_news", ShowMachineNews, () => EligibleForMachineMotd);
        if (IsGadgetNews) ByItself.Offer("orderboard_gadgets", static () => Dialogs.Open(new OrderBoardPowerupMOTDDialog()), () => IsGadgetNews);
    }

    private void ShowMachineNews()
    {
        motdShown = true;
        Dialogs.Open(new OrderBoardMachineMOTDdialog());
    }

    private void OnPowerupUnlocked(List<OrderBoardPowerup> gadgets)
    {
        if (HasSeenV2MOTD && GlobalHelper.IsInRoomState()) Dialogs.Queue(new OrderBoardCollectionsDialog());
    }

    /// <summary>Whoever has served those orders has at least so much experience. A save that has lost some gets it back.</summary>
    private void ValidateCXP()
    {
        var least = GetMinCxpForCurrentGroup();
        if (Cxp >= least) return;
        var expected = least + GetCxpEarnedFromCurrentGroup();
        JXDebugLog.SplunkLog(
            $"OrderBoardProgressManager::ValidateCXP validation failed. Current CXP = {Cxp}; Expected CXP = {expected};",
            JXDebugLog.ErrorType.OrderBoardProgressManager, "", JXDebugLog.LogLevel.DEBUG);
        UpdateCxp(expected - Cxp);
    }

    /// <summary>Whoever has reached those levels has their cogwheels, also if their chests held something else when he opened them.</summary>
    private void ValidateGears()
    {
        if (OrderBoardPowerupManager.Instance.OrNull() is not { } gadgets) return;
        var waiting = _finalChests.Concat(_miniChests)
            .SelectMany(static chest => chest.Rewards)
            .Concat(GameRewardManager.Instance.OrNull()?.GetPendingRewards(SourceType.StarSink) ?? [])
            .Where(static reward => reward.RewardType == GameRewardType.OrderBoardGears).Sum(static reward => reward.Quantity);
        var missing = OrderBoardPowerupManager.FindGearsToGrantForCxpChange(0, Cxp) - gadgets.GearsCollected - waiting;
        if (missing > 0) gadgets.AddGears(missing);
    }

    /// <summary>From the groups before it.</summary>
    private int GetMinCxpForCurrentGroup() =>
        CurrentGroupNumber > 0 && GetPreviousProtoOrderGroup()?.orders is [.., var last] ? StringUtil.ParseInt(last.cumulativeCxp, 0) : 0;

    private int GetCxpEarnedFromCurrentGroup() =>
        StarCXPRatio * OrderInfos.Sum(static order =>
            !order.IsOrdinaryTask ? order.Spots.Where(static spot => spot.IsOwned).Sum(static spot => spot.costAmount)
                : order.IsOrderComplete ? order.Cost
                : 0);
}
