/*
 * Shows the machines' state on another sheet as one of four animator states. Initialize keeps the
 * sheet's name and has Refresh called every second; Refresh fills BoostIcon and Timer, announces
 * them and sets the trigger, whose clip switches button, badge and timer on or off. OnClick counts
 * the click under the sheet's name, opens the machines and closes the dialog around the badge.
 */
using static Stage.Ui;

/// <summary>
/// On a sheet about something else: which machine runs, and for how long, or that one could. A click leads to them. Who has none sees nothing.
/// </summary>
public sealed class SugarMachineBadge : ViewModelBase
{
    private const string LOCKED = "locked";
    private const string AFFORDABLE = "Affordable";
    private const string NOT_AFFORDABLE = "NotAffordable";
    private const string RUNNING = "running";

    private string _kingdom = "";

    public string BoostIcon { get; private set; } = "";

    public string Timer { get; private set; } = "";

    public static Element Layout() => Stack(Press("round-white", Icon("sugar", 44).ShowsPicture(nameof(BoostIcon)), 62).Named("Machine").Calls(nameof(OnClick))
            .Over(.86f, .12f, Badge("!")).Over(.5f, 1.05f, Ui.Timer("", 18).Shows(nameof(Timer))))
        .Named("Machines").Add<SugarMachineBadge>().Add<Animator>(static animator => animator.Table = new AnimatorTable(
                Shows(LOCKED, false, false, false), Shows(AFFORDABLE, true, true, false), Shows(NOT_AFFORDABLE, true, false, false),
                Shows(RUNNING, true, false, true))
            .On(LOCKED, LOCKED).On(AFFORDABLE, AFFORDABLE).On(NOT_AFFORDABLE, NOT_AFFORDABLE).On(RUNNING, RUNNING));

    /// <summary>The model is the name of the sheet, for the statistics.</summary>
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        // Without a name as the first model nothing is set up, the repeated refresh included.
        if (models is not [string place, ..]) return;
        base.Initialize(parent, models);
        _kingdom = place;
        CallEvery(0, 1, Refresh);
        Refresh();
    }

    public void OnClick()
    {
        StatManager.TrackCount("dialog", _kingdom, "sugar_machine_badge_button", -1);
        SugarMachineState.Open();
        JXUIManager.Instance.OrNull()?.CloseParentDialog(Object);
    }

    /// <summary>
    /// The switches act at time 0 of the clip. AFFORDABLE, for instance, shows the button and its
    /// badge but no timer.
    /// </summary>
    private static AnimatorState Shows(string state, bool isThere, bool canStart, bool runs) =>
        new(state, new Clip(state, 1).Switch("Machine", (0, isThere)).Switch("Machine/Badge", (0, canStart)).Switch("Machine/Timer", (0, runs)));

    private void Refresh()
    {
        if (SugarMachineManager.Instance.OrNull() is not { IsAnySugarMachineUnlocked: true } machines)
        {
            Get<Animator>()!.SetTrigger(LOCKED);
            return;
        }

        var left = machines.GetTimeLeftForAnyProduction();
        BoostIcon = left > 0 ? MachinePictures.Sweet(StringUtil.ParseInt(machines.GetActiveMachineName(true), 0)) : SugarMachineManager.InventoryId;
        Timer = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits((int)left);
        // Neither property announces its own change, so the bound icon and text depend on this
        // call after both are set.
        NotifyAllPropertiesChanged();
        Get<Animator>()!.SetTrigger(left > 0 ? RUNNING : machines.HaveEnoughSugarToStartAMachine ? AFFORDABLE : NOT_AFFORDABLE);
    }
}
