using Stage;
using Xunit;

namespace Tests;

/// <summary>The process ends in the middle of something; the next one finds what was earned, once.</summary>
public class KilledGameTests : SavedGameTest
{
    [Theory]
    [InlineData(0, "level 1, 0 stars, 50 gold, 5 lives, 0 shovels")]
    [InlineData(1, "level 1, 0 stars, 50 gold, 5 lives, 0 shovels")] // the attempt may be free
    [InlineData(2, "level 2, 1 stars, 50 gold, 5 lives, 0 shovels")]
    [InlineData(3, "level 2, 1 stars, 50 gold, 4 lives, 0 shovels")]
    [InlineData(4, "level 2, 1 stars, 50 gold, 4 lives, 0 shovels")]
    [InlineData(5, "level 2, 1 stars, 50 gold, 4 lives, 0 shovels")]
    [InlineData(6, "level 2, 1 stars, 50 gold, 4 lives, 0 shovels")]
    [InlineData(7, "level 2, 1 stars, 53 gold, 4 lives, 0 shovels")] // a present in mid-flight
    [InlineData(8, "level 2, 1 stars, 53 gold, 4 lives, 0 shovels")]
    [InlineData(9, "level 2, 1 stars, 51 gold, 5 lives, 0 shovels")]
    [InlineData(10, "level 2, 1 stars, 41 gold, 5 lives, 1 shovels")]
    [InlineData(11, "level 2, 1 stars, 41 gold, 5 lives, 1 shovels")]
    public void NothingIsLostAndNothingComesTwice(int moment, string expected)
    {
        var atFirst = 0;
        Start(() => UserFolder.Path = null);
        atFirst = GamePowerupManager.Instance!.GetPowerupCount("powerup_shovel");
        using (var game = EndedGame.Start(Folder, $"{moment}")) EndedGame.Await(game);
        for (var start = 0; start < 2; start++) // what the first start repairs, the second one must not repair again
        {
            Start();
            Assert.Equal(expected, $"{Visit.Totals}, {GamePowerupManager.Instance!.GetPowerupCount("powerup_shovel") - atFirst} shovels");
            Save();
        }
    }

    [Fact]
    public void AGameThatIsKilledWhileItSavesKeepsOneSaveWhole()
    {
        var random = new Random(5);
        for (var round = 0; round < 4; round++)
        {
            Start();
            var before = InventoryHelper.Currency!.GetCount("acorns");
            World.Close();
            var saved = 0;
            using (var game = EndedGame.Start(Folder, "saving"))
            {
                for (var line = 0; line < 5; line++) saved = int.Parse(game.StandardOutput.ReadLine()!);
                Thread.Sleep(random.Next(40));
                game.Kill();
                while (game.StandardOutput.ReadLine() is { } line) saved = int.Parse(line);
                game.WaitForExit();
            }

            Start();
            Assert.InRange(InventoryHelper.Currency!.GetCount("acorns"), before + saved, before + saved + 1);
            Assert.False(JXGameManager.WasBlobRestored);
        }
    }

    [Fact]
    public void ASecondCopyOfTheGameWritesNothing()
    {
        using var first = EndedGame.Start(Folder, "saving");
        for (var line = 0; line < 3; line++) Assert.NotNull(first.StandardOutput.ReadLine());
        var complaints = new List<string>();
        Start(() =>
        {
            UserFolder.Failed += complaints.Add;
            UserFolder.Check();
        });
        Assert.Contains("already open", Assert.Single(complaints));
        InventoryHelper.Currency!.Add("acorns", 1_000_000);
        GameProgressManager.Instance!.SaveProgress("1", 1, 1);
        Save();
        first.Kill();
        first.WaitForExit();
        Start();
        Assert.InRange(InventoryHelper.Currency!.GetCount("acorns"), 3, 999_999);
        Assert.Equal(0, GameProgressManager.Instance!.GetMaxLevelPassed());
    }
}
