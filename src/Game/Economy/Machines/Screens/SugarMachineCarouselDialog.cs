using static Stage.Ui;

/// <summary>
/// The four machines side by side: what each makes, for how long, and what it costs. Its answer is what became of the button that was pressed.
/// </summary>
[Dialog(Results = ["Start", "InsufficientSugar", "MachineAlreadyRunning", "OpenBars", "Close"])]
public sealed class SugarMachineCarouselDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const float Gap = 14;

    private readonly SugarMachineCard[] pages = new SugarMachineCard[IsFirstStart ? 1 : SugarMachineManager.NUM_OF_MACHINES];

    /// <summary>That of the pressed button.</summary>
    public int MachineInteractedWith { get; set; }

    /// <summary>The start has paid chocolate bars, too.</summary>
    public bool MarzelBarGranted { get; set; }

    /// <summary>A button was pressed; the others have no use any more.</summary>
    public bool Closing { get; set; }

    /// <summary>The lesson's: it is free, and there is nothing else to choose.</summary>
    private static bool IsFirstStart =>
        SugarMachineManager.Instance.OrNull() is { FTUEStep: SugarMachineManager.FTUEState.FreeRun } machines
            && machines.GetTimeLeftToFinishProductionForId(0) < 1;

    /// <summary>In an upright window two cards stand above two.</summary>
    public Element Layout()
    {
        var cards = pages.Select((_, i) => SugarMachineCard.Layout().With<SugarMachineCard>(built => pages[i] = built)).ToArray();
        if (cards is [var first])
            return Dialog("teal", Say("SugarMachines_Title"),
                Column(Gap, Space(520, 4), Row(30, Column(30, Speech(Say("SugarMachine_FirstStart"), 230), DialogWords.Marzel()), first)));
        return Dialog("teal", Say("SugarMachines_Title"),
            Column(Gap, Space(0, 4),
                Grid(cards.Length, Gap, cards).Turning((grid, _) => grid.Columns = Screen.Aspect > 1 ? cards.Length : 2)), // in a square as well
            1200)
            .Corner(Close().OnClick(CloseDialog)).WithPurse(CurrencyWidget.Purse<CurrencyWidget>(SugarMachineManager.InventoryId, "sugar"))
            .Do(built =>
                MarzelBarHud.WithButtons(OpenBars)
                    .Build(
                        built.Parent!.AddChild("Bars", static corner =>
                            corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(0, 1), new(40, -32))))));
    }

    /// <summary>The argument is the machine in which the player is interested.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        (Kingdom, Phylum, ClassValue, Val) = ("machine_dialog", "view", "", 1);
        StatManager.TrackCount(Counter, Kingdom, Phylum, ClassValue, "", 1);
        for (var i = 0; i < pages.Length; i++) pages[i].Setup(i, this);
        if (setupArgs is [int chosen, ..] && chosen < pages.Length) pages[chosen].Choose();
    }

    public void CloseDialog()
    {
        if (!Closing) Answer("Close");
    }

    public void OpenBars()
    {
        if (!Closing) Answer("OpenBars");
    }

    public void Answer(string result) => (Closing, Result, Clicked) = (true, result, true);

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (Closing || FTUEManager.IsFTUEActive) return;
        flags.BackButtonEnabled = false;
        if (pages.Length > 1) Answer("Close");
    }
}
