/// <summary>
/// A spot of a room as the player sees it: as a drawing with its price while nothing stands there, then as the thing that he has chosen. The
/// labels around it read their values here.
/// </summary>
public partial class SocketObject : RoomTouchDelegate, ISocketEventHandler
{
    public enum EVisibleState
    {
        Locked = 0,
        Purchased = 1,
        Unlocked_CannotAfford = 2,
        Unlocked_CanAfford = 3,
        Unlocked_NewlyAffordable = 4, // for a moment after a level
        Filled = 5,
        EndOfContent = 6,
    }

    public enum EZonePositionType
    {
        Normal = 0,
        ZoneStartSocket = 1,
        RoomStartSocket = 2,
        ZoneEndSocket = 3,
        RoomEndSocket = 4,
        NUM_ZONE_POSITION_TYPES = 5,
    }

    /// <summary>What can be done about an empty spot.</summary>
    public enum EUnlockState
    {
        CanAfford = 0,
        CannotAfford = 1,
        CannotAffordOrPlay = 2,
        Free = 3,
        CanAffordDelay = 4,
        FreeDelay = 5,
    }

    public string? SocketId;
    public EZonePositionType zoneSocketPosition;

    private bool _isFilled;
    private EVisibleState _visibleState;

    /// <summary>A thing has just been put here.</summary>
    public static event Action<SocketObject>? OnFanfare;

    public static event Action<SocketObject>? OnForcedDelay;

    public ProtoSocket? ProtoSocketData { get; private set; }

    public ProtoSocket? ParentProtoSocketData => ProtoSocketData?.ProtoSocketParent;

    public EVisibleState VisibleState
    {
        get => _visibleState;
        set
        {
            if (_visibleState == value) return;
            _visibleState = value;
            NotifyPropertyChanged(nameof(VisibleState));
        }
    }

    public bool IsLocked { get; set; }

    public bool IsFilled
    {
        get => _isFilled;
        set
        {
            _isFilled = value;
            if (value && !WasFilled) NotifyPropertyChanged(nameof(IsFilledOrPreviewing));
        }
    }

    /// <summary>It was furnished already when its room was entered.</summary>
    public bool WasFilled { get; private set; }

    public bool IsFilledOrPreviewing => WasPreviewing || IsFilled;

    public bool IsZoneStartSocket => zoneSocketPosition is EZonePositionType.ZoneStartSocket or EZonePositionType.RoomStartSocket;

    public bool IsZoneEndSocket => zoneSocketPosition is EZonePositionType.ZoneEndSocket or EZonePositionType.RoomEndSocket;

    /// <summary>Behind this spot the house isn't drawn yet. A thing with several designs stays one that can be exchanged.</summary>
    public bool IsEndOfContent
    {
        get
        {
            if (!IsZoneEndSocket || !WasFilled) return false;
            if (ProtoSocketData is not { } socket) return true;
            if (socket.SocketItemsList is { Count: > 1 }) return false;
            return socket.ProtoSocketZone is { } zone && SocketManager.Instance.OrNull()?.IsEndOfContentZone(zone.id) == true
                || socket is { HasChildren: false, IsGroupMember: false };
        }
    }

    public string GetCurrency => GameProtoDatabase.GetSoftCostCurrencyName();

    /// <summary>The player's stars.</summary>
    public int GetWallet => InventoryHelper.Currency?.GetCount(GetCurrency) ?? 0;

    public int GetCost => ProtoSocketData == null || IsEndOfContent ? 0 : SocketManager.Instance.OrNull()?.GetSocketCost(SocketId) ?? 0;

    public bool CanAfford => ProtoSocketData != null && GetWallet >= GetCost;

    public bool CanPlayLevel => true;

    public EUnlockState UnlockState => (CanAfford, GetCost < 1, ForcedDelay) switch
    {
        (false, _, _) => EUnlockState.CannotAfford,
        (true, true, true) => EUnlockState.FreeDelay,
        (true, true, false) => EUnlockState.Free,
        (true, false, true) => EUnlockState.CanAffordDelay,
        (true, false, false) => EUnlockState.CanAfford,
    };

    /// <summary>A script holds the offer back.</summary>
    public bool ForcedDelay
    {
        get;
        set
        {
            field = value;
            OnForcedDelay?.Invoke(this);
        }
    }

    public int FtueFlagValue
    {
        get;
        set
        {
            field = value;
            SocketManager.RaiseSocketFTUEFlagSet(SocketId);
            NotifyPropertyChanged(nameof(FtueFlagValue));
        }
    }

    protected override void OnCreated()
    {
        SetupOffsets();
        VisibleState = EVisibleState.Locked;
        JXEngineNotifications.ResourceChanged += OnResourceChanged;
        ProtoSocketData = JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(SocketId);
        if (ProtoSocketData == null) return;
        InitializeAnchors();
        ReadRecord();
        CheckAndFocusOnRoomLoad();
        SocketManager.Instance.OrNull()?.AddSocketObject(this);
    }

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
        AttachMissingSocketItem();
        InitializeCustomSpotViewModels();
        UpdateVisibleState(true);
        ProcessSocketChanged(SocketId, true);
        GameNotifications.LevelUnlocked += OnLevelUnlocked;
        GameNotifications.OnRoomScenesLoadComplete.Subscribers += OnRoomScenesLoadComplete;
        GameNotifications.OnZoneLoadingComplete += OnZoneLoadingComplete;
        OrderBoardProgressManager.EventCurrentMaintenanceIDUpdated += OnMaintenance;
        OrderBoardProgressManager.EventMaintenanceDLCDownloaded += OnMaintenanceLooks;
        if (ProtoSocketData?.ProtoSocketZone is { } zone) Object.Add<DisableAnimatorOnHiddenZone>(own => own.zoneId = zone.id);
    }

    protected override void OnDestroyed()
    {
        StopRoutines();
        SocketManager.Instance.OrNull()?.RemoveSocketObject(this);
        JXEngineNotifications.ResourceChanged -= OnResourceChanged;
        GameNotifications.LevelUnlocked -= OnLevelUnlocked;
        GameNotifications.OnRoomScenesLoadComplete.Subscribers -= OnRoomScenesLoadComplete;
        GameNotifications.OnZoneLoadingComplete -= OnZoneLoadingComplete;
        OrderBoardProgressManager.EventCurrentMaintenanceIDUpdated -= OnMaintenance;
        OrderBoardProgressManager.EventMaintenanceDLCDownloaded -= OnMaintenanceLooks;
        base.OnDestroyed();
    }

    private void OnLevelUnlocked(string level) => UpdateVisibleState(false);

    private void OnRoomScenesLoadComplete(object? sender, EventArgs arguments)
    {
        CheckNewlyAffordableMoment();
        UpdateVisibleState(true);
    }

    private void OnZoneLoadingComplete(string zoneId, bool hasSucceeded)
    {
        if (hasSucceeded || ProtoSocketData == null) return;
        ReadRecord();
        UpdateVisibleState(false);
    }

    private void OnResourceChanged(string inventory, string item, int amount, int delta, string reason)
    {
        if (delta == 0 || item != GetCurrency || inventory != JXInventoryManager.CurrencyInventoryName) return;
        UpdateVisibleState(false);
        NotifyPropertyChanged(nameof(GetWallet));
        NotifyPropertyChanged(nameof(CanAfford));
    }

    private void ReadRecord()
    {
        IsLocked = CheckLocked();
        IsFilled = ProtoSocketData!.CheckActive(false);
        WasFilled = IsFilled;
    }
}
