using Stage;
using Stage.Tests;
using Xunit;
using static LoadingTransitionController;
using static MapRegionManager;

namespace Tests;

public class DoorTests : StageTest
{
    private readonly List<string> _said = [];

    [Fact]
    public void NobodyWaitsForADoorInVain()
    {
        var door = Templates.Copy("UITemplateFolder/LoadingTransitionStatic").Get<LoadingTransitionController>()!;
        Tick(2);
        Assert.True(door.IsActiveDoor); // whatever comes first is covered
        Move(door, true, "closed already");
        Assert.Equal(["closed already"], _said);

        Move(door, false, "open");
        Tick(5);
        Move(door, true, "closed after all"); // before it was open
        Tick(90);
        Assert.Equal(["closed already", "open", "closed after all"], _said);
        Assert.True(door.IsActiveDoor);
    }

    [Fact]
    public void ADoorThatNobodyOpensOpensInTheEnd()
    {
        var door = Templates.Copy("UITemplateFolder/LoadingTransitionStatic").Get<LoadingTransitionController>()!;
        Tick(2);
        Move(door, false, "open");
        Tick(90);
        Move(door, true, "closed");
        Tick(60 * 50);
        Assert.True(door.IsActiveDoor);
        Tick(60 * 15);
        Assert.False(door.IsActiveDoor);
        Assert.Single(TakeErrors());
    }

    private void Move(LoadingTransitionController door, bool closes, string word) =>
        door.DoDoorAnim(closes, TransitionStage.NA, TransitionType.None, () => _said.Add(word), null);
}
