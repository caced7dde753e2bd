using Stage;
using Xunit;

namespace Tests;

/// <summary>The day on which the kitchen is finished.</summary>
public class MachineLessonTests : HomeTest
{
    [Fact]
    public void TheFirstStartOfTheMillCostsNothing()
    {
        GoHome(16, "socketZone_03");
        var machines = SugarMachineManager.GetInstance()!;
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
}
