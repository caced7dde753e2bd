using Xunit;

namespace Tests;

/// <summary>A level is played in a process of its own, from the title on, and the process is killed; the next one finds what the level cost and paid.</summary>
public class PlayedLevelTests : SavedGameTest
{
    [Theory]
    [InlineData("begun", "level 1, 0 stars, 50 gold, 4 lives")]
    [InlineData("decided", "level 2, 1 stars, 54 gold, 5 lives")]
    [InlineData("banner", "level 2, 1 stars, 54 gold, 5 lives")]
    [InlineData("won", "level 2, 1 stars, 54 gold, 5 lives")]
    [InlineData("paid", "level 2, 1 stars, 54 gold, 5 lives")]
    [InlineData("lost", "level 1, 0 stars, 50 gold, 4 lives")]
    public void TheNextGameKnowsHowTheLevelEnded(string moment, string expected)
    {
        using (var game = EndedGame.Start(Folder, moment)) EndedGame.Await(game);
        for (var start = 0; start < 2; start++)
        {
            Start();
            Assert.Equal(expected, Visit.Totals);
            Save();
        }
    }

    [Theory]
    [InlineData("started", "level 1, 0 stars, 50 gold, 5 lives, 1 helper")]
    [InlineData("standing", "level 1, 0 stars, 50 gold, 4 lives, 0 helper")]
    public void ALevelIsPaidWhenItsBoardStands(string moment, string expected)
    {
        using (var game = EndedGame.Start(Folder, moment)) EndedGame.Await(game);
        Start();
        Assert.Equal(expected, Visit.TotalsWithHelper);
    }

    [Fact]
    public void WhoHasNoLifeLeftBuysSomeAndTriesAgain()
    {
        Start();
        for (var i = 0; i < GameLivesManager.MAX_LIVES - 1; i++) GameLivesManager.Instance!.LoseLife();
        var visit = new Visit();
        visit.PlayUntil("lost");
        Assert.Equal("level 1, 0 stars, 50 gold, 0 lives", Visit.Totals);
        visit.Press("Again");
        visit.Press("Refill");
        visit.Press("LiveFillConfirmDialog(Clone)/Sheet/Column/Button");
        visit.AwaitBoard();
        Assert.Equal("level 1, 0 stars, 40 gold, 4 lives", Visit.Totals);
    }

    [Fact]
    public void WhoBuysNoLivesComesBackToTheMap()
    {
        Start();
        for (var i = 0; i < GameLivesManager.MAX_LIVES - 1; i++) GameLivesManager.Instance!.LoseLife();
        var visit = new Visit();
        visit.PlayUntil("lost");
        visit.Press("Again");
        visit.Press("GetLivesDialog(Clone)/Sheet/Close");
        visit.Press("MapHud(Clone)/Play/Slide/Play");
        Assert.Equal("level 1, 0 stars, 50 gold, 0 lives", Visit.Totals);
    }
}
