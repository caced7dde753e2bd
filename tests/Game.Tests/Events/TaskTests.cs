using CoreRack;
using CoreRack.Tests;
using Stage;
using Xunit;
using static CoreRack.RackEnums.MatchType;

/// <summary>What counts as a job done.</summary>
public class TaskTests : LevelTest
{
    private readonly List<string> _done = [], _shown = [];
    private static RackNotifications Heard => RackNotifications.Shown;

    public TaskTests()
    {
        new SceneObject("Tasks").Add<GenericTaskManager>();
        GenericTaskManager.EventTaskDone += (task, count) => _done.Add($"{task} {count}");
        GenericTaskManager.EventSpawnToaster += (task, count, _) => _shown.Add($"{task} {count}");
        Board("rrr rrr rrr", "star = 100\nstar = 200\nstar = 300\n");
        Heard.RaiseStartLevel();
        Assert.Empty(_done); // behind the doors nobody has tried anything yet
        Heard.RaiseRackLoaded();
    }

    [Theory]
    [InlineData(
        true, "use_splitter_inLevel 1, use_splitter 2, win_using_any_powerup 1, combo_bubble_bubble 2, combo_rocket_rocket 1, collect_rocket 1, collect_red 3")]
    [InlineData(false, "")]
    public void WhatIsDoneInALevelCountsWhenItIsWon(bool isWon, string expected)
    {
        for (var i = 0; i < 2; i++) GameNotifications.RaisePowerupUsed("powerup_rowclear");
        for (var i = 0; i < 2; i++) Heard.RaiseRackMatchType(ComboPrizedFruitToPrizedFruit);
        Heard.RaiseRackMatchType(ComboSeekerToSeeker);
        Heard.RaiseProcessRackPieceBucket([.. Enumerable.Range(0, 3).Select(static x => GameSession.Rack!.GetPiece(new(x, 0))!)]);
        Assert.Equal(["attempt_level 1"], _done);
        Assert.Contains("collect_red 3", _shown);

        Heard.RaiseHeroModeActive(true);
        Heard.RaiseProcessRackPieceBucket([GameSession.Rack!.GetPiece(new(0, 0))!]); // the bonus at the end is no work
        _done.Clear();
        Heard.RaiseLevelAttemptEnded(new("1", isWon, 0, isWon, 3));
        Heard.RaiseLevelAttemptEnded(new("1", isWon, 0, isWon, 3));
        Assert.Equal(expected, string.Join(", ", _done));
    }

    [Fact]
    public void OtherDeedsCountAtOnce()
    {
        _done.Clear();
        Heard.RaiseMovesBeforeHeroMode(1);
        Heard.RaiseMovesBeforeHeroMode(5);
        GameNotifications.RaiseEventCandySpent(40);
        GameNotifications.RaiseSugarMachineAnimationsEvent(false, 1);
        GameNotifications.UpdateFinalCalculatedScore(299);
        GameNotifications.UpdateFinalCalculatedScore(300);
        GameNotifications.UpdateFinalCalculatedScore(400);
        Assert.Equal(
            "save_moves 1, win_with_moves_left 1, save_moves 5, make_candyMan_redeems 1, spend_candyman_candies 40, beat_marzel 1", string.Join(", ", _done));
    }
}
