using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

public class ToolHintTests : HomeTest
{
    private const string Shovel = "powerup_shovel";

    /// <summary>Who clicks beside the move that fills a basket hasn't seen yet how that goes.</summary>
    [Fact]
    public void AMoveIsShownUntilThePlayerMakesOne()
    {
        GoHome(2, "socketZone_01");
        LevelNodesBarState.TryLevelStart(DevLoadingManager.GetLevelFromName("4"));
        Until(static () => FTUENotifDialog.Instance.Exists());
        Host.Run(60);
        foreach (var kind in (ReadOnlySpan<InputEventKind>)[InputEventKind.Press, InputEventKind.Release])
        {
            Input.Report(new(kind, 0, new(Screen.Width / 2f, Screen.Height - 20)));
            Host.Run(4);
        }

        Host.Run(60);
        Assert.True(FTUENotifDialog.Instance.Exists());
        Play("1");
        Until(static () => !FTUENotifDialog.Instance.Exists());
    }

    /// <summary>With three moves left, Marzel lights the tool that would help: only for who has lost here twice, and owns one.</summary>
    [Fact]
    public void AfterTwoDefeatsMarzelPointsAtAToolThatThePlayerOwns()
    {
        GoHome(2, "socketZone_01");
        foreach (var known in (string[])["seen_news_level_004", "seen_tool_" + Shovel]) InventoryHelper.SetFlag(known, 1);
        LevelNodesBarState.TryLevelStart(DevLoadingManager.GetLevelFromName("4"));
        UntilPlayable();

        foreach (var (defeats, owned) in ((int, int)[])[(1, 1), (2, 0), (2, 1)])
        {
            while (GameProgressManager.Instance!.GetLevelPlayedCount("4") < defeats) GameProgressManager.Instance.UpdateLevelPlayCount("4");
            GamePowerupManager.Instance!.SetFreePowerup(Shovel, owned);
            var rack = GameSession.Rack!;
            rack.AddMoves(5 - rack.WinLose.GetMovesRemaining());
            Play("2");
            UntilPlayable();
            Host.Run(60);
            Assert.Equal(3, rack.WinLose.GetMovesRemaining());
            Assert.Equal(defeats == 2 && owned == 1 ? QLoc.T("Dialogs", $"PreLevel_{Shovel}_UnlockedDescription") : null, FTUENotifDialog.Instance?.BodyText);
        }

        Click(World.Get<PowerupBar>()!._ItemGrid.Child("boost-1")!.GetBelow<Button>(true)!.Object);
        Assert.Equal((true, false, false), (LevelNews.HoldsTool, FTUENotifDialog.Instance.Exists(), Spotlight.IsShown)); // the tool says itself what it does
        Assert.NotEmpty(FTUEManager.Instance!.ScrimList);
    }
}
