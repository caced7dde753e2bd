using static Stage.Ui;

/// <summary>The workshop's gadgets beside the machine: one looks through them, and sets one off or buys another use of it.</summary>
public sealed class OrderBoardHudPowerupScroll : Component
{
    public enum CTAEnum
    {
        None = 0,
        Locked = 1,
        Buy = 2,
        Activate = 3,
    }

    private int _powerupDisplayIndex;
    private SceneObject? _open;
    private Button? _use;

    private static List<OrderBoardPowerup> PowerupsList => OrderBoardPowerupManager.Instance.OrNull()?.ObPowerupList ?? [];

    public OrderBoardPowerup? PowerupInDisplay => PowerupsList.ElementAtOrDefault(_powerupDisplayIndex);

    /// <summary>While fruit falls, nothing can be set off.</summary>
    public CTAEnum CTAState =>
        PowerupInDisplay is not { } gadget
            || GameSession.Rack.OrNull() is not { } rack
            || rack.RackIsBusy(0)
            || rack.WinLose.IsOver
            || rack.WinLose.IsWinPending() ? CTAEnum.None
            : !gadget.IsUnlocked ? CTAEnum.Locked : gadget.IsInventoryAvailable ? CTAEnum.Activate : CTAEnum.Buy;

    public static Element Layout() => Press("round-white", Icon("machine-gear", 36), 54).Named("Gadgets").Do(static button =>
    {
        var scroll = button.Add<OrderBoardHudPowerupScroll>();
        button.Get<Button>()!.Clicked += scroll.Toggle;
    });

    protected override void OnFirstRun() => GameNotifications.OnOBPowerupGranted += OnOBPowerupGranted;

    protected override void OnDestroyed()
    {
        GameNotifications.OnOBPowerupGranted -= OnOBPowerupGranted;
        if (_open.Exists()) _open.Destroy();
    }

    /// <summary>Whoever can't press it now sees that.</summary>
    protected override void OnFrame()
    {
        if (_use.Exists() && _use.IsUsable != (CTAState != CTAEnum.None)) _use.IsUsable = !_use.IsUsable;
    }

    private void OnOBPowerupGranted(OrderBoardPowerup gadget)
    {
        if (_open.Exists() && gadget == PowerupInDisplay) Show();
    }

    private void Toggle()
    {
        if (_open.Exists()) _open.Destroy();
        else Show();
    }

    private void Turn(int by)
    {
        _powerupDisplayIndex = Math.Clamp(_powerupDisplayIndex + by, 0, PowerupsList.Count - 1);
        Show();
    }

    private void Show()
    {
        if (_open.Exists()) _open.Destroy();
        if (PowerupInDisplay is not { } gadget) return;
        var foot = !gadget.IsUnlocked ? Row(6, Icon("machine-gear", 28), Text($"{gadget.GearsCollected}/{gadget.TotalGears}", TextStyle.Figure))
            : gadget.IsInventoryAvailable ? Button("green", QLoc.T("Dialogs", gadget.IsFreePlayAvailable ? "CTA_FreeUse" : "OB_Press"), 130, 50)
                .Named("SetOff")
                .OnClick(OnActivatePress)
            : Button("amber", "", 130, 50, "coin", LocaleFormatter.formatNumber(gadget.BuyAmount)).Named("Buy").OnClick(OnBuyPress);
        _open = Object.AddChild("Open");
        _open.LocalPosition = new(70, 190, 0);
        _open.Add<Panel>(static panel => panel.Depth = 4);
        Frame("panel-medium", 16, 14, Column(8, Row(6,
                _powerupDisplayIndex > 0 ? Press("round-white", Mark("arrow-left", 14, TextStyle.Ink), 34).Named("Left").OnClick(() => Turn(-1)) : Space(34),
                OrderBoardGadgets.PictureOf(gadget, 96),
                _powerupDisplayIndex < PowerupsList.Count - 1
                    ? Press("round-white", Mark("arrow-right", 14, TextStyle.Ink), 34).Named("Right").OnClick(() => Turn(1))
                    : Space(34)),
            Text(OrderBoardGadgets.NameOf(gadget), TextStyle.Figure.Sized(18)).Sized(180),
            Text(OrderBoardGadgets.InfoOf(gadget), TextStyle.Note).Sized(180),
            foot))
            .Build(_open);
        _use = _open.AllBelow<Button>().Find(static button => button.Object.Name is "SetOff" or "Buy");
    }

    private void OnActivatePress()
    {
        if (CTAState != CTAEnum.Activate) return;
        OrderBoardPowerupManager.Instance!.FirePowerup(PowerupInDisplay!);
        if (_open.Exists()) _open.Destroy();
    }

    private void OnBuyPress()
    {
        if (CTAState != CTAEnum.Buy) return;
        OrderBoardPowerupManager.Instance!.DoPurchasePowerup(PowerupInDisplay!);
        Show();
    }
}
