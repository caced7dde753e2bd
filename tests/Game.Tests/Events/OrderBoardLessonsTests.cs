using Stage;
using Xunit;
using static OrderBoardProgressManager;

namespace Tests;

/// <summary>What Marzel says about the order board, its map, the machines and the gadgets.</summary>
public class OrderBoardLessonsTests : HomeTest
{
    private static OrderBoardProgressManager Board => OrderBoardProgressManager.Instance!;

    private static IEnumerable<FTUE_States> Seen => Enum.GetValues<FTUE_States>().Where(Board.IsFTUESeen);

    /// <summary>From the first slip to the gadgets. Each click does what it always does.</summary>
    [Fact]
    public void EachThingIsSaidOnceWhereItCanBeSeen()
    {
        GoHome(2, "socketZone_01");
        InventoryHelper.AddItem("currency", GameProtoDatabase.GetSoftCostCurrencyName(), 3);
        Board.ShowEventMainDialog("");
        Hear("OB_Lesson_basic");
        Click("Pay");
        Hear("OB_Lesson_starSink");
        Assert.Equal(10, Board.Cxp);
        Click("Pay");
        Hear("OB_Lesson_globe");
        Click("Globe");
        Hear("OB_Lesson_globeView");
        Click("Place-t2");
        Host.Run(150);
        Assert.Null(FTUENotifDialog.Instance); // the rest of the map is for whoever has a first level
        Close<GlobeDialog>();
        Click("Pay");
        Until(static () => World.Get<OrderBoardRewardDialog>().Exists());
        Host.Run(30);
        Click("Chest");
        Until(static () => World.Get<OrderBoardRewardDialog>()!.Object.AllBelow<Button>().Exists(static button => button.IsDefault));
        Close<OrderBoardRewardDialog>();
        Answer<OrderBoardMachineDialog>("Close");
        Hear("OB_Lesson_machine"); // back at the board at once: the map waits for a quiet moment
        Host.Run(60);
        Click("Globe");
        Hear("OB_Lesson_globeForceInfo");
        Close<GlobeDialog>();
        Close<OrderBoardMainDialog>();
        Assert.Equal(Enum.GetValues<FTUE_States>().Where(static step => step <= FTUE_States.machine), Seen); // also what was cut off

        Board.CurrentRezizirododLevel = OrderBoardSettings.GadgetLevel;
        Board.HasSeenV2MOTD = true;
        Board.ShowEventMainDialog("");
        Hear("OB_FTUE12A", "playerName", PlayerNames.Own); // repairs come later, and nobody waits for one
        Close<OrderBoardMainDialog>();
        OrderBoardPowerupManager.Instance!.AddGears(8); // opens the sheet
        Hear("OB_Lesson_intro_collection_dialog");
        Press(Key.Enter); // and doesn't play
        foreach (var gadget in OrderBoardPowerupManager.Instance.ObPowerupList.Take(2))
        {
            Hear("OB_Lesson_intro_powerup", "num", gadget.TotalFreePlays);
            Click("Gadget" + gadget.Index);
        }

        Host.Run(90);
        Assert.Null(FTUENotifDialog.Instance);
        Close<OrderBoardCollectionsDialog>();
        OrderBoardPowerupManager.Instance.AddGears(4);
        Hear("OB_Lesson_intro_powerup", "num", 2);
        Assert.DoesNotContain(FTUE_States.intro_powerup_4, Seen);
    }

    /// <summary>
    /// The map opens by itself with a new level, and says one thing; the machine that hangs on the board meanwhile waits for no second visit there.
    /// </summary>
    [Fact]
    public void TheMapSaysOneThingAtAVisit()
    {
        GoHome(2, "socketZone_01");
        foreach (var known in (FTUE_States[])[FTUE_States.basic, FTUE_States.starSink]) Board.MarkFTUESeen(known);
        (Board.CurrentRezizirododLevel, Board.CurrentGroupNumber) = (1, 1);
        Board.SetUpOrderInfos(true);
        Dialogs.Open(new GlobeDialog());
        Hear("OB_Lesson_globeView");
        Click("Map");
        Board.MarkFTUESeen(FTUE_States.basic_final);
        Host.Run(200);
        Assert.Null(FTUENotifDialog.Instance);
        Close<GlobeDialog>();
        Board.ShowEventMainDialog("");
        Hear("OB_Lesson_machine");
    }

    /// <summary>His first machine is shown to him, and the click on it says what it does; after the second one, that comes by itself.</summary>
    [Fact]
    public void TheFirstMachineAsksForAClick()
    {
        GoHome(2, "socketZone_01");
        InventoryHelper.AddItem("currency", GameProtoDatabase.GetSoftCostCurrencyName(), 5);
        Board.CurrentRezizirododLevel = 2;
        for (var machine = 1; machine <= 2; machine++)
        {
            Board.CurrentGroupNumber = machine;
            Board.SetUpOrderInfos(true);
            Dialogs.Open(new OrderBoardMachinesDialog());
            Host.Run(60);
            Click("Build");
            if (machine == 1)
            {
                Hear("OB_MachineBuilt", "MachineName", GetLocMachineName("m1l0", true));
                Click("Machine");
            }

            Close<OrderBoardMachineUIDialog>();
            Close<OrderBoardMachinesDialog>();
        }
    }

    private static void Hear(string key, params object?[] values)
    {
        Until(() => FTUENotifDialog.Instance?.BodyText == Orvane.Qkit.QLocalization.QLoc.T2("Dialogs", key, values), 1200);
        Host.Run(30);
    }

    private static new void Click(string name) => Click(JXUIManager.Instance!.GetOpenDialogs().Last().Object.Find(name)!);

    private static void Close<T>() where T : ModalDialog
    {
        Until(static () => World.Get<T>().Exists());
        JXUIManager.Instance!.CloseDialog(World.Get<T>()!.Object);
        Until(static () => !World.Get<T>().Exists());
    }
}
