using static MarzelTasksManager;

/// <summary>One thing to do, and the way there.</summary>
public class TaskCardViewModel : ViewModelBase
{
    private MarzelTaskContainer? _task;
    private ProtoSocket? _socket;
    private ProtoDiscoverable? _find;
    private ProtoFactoryReveal? _reveal;
    private bool _isBars;
    private bool _clicked;

    public string DataId => _task?.Data?.id ?? "";

    public bool IsSocket => _socket != null;

    public bool IsReveal => _reveal != null;

    public string TaskDescription => _isBars ? QLoc.T("Dialogs", "TabbedHUD_Task_MarzelBarOpen_taskListDescription") : _find != null ? QLoc.T("Dialogs", "Discoverable_Task") : (_socket?.id ?? _reveal?.id) is { } id ? QLoc.T2("Dialogs", id + "_taskListDescription") : "";

    /// <summary>What the player has of what it costs; of a secret, how far he is.</summary>
    public string StarCost => _isBars ? QLoc.T2("Dialogs", "TabbedHUD_Task_MarzelBarOpen_Left", "n", InventoryHelper.GetMarzelBarOwned()) : _find is { cost: 0 } ? QLoc.T("Dialogs", "Discoverable_Where")
        : _reveal != null ? QLoc.T2("Dialogs", "factoryReveal_progress", "done", WonLevels, "count", FactoryRevealManager.GetFactoryRevealRegion(_reveal.id)?.levels?.Length ?? 0)
        : QLoc.T2("Dialogs", "SocketSpot_PurchaseCounter", "wallet", _task?.IsComplete == true ? Cost : Math.Min(Cost, Stars), "cost", Cost);

    public string ButtonText => QLoc.T2("Dialogs", _isBars ? "MarzelBar_Open" : _find == null ? "TabbedHUD_Task_Button_CTA" : "Discoverable_Read");

    /// <summary>What the stars are enough for has its colours already.</summary>
    public string IconName => _isBars ? MarzelBarManager.MARZEL_BAR_ICON_NAME : _find != null ? "letter" : _reveal != null ? _reveal.completeIcon ?? "" : _socket == null ? "" : CanAfford ? HousePictures.Painted(_socket) : HousePictures.At(_socket);

    public bool CanAfford => _task?.IsComplete == true || Stars >= Cost;

    public bool CanPay => _task?.IsComplete == false && CanAfford;

    public bool CanOnlyLook => _task?.IsComplete == false && !CanAfford;

    private int WonLevels =>
        FactoryRevealManager.GetFactoryRevealRegion(_reveal?.id)?.levels?.Count(static level => GameProgressManager.Instance.OrNull()?.IsLevelComplete(level.name) == true) ?? 0;

    private int Cost => _find?.cost ?? _socket?.costAmount ?? 0;

    private static int Stars => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [MarzelTaskContainer task, ..]) return;
        (_task, _socket, _find, _reveal) = (task, task.Data as ProtoSocket, task.Data as ProtoDiscoverable, task.Data as ProtoFactoryReveal);
        _isBars = task.Data.id == OpenBars;
        NotifyAllPropertiesChanged();
        if (task.IsComplete || task.IsNew) Object.GetBelow<Animator>(true)?.SetTrigger(task.IsComplete ? "Outro" : "Intro");
    }

    /// <summary>Leads there, once: the menu closes meanwhile.</summary>
    public void Focus()
    {
        if (_clicked || _task == null) return;
        _clicked = true;
        StatManager.TrackCount("ui_nav", "maphudmenu_tasks", "click", "task_selected", DataId, GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name, 1);
        if (JXGlobals.GetManager<UIStateManager>() is not { CurrentState: MapHUDMenuUIState } screens) return;
        screens.CloseUIScrim();
        if (_isBars) MarzelBarState.Open(new("task_manager", "marzel_bar_open", "click", "cta", "", ""));
        else if (_find != null) DiscoverablesManager.Instance.OrNull()?.BuyDiscoverable(_find);
        else if (MarzelTasksManager.Instance.OrNull() is { } tasks && RoomManager.Instance.OrNull() is { } rooms)
            rooms.StartRoutine(_reveal != null ? tasks.FocusOnRevealForTask(_reveal) : tasks.FocusOnSocketForTask(_socket));
    }
}
