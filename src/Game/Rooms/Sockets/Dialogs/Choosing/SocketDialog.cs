using System.Globalization;

/// <summary>
/// The designs for a spot, on a sheet below the room. Whichever is picked stands there at once, to be looked at; only the button makes it stay. Later the same
/// sheet lets the player change his mind.
/// </summary>
public partial class SocketDialog : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    public const string ITEM_PLACED = "item_placed";

    private ProtoSocket? _protoSocket;
    private ProtoSocketItem? selectedItem;
    private bool noChoiceMade = true;
    private float _height = -1;
    private bool ftueBlockAction;
    private string? _goldenTicketRushRewardGoal;

    /// <summary>A card was picked, on whatever sheet.</summary>
    public static event Action<ProtoSocketItem>? SocketCardSelected;

    /// <summary>The player has at least one of the designs that cost nothing of their own.</summary>
    public bool OwnsNonPremiumItemAtSocket { get; private set; }

    private static int LastLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 1;

    private SocketObject? Spot => SocketManager.Instance.OrNull()?.GetSocketObjectById(_protoSocket?.id);

    public static void RaiseSocketCardSelected(ProtoSocketItem item) => SocketCardSelected.Tell(item);

    public static void OpenExample() => DoModal<SocketDialog>(JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>("rug"));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Get<JXDialog>()!.DismissedOnTap += OnDismissedOnTap;
        _protoSocket = setupArgs.FirstOrDefault() as ProtoSocket;
        if (_protoSocket is not { } socket) return;
        _goldenTicketRushRewardGoal = socket.keystoneSocket ? GoldenTicketManager.Instance.OrNull()?.GetGoldenTicketLEGoalId() : null;
        Object.Add<ClearView>(view => view.Spot = Spot);
        (Kingdom, Phylum, Family) = ("socket_dialog", "view", socket.id);
        Track("view", "", socket.id);
        var items = FindItems(socket);
        OwnsNonPremiumItemAtSocket = items.Exists(static item => item.costAmount <= 0 && SocketManager.IsSocketItemOwned(item.id));
        foreach (var item in items)
        {
            AddCard(socket, item);
            if (socket.HasSocketItem(item.id)) Spot.OrNull()?.StartPreview(item);
        }

        if (socket.keystoneSocket)
        {
            AddTeaser();
            SocketManager.Instance.OrNull()?.ClearNewKeystoneItems();
        }

        // Whoever has bought the spot chooses something, unless there is nothing to choose.
        var canLeave = socket.SocketItem != null || !items.Exists(item => CanPlace(socket, item));
        if (!canLeave && Get<JXDismissDialogOnTap>() is { } dismisses) dismisses.Destroy();
        closeGroup!.IsActive = canLeave;
        buyGroup!.IsActive = confirmGroup!.IsActive = embeddedSpeechBubble!.IsActive = false;
    }

    public void OnSelectSocketItem(ProtoSocketItem item)
    {
        if (_protoSocket is not { } socket || item.id == _goldenTicketRushRewardGoal) return; // that one is still to be won
        RaiseSocketCardSelected(item);
        selectedItem = item;
        var (isCurrent, isOwned, isLocked) = (socket.HasSocketItem(item.id), SocketManager.IsSocketItemOwned(item.id), LastLevel < item.levelUnlock);
        var price = isOwned ? 0 : SocketManager.GetPrice(item, socket, OwnsNonPremiumItemAtSocket).Price;
        buyGroup!.IsActive = !isLocked && !isCurrent && price > 0;
        confirmGroup!.IsActive = isCurrent || !isLocked && price < 1;
        itemCost!.Text = Say("SocketDialog_InventoryCost", "cost", price);
        foreach (var title in categoryTitles) title.Text = item.GetItemName();
        ShowWords(item, isCurrent);
        Spot.OrNull()?.StartPreview(item);
        HandleFTUEButtonState();
    }

    /// <summary>While a lesson leads the player, he isn't sent to buy gold.</summary>
    public void HandleFTUEButtonState()
    {
        ftueBlockAction = false;
        embeddedSpeechBubble!.IsActive = false;
        if (selectedItem is not { } item || _protoSocket is not { } socket || !FTUEManager.IsFTUEActive || !buyGroup!.IsActive) return;
        var (currency, price) = SocketManager.GetPrice(item, socket, OwnsNonPremiumItemAtSocket);
        ftueBlockAction = InventoryHelper.Currency?.GetCount(currency) < price;
        embeddedSpeechBubble.IsActive = ftueBlockAction;
        buyGroup.Get<Button>()!.IsUsable = !ftueBlockAction;
    }

    public void OnActionButtonClick()
    {
        if (selectedItem is not { } item || _protoSocket is not { } socket || ftueBlockAction && FTUEManager.IsFTUEActive) return;
        noChoiceMade = false;
        if (socket.HasSocketItem(item.id) || SocketManager.Instance.OrNull() is not { } manager)
        {
            Track("close", "cancel", socket.id);
        }
        else if (SocketManager.IsSocketItemOwned(item.id))
        {
            PlaceOwned(manager, socket, item);
            Placed(item);
        }
        else if (LastLevel >= item.levelUnlock && manager.BuySocketItem(item.id, socket, OwnsNonPremiumItemAtSocket))
        {
            manager.SetSocketDataItem(socket, item.id);
            Placed(item);
        }

        Clicked = true;
        Dialogs.Close(this);
    }

    /// <summary>A bought spot wants something; later the key does the same as the button in the corner.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (closeGroup!.IsActive) return;
        ErrorMessage.ShowWithKey("Toaster_BackButtonDisabled");
        flags.BackButtonEnabled = flags.CloseDialogInEngine = false;
    }

    protected override void OnCreated()
    {
        WaypointAnimatorOverride.dialogCount++;
        Screen.Resized += FitWindow;
    }

    protected override void OnDestroyed()
    {
        WaypointAnimatorOverride.dialogCount--;
        Screen.Resized -= FitWindow;
        CoverFoot(0);
        if (Get<JXDialog>() is { } frame) frame.DismissedOnTap -= OnDismissedOnTap;
    }

    /// <summary>The view may leave the painting where the sheet lies over it, and only there.</summary>
    protected override void OnFrame()
    {
        var height = Object.LocalPosition.Y / UiRoot.ActiveHeight;
        CoverFoot(MathF.Max(0, Covered + MathF.Min(height, 2 * height - _height))); // where it will be when the view is drawn
        _height = height;
    }

    private static void CoverFoot(float share)
    {
        if (RoomCameraManager.Instance.OrNull() is { } cameras) cameras.CoveredFoot = share;
    }

    /// <summary>What the sheet offers, in its order.</summary>
    private List<ProtoSocketItem> FindItems(ProtoSocket socket)
    {
        var all = JXProtoDatabase.GetDataByType<ProtoSocketItem>(true)?.Values.Where(static item => !item.IsDependencyDisabled("", "")) ?? [];
        return socket.keystoneSocket ? FindTrophies(socket, all) :
        [
            .. all.Where(item => item.socketId == socket.id)
                .Where(item =>
                    LastLevel >= item.levelUnlock - item.teaseEarly && item.buyableExpression.EvaluateOrDefault(true)
                        || SocketManager.IsSocketItemOwned(item.id)
                        || socket.HasSocketItem(item.id))
                .OrderBy(static item => item.levelUnlock).ThenBy(static item => item.sortKey),
        ];
    }

    /// <summary>
    /// What was won at the fair can stand in any of these spots, and what can be won there now is shown. What has no place yet comes before what
    /// stands elsewhere.
    /// </summary>
    private List<ProtoSocketItem> FindTrophies(ProtoSocket socket, IEnumerable<ProtoSocketItem> all) =>
    [
        .. all.Where(item => item.keystoneItem && (item.socketId == socket.id || GoldenTicketManager.IsSocketItemGTLEItem(item.id))
                && (SocketManager.IsSocketItemOwned(item.id) || item.id == socket.defaultSocketItemId || item.id == _goldenTicketRushRewardGoal))
            .OrderByDescending(item => socket.HasSocketItem(item.id)).ThenBy(static item => GoldenTicketManager.IsSocketItemGTLEItem(item.id))
            .ThenBy(static item => SocketManager.Instance.OrNull()?.GetSocketForItem(item.id) != null)
            .ThenBy(static item => item.levelUnlock)
            .ThenBy(static item => item.sortKey),
    ];

    /// <summary>Without more than the player has.</summary>
    private bool CanPlace(ProtoSocket socket, ProtoSocketItem item)
    {
        if (SocketManager.IsSocketItemOwned(item.id)) return true;
        var (currency, price) = SocketManager.GetPrice(item, socket, OwnsNonPremiumItemAtSocket);
        return LastLevel >= item.levelUnlock && (price < 1 || InventoryHelper.Currency?.GetCount(currency) >= price);
    }

    /// <summary>A trophy that stands elsewhere moves; now and then the player is asked first.</summary>
    private static void PlaceOwned(SocketManager manager, ProtoSocket socket, ProtoSocketItem item)
    {
        var other = manager.GetSocketForItem(item.id);
        if (other == null || JXTime.CurrentUnix() < manager.LastSeenSwapConfirmDialog + manager.TimeBetweenTrophySwapConfirmDialogs)
        {
            Place();
            return;
        }

        DoModalOnce<TrophySwapConfirmDialog>(socket, other, (Action)Place);
        manager.LastSeenSwapConfirmDialog = JXTime.CurrentUnix();

        void Place()
        {
            var former = socket.SocketItem;
            if (other != null) manager.SwapOutSocketItem(item);
            manager.SetSocketDataItem(socket, item.id);
            if (other?.HasSocketItem(item.id) != true) return;
            // They change places
            if (GoldenTicketManager.IsSocketItemGTLEItem(former?.id)) manager.SetSocketDataItem(other, former!.id, skipSocketChangeEvent: true, skipFtue: true);
            else manager.RemoveSocketDataItem(other);
        }
    }

    private void Placed(ProtoSocketItem item)
    {
        Track("click", "place_item", item.id);
        if (GoldenTicketManager.IsSocketItemGTLEItem(item.id))
            StatManager.TrackCount(Counter, "factory", "trophy_spot", "update", $"{_protoSocket?.id}_{GoldenTicketManager.GetStatNameForLEDeco(item.id)}", 1);
        Result = ITEM_PLACED;
    }

    private void OnDismissedOnTap() => Track("close", "", _protoSocket?.id ?? "");

    /// <summary>Called when it begins to close.</summary>
    private void OnDialogClosing()
    {
        if (Get<JXDialog>() is { } frame) frame.DismissedOnTap -= OnDismissedOnTap;
        if (_protoSocket != null) Spot.OrNull()?.StopPreview(noChoiceMade);
        RoomCameraManager.Instance.OrNull()?.PopCamera(JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>());
    }

    private void Track(string phylum, string classValue, string family) =>
        StatManager.TrackCount(Counter, Kingdom, phylum, classValue, family, StatManager.GetMaxLevelReached().ToString(CultureInfo.InvariantCulture), 1);
}
