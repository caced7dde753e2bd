using static MarzelTasksManager;

/// <summary>One thing to do, and the way there.</summary>
public class TaskCardViewModel : ViewModelBase
{
    private MarzelTaskContainer? _task;
    private ProtoSocket? _socket;
    private bool _clicked;

    public string DataId => _task?.Data?.id ?? "";

    public bool IsSocket => _socket != null;

    public string TaskDescription => _socket == null ? "" : QLoc.T2("Dialogs", _socket.id + "_taskListDescription");

    /// <summary>What the player has of what it costs.</summary>
    public string StarCost => _socket is not { costAmount: var cost } ? ""
        : QLoc.T2("Dialogs", "SocketSpot_PurchaseCounter", "wallet", _task!.IsComplete ? cost : Math.Min(cost, Stars), "cost", cost);

    public string ButtonText => QLoc.T2("Dialogs", "TabbedHUD_Task_Button_CTA");

    /// <summary>What the stars are enough for has its colours already.</summary>
    public string IconName => _socket == null ? "" : CanAfford ? HousePictures.Painted(_socket) : HousePictures.At(_socket);

    public bool CanAfford => _task?.IsComplete == true || _socket != null && Stars >= _socket.costAmount;

    public bool CanPay => _task?.IsComplete == false && CanAfford;

    public bool CanOnlyLook => _task?.IsComplete == false && !CanAfford;

    private static int Stars => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [MarzelTaskContainer task, ..]) return;
        (_task, _socket) = (task, task.Data as ProtoSocket);
        NotifyAllPropertiesChanged();
        if (task.IsComplete || task.IsNew) Object.GetBelow<Animator>(true)?.SetTrigger(task.IsComplete ? "Outro" : "Intro");
    }

    /// <summary>Leads there, once: the menu closes meanwhile.</summary>
    public void Focus()
    {
        if (_clicked || _socket == null) return;
        _clicked = true;
        StatManager.TrackCount("ui_nav", "maphudmenu_tasks", "click", "task_selected", _socket.id, GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name, 1);
        if (JXGlobals.GetManager<UIStateManager>() is not { CurrentState: MapHUDMenuUIState } screens) return;
        screens.CloseUIScrim();
        if (MarzelTasksManager.Instance.OrNull() is { } tasks && RoomManager.Instance.OrNull() is { } rooms) rooms.StartRoutine(tasks.FocusOnSocketForTask(_socket));
    }
}
