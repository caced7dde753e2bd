using System.Numerics;
using Stage;
using Xunit;

namespace Tests;

/// <summary>How the machines come to the player.</summary>
public class MachineLessonTests : HomeTest
{
    [Fact]
    public void TheFirstStartOfTheMillCostsNothing()
    {
        GoHome(16, "socketZone_03");
        var machines = SugarMachineManager.Instance!;
        InventoryHelper.SetFlag("asked_for_machines", 1);
        JXQuestManager.Instance!.Replay(SugarMachineManager.FTUE_ID);
        Until(static () => World.Get<SugarMachineCarouselDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Equal((true, 0), (machines.IsSugarMachineUnlocked(0), machines.NumSugar));
        Input.Report(new(InputEventKind.KeyDown, Key: Key.Escape)); // nobody leaves without it
        Input.Report(new(InputEventKind.KeyUp, Key: Key.Escape));
        SugarMachineState.Open(); // a click that was on its way
        Host.Run(30);
        Assert.Single(World.All<SugarMachineCarouselDialog>());
        Click("Start");
        Until(static () => World.Get<SugarMachineBoostUseDialog>().Exists());
        Answer<SugarMachineBoostUseDialog>("Close");
        Until(static () => JXQuestManager.IsQuestComplete(SugarMachineManager.FTUE_ID));
        Assert.Equal((SugarMachineManager.FTUEState.None, true), (machines.FTUEStep, machines.IsFirstActivationDone(0)));
        Assert.InRange(machines.GetTimeLeftForAnyProduction(), 1700, 1800);
        Assert.False(machines.StartMachine(1, false)); // the next one has its price
    }

    /// <summary>The room's end has enough to say: the mill waits until somebody asks for it.</summary>
    [Fact]
    public void TheFirstStartComesWhenThePlayerAsksForIt()
    {
        GoHome(16, "socketZone_03");
        SugarMachineManager.Instance!.UnlockSugarMachine(0);
        JXQuestManager.Instance!.ResetQuest(JXQuestManager.Instance.GetQuest(SugarMachineManager.FTUE_ID)!);
        Host.Run(600);
        Assert.Null(World.Get<SugarMachineCarouselDialog>());
        SugarMachineState.Open();
        Until(static () => World.Get<SugarMachineCarouselDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Equal(SugarMachineManager.FTUEState.FreeRun, SugarMachineManager.Instance!.FTUEStep);
    }

    [Fact]
    public void AMachineInItsRoomLeadsToAll()
    {
        GoHome(17, "socketZone_03");
        SugarMachineManager.Instance!.UnlockSugarMachine(2);
        Host.Run(30);
        Click(
            World.All<SugarMachineObject>()
                .Find(static machine => machine.machineName == (MachineNames)2)!.Object
                .AddChild("Middle", static middle => middle.LocalPosition = new(0, 1, 0)));
        Until(static () => World.Get<SugarMachineCarouselDialog>().Exists());
    }

    [Fact]
    public void AScriptLightsUpTheWayToTheMachines()
    {
        GoHome(16, "socketZone_03");
        SugarMachineManager.Instance!.UnlockSugarMachine(0);
        foreach (var isLit in (bool[])[true, false])
        {
            JXActionManager.Instance!.Execute(
                "light", [new JXProtoAction { actionType = nameof(SetSugarMachineSpotlightStatus), parameters = [isLit ? "1" : "0"] }], null);
            Until(() => Spotlight.Place != null == isLit);
        }
    }

    [Fact]
    public void TheFirstTimeAMachineRunsTheCameraGoesThereAndItsSweetIsExplained()
    {
        GoHome(22, "socketZone_03");
        var machines = SugarMachineManager.Instance!;
        machines.UnlockSugarMachine(1);
        JXInventoryManager.Instance!.Add("currency", "sugar", 2 * machines.GetProductionCostForMachine(1), "");
        var view = RoomCameraManager.Instance!.MyCamera!.Object;
        var before = view.Position;
        StartMarbles();
        Until(() => machines.IsSugarMachineUnlockAnimationRunning);
        Assert.False(ZoneEnd.IsQuiet()); // nobody speaks meanwhile
        Until(() => !machines.IsSugarMachineUnlockAnimationRunning);
        Assert.True(view.Position.Z > before.Z * .6f && view.Position.X < before.X);
        Answer<SugarMachineBoostUseDialog>("Close");
        Answer<SugarMachineRewardDialog>("Take");
        Until(() => Vector3.Distance(before, view.Position) < .01f && !World.Get<SugarMachineRewardDialog>().Exists());
        Host.Run(60); // the way to the levels opens

        machines.ResetProductionForSugarMachine();
        StartMarbles();
        Until(() =>
            World.Get<SugarMachineRewardDialog>().Exists()
                || World.Get<SugarMachineBoostUseDialog>().Exists()
                || machines.IsSugarMachineUnlockAnimationRunning);
        Assert.True(World.Get<SugarMachineRewardDialog>().Exists()); // once is enough
        List<int> bars = [];
        Click("Take");
        Until(() =>
        {
            if (RoomHudController.GetHUDWidget(HUDElementType.MARZEL_BAR).OrNull() is { } purse) bars.Add(int.Parse(purse.quantityLabel!.Text));
            return !World.Get<SugarMachineRewardDialog>().Exists();
        });
        Assert.Equal((machines.LastMarzelBarsGranted, string.Join(' ', bars.Distinct().Order())), (bars[^1] - bars[0], string.Join(' ', bars.Distinct())));

        new ShowSugarMachineRewardDialog(new() { parameters = ["1", "Medium"] }).Start(); // a lesson shows it once more
        Answer<SugarMachineRewardDialog>("OpenBars");
        Until(static () => World.Get<MarzelBarOpenDialog>().Exists());
    }

    [Fact]
    public void WhoHasNoLivesFindsTheMachinesAndThenHisLivesAgain()
    {
        GoHome(22, "socketZone_03");
        while (GameLivesManager.Instance!.GetLivesCount() > 0) GameLivesManager.Instance.LoseLife();
        SugarMachineManager.Instance!.UnlockSugarMachine(1);
        JXGameStateManager.Instance!.PushGameState<GetLivesState>();
        Until(static () => World.Get<GetLivesDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click("Machine");
        Until(static () => World.Get<SugarMachineCarouselDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Null(World.Get<GetLivesDialog>());
        World.Get<SugarMachineCarouselDialog>()!.CloseDialog();
        Until(static () => World.Get<GetLivesDialog>().Exists());
    }

    private static void StartMarbles()
    {
        SugarMachineState.Open(1);
        Until(static () => World.Get<SugarMachineCarouselDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click(World.All<SugarMachineCard>()[1].StartButton);
    }
}
