/*
 * Builds a buying window whose texts, picture and price are bound by name to
 * PowerupPurchaseDialogViewModel. Layout has to run before Setup, because it keeps the title label
 * and the button that Setup writes to. Setup fills the model, sets what is not bound, reports the
 * view and starts listening for changes in the inventory. From then until OnDestroyed, a change
 * that leaves the player with the tool closes the window, unless he has already clicked.
 */
using static Stage.Ui;

/// <summary>Offers a tool that the player has none left of. If he gets one meanwhile, the offer goes.</summary>
[Dialog(ViewModel = typeof(PowerupPurchaseDialogViewModel), Results = ["OK"])]
public class PowerupPurchaseDialog : ModalDialog, IHasLayout
{
    private const float Picture = 140;
    private const float Spot = 240;

    private string _powerUpId = "";
    private bool _isPreLevel;
    private Label _title = null!;
    private SceneObject _button = null!;

    /// <summary>
    /// An in-level offer for level "5", with the four arguments that the view model asks for.
    /// </summary>
    public static void OpenExample() => DoModal<PowerupPurchaseDialog>("powerup_shovel", false, "5", false);

    public Element Layout() => Dialog("rose", "", Column(18,
            Space(500, 8),
            Row(30,
                Stack(
                    Icon("SoftLight").Loose().With<PictureWidget>(static light => (light.Width, light.Height, light.Color) = (Spot, Spot, GoalWords.Wash)),
                    Icon("", Picture).ShowsPicture(nameof(PowerupPurchaseDialogViewModel.PowerUpIcon)))
                    .Sized(180, 170)
                    .Over(.88f, .86f,
                        Chip("white", "", "", 36)
                            .Shows(nameof(PowerupPurchaseDialogViewModel.Pack))
                            .ShownIf(nameof(PowerupPurchaseDialogViewModel.HasQuantity))),
                Column(14,
                    Line("", TextStyle.Body.Sized(22))
                        .Shows(nameof(PowerupPurchaseDialogViewModel.PowerUpDescription))
                        .Shape(static words => words.FixedWidth = 290),
                    Row(10, Text(Say("Powerup_NextIn"), TextStyle.Note), Timer("").Shows(nameof(PowerupPurchaseDialogViewModel.CooldownString)))
                        .ShownIf(nameof(PowerupPurchaseDialogViewModel.HasCooldown)),
                    Row(10,
                        Chip("gold", "", "", 36).Shows(nameof(PowerupPurchaseDialogViewModel.Saving)),
                        EventTimer.Layout(Game.DiscountEvent.DiscountEventManager.Instance.OrNull()?.Context)).ShownIf(
                        nameof(PowerupPurchaseDialogViewModel.IsSaleActive)))),
            Button("green", Say("Powerup_Buy"), 300, 78, "coin", "0").Answers("OK")
                .Do(button =>
                {
                    _button = button;
                    // The price stays bound to the model, so the "0" given to the button is only
                    // there until the first binding.
                    button.Find("Price")!.Add<UILabelBinder>(static binder => binder.bindProperties = [new(nameof(PowerupPurchaseDialogViewModel.Cost))]);
                })), 640)
        .CanClose("Cancel").Title(label => _title = label)
        .WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    /// <summary>The tool, whether it is for the time before a level, the level, and whether that is one of an event.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // Two arguments are enough to go on here, but the view model's Initialize also wants a
        // string and a bool after them, and without those the name, picture and price stay empty
        // or "0".
        if (setupArgs is not [string id, bool isPreLevel, ..]) return;
        (_powerUpId, _isPreLevel) = (id, isPreLevel);
        var model = Get<PowerupPurchaseDialogViewModel>()!;
        model.Initialize(null, setupArgs);
        _title.Text = model.PowerUpName;
        // A present has nothing to pay, so the coin and the word for buying go, and only the price
        // label is left, which then reads as the word for free.
        _button.Find("Icon")!.IsActive = _button.Find("Text")!.IsActive = !model.IsPresent;
        (Kingdom, Phylum, ClassValue) = ("powerup_purchase_dialog", "view", isPreLevel ? "pre_level_auto" : "in_level");
        (Family, Genus) = (GamePowerupManager.Instance.OrNull()?.GetPowerupName(id) ?? "", setupArgs is [_, _, string level, ..] ? level : "");
        StatManager.TrackCount(Counter, Kingdom, Phylum, ClassValue, Family, Genus, Val);
        // Subscribed last, when the model is filled, and taken off again in OnDestroyed; the two
        // must stay a pair, or a closed window would go on being called.
        RackNotifications.Shown.PowerupInventoryChanged += InventoryChanged;
    }

    protected override void OnFirstRun()
    {
        // Before a level the pause button is left alone, unless the window for running out of
        // moves is open. A missing UI manager gives null, which counts as not open.
        if (_isPreLevel && JXUIManager.Instance.OrNull()?.IsDialogOpen<PostLevelOutOfMovesDialog>() != true) return;
        GameSession.GetGameHudControl().OrNull()?.TogglePauseButtonEnabled(false);
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.PowerupInventoryChanged -= InventoryChanged;
        GameSession.GetGameHudControl().OrNull()?.TogglePauseButtonEnabled(true);
    }

    private void InventoryChanged(string powerupID)
    {
        // The id that comes with the event is not looked at; the count of this window's own tool
        // decides. After a click the answer is already on its way, so nothing is closed here, and
        // without a wallet the comparison with null is false.
        if (!Clicked && GamePowerupManager.Instance.OrNull()?.GetPowerupCount(_powerUpId) > 0) JXUIManager.Instance.OrNull()?.CloseDialog(Object, true);
    }
}
