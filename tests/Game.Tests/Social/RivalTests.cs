using Stage;
using Xunit;

namespace Tests;

/// <summary>Who else has played a level, and whom one passes there.</summary>
public class RivalTests : GameTest
{
    private static string Seen(IEnumerable<LeaderboardPosition> list) => string.Join(", ", list.Select(static who => $"{who.Rank} {who.Name} {who.Score}"));

    [Fact]
    public void NeighboursHavePlayedEveryLevelAndCanBePassed()
    {
        StartGame();
        var boards = LeaderboardManager.Instance!;
        long goal = LevelScript.Instance.BuildRackDef(DevLoadingManager.GetLevelFromName("24"), "")!.GetStarGoal(2);
        foreach (var (level, count) in new[] { ("1", 1), ("4", 1), ("5", 2), ("10", 3), ("19", 4), ("24", 5), ("nowhere", 0) })
            Assert.Equal(count, boards.GetLeadeboardPos(level, true).Count);
        var rivals = boards.GetLeadeboardPos("24", true);
        Assert.Equal(("Marzel", goal), (rivals[0].Name, rivals[0].Score));
        Assert.Equal(5, rivals.Select(static who => who.Sticker).Distinct().Count());
        Assert.Equal(Seen(rivals), Seen(boards.GetLeadeboardPos("24", true))); // today as tomorrow

        var progress = GameProgressManager.Instance!;
        progress.DebugUnlockLevelsUpTo(24);
        var level24 = DevLoadingManager.GetLevelFromName("24");
        progress.LevelCompleted(level24, true);
        progress.AddLevelData(level24, (int)rivals[2].Score + 1, 2);
        Assert.Equal(
            rivals.Skip(2).Select(static who => who.Name),
            boards.RivalsJustPassed.OrderByDescending(static who => who.Score).Select(static who => who.Name));
        Assert.Equal((3, true),
            (boards.GetLeadeboardPos("24", true).Find(static who => who.Owner)!.Rank, boards.GetLeadeboardPos("24", true)[3].Name == rivals[2].Name));
        Assert.Equal(3, rivals[2].Rank); // a list keeps its ranks when another is made
        progress.LevelCompleted(level24, false);
        Assert.Empty(boards.RivalsJustPassed);
    }

    [Fact]
    public void FriendsStandAmongTheNeighboursOnceTheyHaveBeenAskedFor()
    {
        StartGame();
        var boards = LeaderboardManager.Instance!;
        GameProgressManager.Instance!.AddLevelData(DevLoadingManager.GetLevelFromName("1"), 1234, 1);
        SocialManager.Instance!.Connect();
        Until(static () => SocialManager.IsFacebookAuthenticated && SocialManager.FriendSummariesLoaded);
        List<LeaderboardPosition>? answer = null;
        boards.getScoreForLevel("1", list => answer = list, null);
        Until(() => answer != null);
        Assert.Contains(answer!, static who => who is { Owner: false, NPC: false, Score: > 0 });
        Assert.Equal(1234, Assert.Single(answer!, static who => who.Owner).Score);
        Assert.False(boards.isLeaderboardDataOld("1"));
        Until(() => boards.GetBlobDataToSave() is { } saved && !Json.Serialize(saved)!.Contains("\"1\"", StringComparison.Ordinal)); // the publisher has it
    }
}
