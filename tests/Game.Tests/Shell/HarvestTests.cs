using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>From the last needed piece to the result.</summary>
public class HarvestTests : GameTest
{
    [Theory]
    [InlineData(-12)]
    [InlineData(0)]
    [InlineData(40)]
    public void TheResultComesSoonHoweverMuchIsLeftOver(int moreMoves)
    {
        var rack = PlayUntilWon(moreMoves);
        var left = rack.WinLose.GetMovesRemaining();
        Until(static () => World.Get<PostLevelWinDialog>().Exists(), 4 * 60);
        Assert.Equal((1, 0), (StageClock.Scale, rack.WinLose.GetMovesRemaining()));
        Assert.True(rack.SupersAfterWin >= left, "Each move that is left pays at least a coin.");

        // It can be looked at for as long as one likes to, and a click anywhere goes on.
        Host.Run(8 * 60);
        Assert.True(PendingLevelRewards.Instance!.HasRewardsToGrant);
        Input.Report(new(InputEventKind.Press, 0, new(40, 400)));
        Host.Run(4);
        Assert.False(PendingLevelRewards.Instance.HasRewardsToGrant);
    }

    /// <summary>The counter from which the rockets are seen to come stands elsewhere in each.</summary>
    [Fact]
    public void AHarvestPaysTheSameInEveryWindow()
    {
        var wide = Harvest(1280, 720);
        FreshStart.Run();
        Assert.Equal(wide, Harvest(720, 1280));

        static int Harvest(int width, int height)
        {
            var rack = PlayUntilWon(0, width, height);
            Until(static () => World.Get<PostLevelWinDialog>().Exists(), 4 * 60);
            return rack._score.Points;
        }
    }

    private static Rack PlayUntilWon(int moreMoves, int width = 1280, int height = 720)
    {
        Preferences.Set(TosManager.SeenHere, 1);
        (LevelStage.ScriptName, LevelStage.Seed) = ("level_001", 5);
        Host = new HeadlessHost(width, height);
        Scenes.Load(LevelStage.SceneName);
        UntilPlayable();
        var rack = GameSession.Rack!;
        rack.AddMoves(moreMoves + 20);
        while (!rack.WinLose.IsWinPending())
        {
            LevelFinger.Play(["play"]);
            Host.Run(1);
            Assert.False(rack.WinLose.IsLose);
        }

        return rack;
    }
}
