/*
 * Shows a button that leads to the machines, with a sugar bar and badge while none runs and a
 * countdown while one does. Layout builds the widgets and hands them to the component. Refresh
 * then works out all that is visible from SugarMachineManager in one go. Changes of sugar, machine
 * events and the dormant event lead there, and so does CountDown, once a second while the timer
 * shows.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>
/// The way to the machines from a room: how long one still runs, or how much sugar there is, and that it is enough for one. The bar is full when it is
/// enough for any.
/// </summary>
public sealed class SugarHud : Component
{
    private const string kTriggerCanAffordDormant = "CanAffordDormant";
    private const string kTriggerCanAfford = "CanAfford";
    private const string kTriggerCannotAfford = "CannotAfford";
    private const string kTriggerRunning = "Running";

    public Label TimerLabel = null!;
    public SceneObject Notif = null!;
    public PictureWidget iconLoader = null!;

    private SceneObject _button = null!;
    private SceneObject _timer = null!;
    private ProgressBar _stock = null!;
    private Animator _animator = null!;

    public static Element Layout() => new Element("Sugar", static box => (box.FixedWidth, box.FixedHeight) = (64, 76),
            Press("round-white", Icon("sugar", 40).Named("Sweet"), 56).Named("Button")
                .Over(.86f, .12f, Badge("!")).Over(.5f, 1, Bar("blue", 0, 50, 14).Named("Stock"), 0, 1).Over(.5f, 1.05f, Timer("", 18), -16))
        .Do(static place =>
        {
            var button = place.Child("Button")!;
            place.Add<SugarHud>(hud =>
            {
                (hud._button, hud.Notif, hud._timer) = (button, button.Child("Badge")!, button.Child("Timer")!);
                hud._stock = button.Child("Stock")!.Get<ProgressBar>()!;
                (hud.TimerLabel, hud.iconLoader) = (hud._timer.GetBelow<Label>(true)!, button.Find("Sweet")!.Get<PictureWidget>()!);
                button.Get<Button>()!.Clicked += hud.OnSugarHudPress;
                // Of the four triggers, just CanAfford leads to the pulse, which swells to 1.08 at
                // 0.2 s and is back at 1 by 0.4 s of its 1.8 s; the others let the button rest.
                hud._animator = button.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                        new("Rests"), new("Calls", new Clip("Calls", 1.8f, true).Scale("", (0, 1), (.2f, 1.08f), (.4f, 1), (1.8f, 1))))
                    .On(kTriggerCanAfford, "Calls").On(kTriggerCanAffordDormant, "Rests").On(kTriggerCannotAfford, "Rests").On(kTriggerRunning, "Rests"));
            });
        });

    public void UpdateAmount(string inventoryName, string itemName, int amount, int delta, string reason)
    {
        if (inventoryName == JXInventoryManager.CurrencyInventoryName && itemName == SugarMachineManager.InventoryId) Refresh(false);
    }

    public void OnSugarHudPress()
    {
        SugarMachineState.Open();
        // Opening doesn't depend on a known level; the count does, since it carries the level's
        // number.
        if (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() is { } level)
            StatManager.TrackCount("ui_nav", "golden_ticket_rush", "sugar_machine", "click", "", $"{level.levelNum}", 1);
    }

    protected override void OnCreated()
    {
        // These events live outside the component, so each handler added here needs its removal in
        // OnDestroyed, or the event would go on calling a destroyed one.
        JXEngineNotifications.ResourceChanged += UpdateAmount;
        GameNotifications.SugarMachineAnimationsEvent += OnMachine;
        GameNotifications.SugarMachineUnlocked += OnUnlocked;
        GameNotifications.SugarHudSetDormant += Refresh;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.ResourceChanged -= UpdateAmount;
        GameNotifications.SugarMachineAnimationsEvent -= OnMachine;
        GameNotifications.SugarMachineUnlocked -= OnUnlocked;
        GameNotifications.SugarHudSetDormant -= Refresh;
    }

    protected override void OnEnabled()
    {
        Refresh(false);
        StartRoutine(CountDown());
    }

    private void OnMachine(bool isStart, int machine) => Refresh(false);

    private void OnUnlocked(int machine) => Refresh(false);

    private void Refresh(bool isDormant)
    {
        if (SugarMachineManager.Instance.OrNull() is not { } machines)
        {
            // Without a manager it stops here: icon, bar and text keep their last values behind
            // the hidden button.
            _button.IsActive = false;
            return;
        }

        _button.IsActive = machines.IsAnySugarMachineUnlocked;
        // Asking for the time can also clear _available on machines that have run out, so a
        // refresh is more than a mere reading.
        var (left, canStart) = (machines.GetTimeLeftForAnyProduction(), machines.HaveEnoughSugarToStartAMachine);
        iconLoader.PictureName = left > 0 ? MachinePictures.Sweet(StringUtil.ParseInt(machines.GetActiveMachineName(true), 0)) : "sugar";
        (_timer.IsActive, _stock.Object.IsActive, Notif.IsActive) = (left > 0, left < 1, left < 1 && canStart);
        // The divisor is at least 1, so prices of 0 do no harm. With 30 sugar and a dearest price
        // of 40 the bar stands at 0.75; from 40 on it stays at 1.
        _stock.Value = Math.Min(1, machines.NumSugar / (float)Math.Max(1, machines.MaxSugarCost));
        TimerLabel.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits((int)left);
        // A running machine comes first, then a lack of sugar, then dormancy: isDormant makes a
        // difference only when nothing runs and there is sugar for a start.
        _animator.SetTrigger(left > 0 ? kTriggerRunning : !canStart ? kTriggerCannotAfford : isDormant ? kTriggerCanAffordDormant : kTriggerCanAfford);
    }

    private IEnumerator CountDown()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // The timer is active if a machine ran at the last refresh. The tick that finds
            // nothing left hides it, and from then on the loop idles until another refresh shows
            // it again.
            if (_timer.IsActive) Refresh(false);
        }
    }
}
