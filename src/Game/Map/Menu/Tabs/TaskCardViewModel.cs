using static MarzelTasksManager;

/// <summary>One thing to do, and the way there.</summary>
public class TaskCardViewModel : ViewModelBase
{
    private MarzelTaskContainer? _task;
    private ProtoSocket? _socket;
    private ProtoDiscoverable? _find;
    private bool _clicked;

    public string DataId => _task?.Data?.id ?? "";

    public bool IsSocket => _socket != null;

    public string TaskDescription => _find != null ? QLoc.T("Dialogs", "Discoverable_Task") : _socket == null ? "" : QLoc.T2("Dialogs", _socket.id + "_taskListDescription");

    /// <summary>What the player has of what it costs.</summary>
    public string StarCost => _find is { cost: 0 } ? QLoc.T("Dialogs", "Discoverable_Where")
        : QLoc.T2("Dialogs", "SocketSpot_PurchaseCounter", "wallet", _task?.IsComplete == true ? Cost : Math.Min(Cost, Stars), "cost", Cost);

    public string ButtonText => QLoc.T2("Dialogs", _find == null ? "TabbedHUD_Task_Button_CTA" : "Discoverable_Read");

    /// <summary>What the stars are enough for has its colours already.</summary>
    public string IconName => _find != null ? "letter" : _socket == null ? "" : CanAfford ? HousePictures.Painted(_socket) : HousePictures.At(_socket);

    public bool CanAfford => _task?.IsComplete == true || Stars >= Cost;

    public bool CanPay => _task?.IsComplete == false && CanAfford;

    public bool CanOnlyLook => _task?.IsComplete == false && !CanAfford;

    private int Cost => _find?.cost ?? _socket?.costAmount ?? 0;

    private static int Stars => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [MarzelTaskContainer task, ..]) return;
        (_task, _socket, _find) = (task, task.Data as ProtoSocket, task.Data as ProtoDiscoverable);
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
        if (_find != null) DiscoverablesManager.Instance.OrNull()?.BuyDiscoverable(_find);
        else if (MarzelTasksManager.Instance.OrNull() is { } tasks && RoomManager.Instance.OrNull() is { } rooms) rooms.StartRoutine(tasks.FocusOnSocketForTask(_socket));
    }
}
