/*
 * Shows the gadgets as cards with the cogwheels found for each, the overall count below them, and
 * a button that leads on to the next level. Layout reads its figures from OrderBoardPowerupManager
 * and gives the count and the cards names. On the first run a routine looks those names up again
 * to point its lessons at them, so a name changed in the layout must be changed in the routine
 * too.
 */
using System.Collections;
using static OrderBoardProgressManager;
using static Stage.Ui;

/// <summary>The workshop's gadgets, and how many of their cogwheels have been found.</summary>
public sealed class OrderBoardCollectionsDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const float UntilSaid = .6f;

    public Element Layout()
    {
        // Without a manager the sheet still builds, with no cards and a count of 0 of 0.
        var manager = OrderBoardPowerupManager.Instance;
        return Dialog("gold", Say("OB_Gadgets"), Column(18, Space(0, 12).Wide(static () => WideSheet.IsNarrow ? 480 : 640),
            WideSheet.Cards(14, 2, [.. (manager.OrNull()?.ObPowerupList ?? []).Select(Card)]),
            Row(12, Icon("machine-gear", 40),
                Text(Say("OB_Gears", "num", manager.OrNull()?.GearsCollected ?? 0, "total", manager.OrNull()?.TotalGearsPossible ?? 0), TextStyle.Lead))
                .Named("Gears"),
            Button("green", Say("OB_PlayOn"), 240, 72).OnEnter().OnClick(OnCTAPlayLevel)), 860)
            .CanClose()
            .WithHelp(OrderBoardProgressManager.ShowEventInfoDialog);
    }

    private static float WordsWidth => WideSheet.IsNarrow ? 240 : 150;

    /// <summary>
    /// The bar takes a share from 0 to 1: 3 of 12 gears give .25. The cast keeps the division from
    /// being whole-numbered, and a total of 0 is divided as 1.
    /// </summary>
    private static Element Card(OrderBoardPowerup gadget) => Frame("row", 14, 12, Column(8,
        OrderBoardGadgets.PictureOf(gadget, 110),
        Text(OrderBoardGadgets.NameOf(gadget), TextStyle.Figure.Sized(19)).Sized(WordsWidth, 46).Wide(static () => WordsWidth),
        Text(OrderBoardGadgets.InfoOf(gadget), TextStyle.Note).Sized(WordsWidth, 74).Wide(static () => WordsWidth),
        gadget.IsUnlocked
            ? Mark("tick", 24, TextStyle.Ink)
            : Bar("gold", (float)gadget.GearsCollected / Math.Max(1, gadget.TotalGears), 130, 20)
                .Over(.5f, .46f, Text($"{gadget.GearsCollected}/{gadget.TotalGears}", TextStyle.Plate.Sized(14)))))
        .Named("Gadget" + gadget.Index);

    public override void OnClose()
    {
        base.OnClose();
        OrderBoardProgressManager.Count("collections_ui", "", "back", "orderboard_ui");
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StartRoutine(TryShowFtue());
    }

    /// <summary>The sheet introduces itself, and then each gadget that is ready.</summary>
    private IEnumerator TryShowFtue()
    {
        if (OrderBoardProgressManager.Instance.OrNull() is not { IsV2Active: true } board) yield break;
        // Marked before the wait, so it counts even if the sheet is closed at once.
        board.MarkFTUESeen(FTUE_States.cta_collection_dialog); // he has found it
        yield return Wait.Seconds(UntilSaid);
        if (board.CanSeeFTUE(FTUE_States.intro_collection_dialog))
            yield return Tell(FTUE_States.intro_collection_dialog, "Gears", Say("OB_Lesson_intro_collection_dialog"));
        // The step is reckoned from the gadget's index: 0 gives intro_powerup_1, 2 the value two
        // above it. So these steps must stay consecutive in the enum, in the order of the indices.
        // Each lesson is awaited before the next is considered.
        foreach (var gadget in OrderBoardPowerupManager.Instance.OrNull()?.ObPowerupList ?? [])
            if (FTUE_States.intro_powerup_1 + gadget.Index is var step && board.CanSeeFTUE(step))
                yield return Tell(step, "Gadget" + gadget.Index, Say("OB_Lesson_intro_powerup", "num", gadget.TotalFreePlays));

        IEnumerator Tell(FTUE_States step, string about, string words) =>
            SheetLesson.Tell(Object, () => Object.Find(about), words, () => board.MarkFTUESeen(step));
    }

    private void OnCTAPlayLevel()
    {
        StatManager.TrackCount("dialog", "orderboard", "awesome_icon", "click", "", $"{StatManager.GetMaxLevelReached()}", 1);
        Dialogs.Close(this);
        // Outside the room the button only closes the sheet.
        if (GlobalHelper.IsInRoomState()) NextLevel.Go();
    }
}
