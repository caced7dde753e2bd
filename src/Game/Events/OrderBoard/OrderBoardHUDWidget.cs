using static Stage.Ui;

/// <summary>
/// The way to the order board from any room, once the player has opened it where it hangs. Its badge says that an order can be paid, a cogwheel that
/// there is a machine to build, the bar at its foot how far the workshop is on the way to its next level.
/// </summary>
public sealed class OrderBoardHUDWidget : Component
{
    private SceneObject _button = null!;
    private SceneObject _badge = null!;
    private SceneObject _machine = null!;
    private ProgressBar _meter = null!;

    private static OrderBoardProgressManager? Board => OrderBoardProgressManager.Instance;

    /// <summary>Where one sees how far the workshop is; null where that isn't shown.</summary>
    public static SceneObject? Counter => World.Get<OrderBoardHUDWidget>() is { } widget && widget._button.IsActive ? widget._meter.Object : null;

    public static Element Layout() => new Element("Orders",
        static box => (box.FixedWidth, box.FixedHeight) = (64, 70),
        Press("round-white", Icon("event-orders", 44), 56)
            .Named("Button")
            .Over(.86f, .12f, Badge("!"))
            .Over(.04f, .24f, Icon("machine-gear", 22).Named("Machine"))
            .Over(.5f, 1, Bar("gold", 0, 50, 14).Named("Meter"), 0, 1))
        .Do(static place => place.Add<OrderBoardHUDWidget>(widget =>
        {
            widget._button = place.Child("Button")!;
            widget._badge = widget._button.Child("Badge")!;
            widget._machine = widget._button.Child("Machine")!;
            widget._meter = widget._button.Child("Meter")!.Get<ProgressBar>()!;
            widget._button.Get<Button>()!.Clicked += OnOBHUDPressed;
        }));

    protected override void OnFirstRun()
    {
        OrderBoardProgressManager.EventRaiseCxpUpdated += Refresh;
        OrderBoardProgressManager.EventRaiseOrderGroupUpdated += Refresh;
        JXEngineNotifications.ResourceChanged += OnResourceChanged;
        JXEngineNotifications.ModalDialogClosed += OnDialogClosed;
        GameNotifications.OnOBRewardDialogClosed += OnNextLevel;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        OrderBoardProgressManager.EventRaiseCxpUpdated -= Refresh;
        OrderBoardProgressManager.EventRaiseOrderGroupUpdated -= Refresh;
        JXEngineNotifications.ResourceChanged -= OnResourceChanged;
        JXEngineNotifications.ModalDialogClosed -= OnDialogClosed;
        GameNotifications.OnOBRewardDialogClosed -= OnNextLevel;
    }

    private static void OnOBHUDPressed()
    {
        Board.OrNull()?.ShowEventMainDialog("hud");
        OrderBoardProgressManager.Count("candystation_ui", "hud", "open", "orderboard_ui");
    }

    private void OnDialogClosed(ModalDialog dialog, string? result) => Refresh();

    /// <summary>It begins anew here.</summary>
    private void OnNextLevel(ProtoOrderBoardMilestoneRewardData rewards)
    {
        Refresh();
        _button.Punch(.2f, .5f);
    }

    private void OnResourceChanged(string inventory, string item, int amount, int delta, string reason)
    {
        if (item == GameProtoDatabase.GetSoftCostCurrencyName()) Refresh();
    }

    private void Refresh()
    {
        _button.IsActive = Board.OrNull() is { ShouldShowOBandGlobeHUD: true };
        if (Board.OrNull() is not { ShouldShowOBandGlobeHUD: true } board) return;
        _meter.Value = board.ShareOfLevel;
        _machine.IsActive = board.IsMachineTaskAvailable;
        var stars = InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;
        _badge.IsActive = board.OrderInfos.Exists(order =>
            !order.IsOrderComplete && (order.IsOrdinaryTask ? order.Cost : order.NextSpot?.costAmount ?? int.MaxValue) <= stars);
    }
}
