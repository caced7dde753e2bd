using System.Collections;
using static Stage.Ui;

/// <summary>A machine on its card, with the button that starts it.</summary>
public sealed class SugarMachineCard : Component
{
    private const float PictureHeight = 190;
    private const float UsualWidth = 262, UprightWidth = 330;
    private const float UsualLetters = 19, UprightLetters = 26;
    private const int PickupsOfSugar = 6;

    public Label MachineName = null!;
    public Label Description = null!;
    public Label Cost = null!;
    public Label TimeLeftLabel = null!;
    public PictureWidget iconLoader = null!;
    public SceneObject StartButton = null!;

    private SceneObject _timer = null!;

    /// <summary>What it makes. Pressed, it tells what that does on the board.</summary>
    private SceneObject _sweet = null!;

    private int _machineId = -1;
    private bool _canStart = true;
    private SugarMachineCarouselDialog _parentPanel = null!;

    /// <summary>In an upright window it is wider, with larger letters.</summary>
    public static Element Layout() => Frame("panel-medium", 16, 18, Column(10,
            new Element("Machine", static box => box.FixedHeight = PictureHeight, Icon("", PictureHeight).Named("Picture")).Over(
                .8f, .88f, SugarHudHelpWidget.Layout())
                .Over(.16f, .88f, Press("round-white", Icon("", 34).Named("Kind"), 50).Named("Sweet"))
                .Turning(static (box, isUpright) => box.FixedWidth = WidthOf(isUpright) - 32),
            Words("Name", TextStyle.Lead, 7, 20, static _ => 62),
            Words("Description", TextStyle.Body, 0, 40, static letters => letters * 4.3f),
            Stack(
                Button("green", QLoc.T("Dialogs", "SugarMachine_Start"), UsualWidth - 44, 64, "sugar", "0").Named("Start"),
                Timer("", 38)).Sized(0, 70).Turning(static (box, isUpright) => box.FixedWidth = WidthOf(isUpright) - 36)))
        .Turning(static (box, isUpright) => box.FixedWidth = WidthOf(isUpright))
        .Add<SugarMachineCard>().Do(static built =>
        {
            var card = built.Get<SugarMachineCard>()!;
            card.iconLoader = built.Find("Picture")!.Get<PictureWidget>()!;
            (card.MachineName, card.Description) = (built.Find("Name")!.Get<Label>()!, built.Find("Description")!.Get<Label>()!);
            (card.StartButton, card._timer) = (built.Find("Start")!, built.Find("Timer")!);
            card.Cost = card.StartButton.Find("Price")!.GetBelow<Label>(true)!;
            card.TimeLeftLabel = card._timer.GetBelow<Label>(true)!;
            card._sweet = built.Find("Sweet")!;
            card._sweet.Get<Button>()!.Clicked += card.ExplainSweet;
            card.StartButton.Get<Button>()!.Clicked += card.OnClickStartButton;
        });

    public void Setup(int machineId, SugarMachineCarouselDialog carousel)
    {
        (_machineId, _parentPanel) = (machineId, carousel);
        MachineName.Text = MachinePictures.Say(machineId, "_Name");
        Cost.Text = LocaleFormatter.formatNumber(
            SugarMachineManager.Instance.OrNull() is { FTUEStep: not SugarMachineManager.FTUEState.FreeRun } machines
                ? machines.GetProductionCostForMachine(machineId)
                : 0);
        _sweet.Find("Kind")!.Get<PictureWidget>()!.PictureName = MachinePictures.Sweet(machineId);
        _sweet.IsActive = SugarMachineManager.Instance.OrNull()?.FTUEStep != SugarMachineManager.FTUEState.FreeRun; // the lesson tells it
        Object.GetBelow<SugarHudHelpWidget>(true)!.Initialize(machineId, carousel);
        GameNotifications.SetMachineStartButton += SetStartButton;
        StartRoutine(UpdateTimer());
    }

    /// <summary>The others stand a little farther back.</summary>
    public void Choose() => Object.LocalScale = new(1.03f);

    public void OnClickStartButton()
    {
        if (!_parentPanel.Exists() || _parentPanel.Closing || SugarMachineManager.Instance.OrNull() is not { } machines) return;
        if (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() is { } level)
            StatManager.TrackCount("dialog", "machine_dialog", "click_start", "", SugarMachineManager.GetMachineName(_machineId), $"{level.levelNum}", 1);
        _parentPanel.MachineInteractedWith = _machineId;
        var isFree = machines.FTUEStep == SugarMachineManager.FTUEState.FreeRun;
        if (machines.GetTimeLeftForAnyProduction() >= 1) _parentPanel.Answer("MachineAlreadyRunning");
        else if (machines.StartMachine(_machineId, isFree, granted => _parentPanel.MarzelBarGranted = granted))
        {
            _parentPanel.Closing = true;
            StartRoutine(Spend(isFree));
        }
        else _parentPanel.Answer("InsufficientSugar");
    }

    /// <summary>A lesson may hold it back.</summary>
    public void SetStartButton(bool enable)
    {
        _canStart = enable;
        StartButton.IsActive = enable;
    }

    protected override void OnDestroyed() => GameNotifications.SetMachineStartButton -= SetStartButton;

    private static float WidthOf(bool isUpright) => isUpright ? UprightWidth : UsualWidth;

    private static Element Words(string name, TextStyle style, float larger, float beside, Func<float, float> height)
    {
        Label words = null!;
        return Text("", style).Named(name).With<Label>(label => words = label).Sized(0).Turning((box, isUpright) =>
        {
            var letters = isUpright ? UprightLetters : UsualLetters;
            words.Style = style.Sized(letters + larger);
            (box.FixedWidth, box.FixedHeight) = (WidthOf(isUpright) - beside, height(letters));
        });
    }

    private void ExplainSweet()
    {
        if (!_parentPanel.Closing) ModalDialog.DoModal<SugarMachineBoostUseDialog>(_machineId);
    }

    /// <summary>The sugar flies from the purse into the machine.</summary>
    private IEnumerator Spend(bool isFree)
    {
        StartButton.IsActive = false;
        JXEngineNotifications.RaiseAudio("MachineStarted");
        if (!isFree && RoomHudController.GetCurrencyWidgetByName(SugarMachineManager.InventoryId).OrNull()?.dooberTarget.OrNull() is { } purse)
            yield return JXDoober.SpawnDoobers(
                RewardFlight.Create(_parentPanel.Object, purse, iconLoader.Object, PostLevelWinRewardCellViewModel.Reward.Sugar, PickupsOfSugar));
        _parentPanel.Answer("Start");
    }

    private IEnumerator UpdateTimer()
    {
        while (SugarMachineManager.Instance.OrNull() is { } machines)
        {
            var (isUnlocked, left) = (machines.IsSugarMachineUnlocked(_machineId), machines.GetTimeLeftToFinishProductionForId(_machineId));
            iconLoader.PictureName = MachinePictures.Of(_machineId);
            Description.Text = MachinePictures.Say(_machineId, isUnlocked ? "_MachineDescription" : "_MachineDescriptionLocked");
            (StartButton.IsActive, _timer.IsActive) = (isUnlocked && left < 1 && _canStart && !_parentPanel.Closing, left >= 1);
            TimeLeftLabel.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits((int)left);
            yield return Wait.Seconds(1);
        }
    }
}
