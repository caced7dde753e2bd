using Stage;
using Xunit;

namespace Tests;

/// <summary>Something around a level goes wrong: the player loses nothing by it, and plays on.</summary>
public class LevelFaultTests : SavedGameTest
{
    private readonly Visit _visit = new();

    public LevelFaultTests() => Start();

    [Fact]
    public void ALevelThatCantBeReadIsSaidAndCostsNothing()
    {
        _visit.ChooseLevel();
        GameTuningManager.Instance!.SetLevel("level_001", "");
        _visit.Press("PreLevelDialog/Sheet/Column/Ways/Play");
        _visit.Await(static () => World.Get<JXGenericMultifunctionDialog>().Exists(), "The notice");
        Assert.Equal("level 1, 0 stars, 50 gold, 5 lives", Visit.Totals);
    }

    [Fact]
    public void ABoardThatDoesntComeLeadsBackToTheMap()
    {
        JXGameManager.CloudSyncIsBusy = true;
        _visit.ChooseLevel();
        _visit.Press("PreLevelDialog/Sheet/Column/Ways/Play");
        _visit.Await(static () => World.Get<JXGenericMultifunctionDialog>().Exists(), "The notice");
        Assert.Contains("given up", string.Join(' ', TakeErrors()));
        Assert.Equal("level 1, 0 stars, 50 gold, 5 lives", Visit.Totals);
        JXGameManager.CloudSyncIsBusy = false;
        _visit.Press("JXGenericMultifunctionDialog(Clone)/Sheet/Column/Row/Button");
        _visit.Press("PreLevelDialog/Sheet/Column/Ways/Play");
        _visit.AwaitBoard();
    }

    [Fact]
    public void ABoardThatCantBeBuiltLeadsBackToTheMap()
    {
        Templates.Add(GameSession.RackTemplate, static _ => throw new InvalidOperationException("The board is torn"));
        _visit.StartLevelWithHelper();
        _visit.Press("JXGenericMultifunctionDialog(Clone)/Sheet/Column/Row/Button");
        _visit.Press("LevelNodesBarDialog(Clone)/Levels/Strip/Close");
        Assert.Contains("The board is torn", string.Join(' ', TakeErrors()));
        Assert.Equal("level 1, 0 stars, 50 gold, 5 lives, 1 helper", Visit.TotalsWithHelper); // it goes into the next level
    }

    [Fact]
    public void AWinWhoseDialogDoesntOpenCountsAllTheSame()
    {
        _visit.PlayUntil("begun");
        Templates.Add("UITemplateFolder/PostLevelWinDialog", static _ => throw new InvalidOperationException("The dialog is torn"));
        Visit.Move();
        _visit.Await(static () => World.Get<PreLevelDialog>() is { Level.levelNum: 2 }, "The next level");
        Assert.NotEmpty(TakeErrors());
        Assert.Equal("level 2, 1 stars, 54 gold, 5 lives", Visit.Totals);
    }
}
