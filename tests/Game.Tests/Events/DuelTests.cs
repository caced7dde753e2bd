using System.Numerics;
using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Against a neighbour, as the morning paper prints it once a week.</summary>
public class DuelTests : GameTest
{
    private static Rack Board => GameSession.Rack!;

    private static int His => Board.WinLose.GetCleared(RackWinLose.EndCondition.TilesAgainst);

    private static string[] Words(SceneObject place) => [.. place.AllBelow<Label>().Select(static label => label.Text).Where(static text => text != "")];

    /// <summary>More moves would be of no use: what he has becomes free, and the player begins.</summary>
    [Fact]
    public void WhoHasLostToANeighbourCanHaveHisGroundFreed()
    {
        OpenDuel();
        Assert.Equal(["3/44", "6/44", "Your turn"], Words(Find<DuelSign>()));
        Board.Tiles.CurrTurn = RackTile.Owner.Theirs;
        Board.Notifications.RaiseUserPowerupCreated(new(0, 3));
        Assert.Contains(World.All<Label>(), static label => label.Text == "Ferrick again");
        GiveHim(43);
        while (World.Get<DesperateBuyDialog>() == null) PlayOne("badly");
        var (has, moves) = (His, Board.WinLose.GetMovesRemaining());
        Until(static () => Find("PlayOn") != null);
        Assert.Contains($"Ferrick has {has} squares", Words(Find<DesperateBuyDialog>()));
        Assert.Contains($"\u2212{has}", Words(Find<DesperateBuyDialog>()));
        JXInventoryManager.Instance!.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), 50, "", true);
        Click("PlayOn");
        UntilPlayable();
        Assert.Equal((0, moves, RackTile.Owner.Yours), (His, Board.WinLose.GetMovesRemaining(), Board.Tiles.CurrTurn));
        Assert.False(Board.WinLose.IsOver);
    }

    /// <summary>The paper counts what the player takes; for a full page the neighbour loses a share of his.</summary>
    [Fact]
    public void ThePaperCountsGround()
    {
        OpenDuel();
        var paper = DailyLevelManager.Instance!;
        var taken = 0;
        RackNotifications.Shown.TileCaptured += (owner, _, isBought) => taken += owner == RackTile.Owner.Yours && !isBought ? 1 : 0;
        PlayOne();
        Assert.InRange(taken, 3, 60);
        Assert.Equal(taken, paper.LevelGoalCollected);
        GiveHim(20);
        paper.MilestoneProgress = Board.RackDef.GetFeature<RackFeatureDailyLevel>()!.MilestoneGoal;
        var freed = 0;
        RackNotifications.Shown.TileCaptured += (_, _, isBought) => freed += isBought ? 1 : 0;
        for (var moves = 0; freed == 0 && moves < 5; moves++) PlayOne();
        Assert.InRange(freed, 3, 12);
    }

    [Fact]
    public void ScissorsFreeWhatTheNeighbourHasSewn()
    {
        OpenDuel();
        Until(static () => GameHudControl.Instance!.GetIsPauseButtonEnabled());
        var scissors = World.Get<PowerupBar>()!._ItemGrid.Children[^1].Get<Button>()!;
        var moves = Board.WinLose.GetMovesRemaining();
        Assert.Equal(6, His);
        new SceneObject("Tutorial").Add<Tutorial>().SkipFTUE(); // Marzel says something about the board first
        Host.Run(60);
        scissors.Click();
        Until(static () => His == 0);
        UntilPlayable();
        Assert.Equal((moves, RackTile.Owner.Yours), (Board.WinLose.GetMovesRemaining(), Board.Tiles.CurrTurn));
        Assert.Equal(0, GamePowerupManager.Instance!.GetPowerupCount("powerup_tiles_ingame"));

        scissors.Click(); // not even to be bought
        Until(static () => World.All<Label>().Exists(static label => label.Text == "Your neighbour has no squares yet."));
    }

    private static SceneObject Find<T>() where T : Component => World.Get<T>()!.Object;

    private static void OpenDuel()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(20);
        ArriveHome();
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("daily_level_level_override")!.stringValue = "paper_30053";
        Assert.True(DailyLevelManager.Instance!.PlayLevel());
        UntilPlayable();
    }

    /// <summary>So much ground in all, from above.</summary>
    private static void GiveHim(int count)
    {
        Board.Tiles.CurrTurn = RackTile.Owner.Theirs;
        foreach (var cell in Board._cellArray.List.OfType<RackCell>()
            .Where(static cell => cell.Tile.CurrOwner != RackTile.Owner.Theirs)
            .Take(count - His)
            .ToList())
            RackActionCaptureTile.QueueAction(Board, null, cell.Position);
        Until(static () => Board.ActionManager.HasNoActions());
        Board.Tiles.CurrTurn = RackTile.Owner.Yours;
    }

    /// <summary>With all that the neighbour answers.</summary>
    private static void PlayOne(string how = "well")
    {
        for (var ticks = 0; !LevelFinger.Play(["play", how, "1"]); ticks++)
        {
            Assert.True(ticks < 3600);
            Host.Run(1);
        }

        Until(static () => World.Get<DesperateBuyDialog>() != null || GameSession.RackView.OrNull() is { CanMove: true } && !Board.RackIsBusy(0));
    }
}
