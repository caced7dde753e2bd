using Stage;
using Xunit;

namespace CoreRack.Tests;

public class EndTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    [Theory]
    [InlineData("win = Score 60\nlose = Moves 5", true)]
    [InlineData("win = Score 100000\nlose = Moves 1", false)]
    public void TheLastActionSaysOnceHowTheLevelEnded(string goals, bool isWon)
    {
        var results = new List<bool>();
        RackNotifications.Shown.EndOfGame += results.Add;
        Play(Board, goals);
        Rack.GamePing += (_, ping) =>
        {
            if (ping.Type == GamePingType.GameOver) Rack.ActionManager.QueueAction<RackActionGameOver>(null);
        };
        Swap(new(2, 2), new(2, 1));
        for (var i = 0; i < LongestTurn && results.Count == 0; i++) Tick();
        Tick(600);
        Assert.Equal([isWon], results);
        Assert.Empty(Rack.ActionManager.activeActions);
    }

    [Fact]
    public void TheEndIsToldAlsoWhenSomebodyFailsToHearOfIt()
    {
        var results = new List<bool>();
        RackNotifications.Shown.GameEnded += results.Add;
        Play(Board, "win = Score 60\nlose = Moves 5");
        Rack.GamePing += static (_, ping) =>
        {
            if (ping.Type == GamePingType.GameOver) throw new InvalidOperationException("deaf");
        };
        Swap(new(2, 2), new(2, 1));
        Assert.Equal([true], results);
        Assert.Contains("deaf", Assert.Single(TakeErrors()));
    }

    /// <summary>What lies in a row then stays there: nothing may wait for it.</summary>
    [Fact]
    public void WhoSkipsTheBonusEndsTheTurnThatRuns()
    {
        for (var ticks = 3; ticks < 300; ticks += 12)
        {
            PlayScript(File.ReadAllText(ContentFolder.At("levels/level_031.txt")), ticks); // with a belt, which moves in between
            var analysis = new RackAnalyze(GameSession.Rack!);
            analysis.FindAllPotentialMovesOnRack(0, Rack.RackDef.CurrentPanel);
            Touch([.. analysis.PotentialMoves![0]._motion]);
            Tick(ticks);
            RackNotifications.Shown.RaiseSkipHeroMode();
            Tick(60);
        }

        Assert.Empty(TakeErrors());
    }
}
