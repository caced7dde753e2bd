using Xunit;

namespace Tests;

public class OrvaneAppsTests
{
    [Theory]
    [InlineData("MarzelMatch", 5003100, "MarzelMatch")]
    [InlineData("marzelmatch", -1, "Unknown")]
    [InlineData("77", 77, null)]
    [InlineData(null, -1, "Unknown")]
    public void AGameIsKnownByItsNameOrNumber(string? text, int code, string? name) =>
        Assert.Equal((code, name), (OrvaneApps.GetAppCode(text), OrvaneApps.GetAppName(OrvaneApps.GetAppCode(text))));

    /// <summary>Anna plays game 1, Ben 2, Cleo both, Dora 3 and Emil none.</summary>
    [Theory]
    [InlineData("1 2", "Cleo Anna Ben")]
    [InlineData("2 1", "Cleo Ben Anna")]
    [InlineData("2", "Ben Cleo")]
    [InlineData("9", "")]
    [InlineData("", "Ben Anna Cleo Dora")]
    public void WhoPlaysTheFirstGamesStandsFirst(string games, string expected)
    {
        Friend[] friends = [Player("Ben", 2), Player("Anna", 1), Player("Cleo", 2, 1), Player("Dora", 3), Player("Emil")];
        var found = games == "" ? OrvaneApps.GetFriendsThatPlay(friends) : OrvaneApps.GetFriendsThatPlay(games.Split(' ').Select(int.Parse).ToArray(), friends);
        Assert.Equal(expected, string.Join(' ', found.Select(static friend => friend.Name)));
        Assert.Equal([2, 1, 1, -1, -1], friends.Select(static friend => friend.PlaysWhichApp(1, 2)));
    }

    private static Friend Player(string name, params int[] games)
    {
        var friend = new Friend { Name = name };
        foreach (var game in games) friend.AddPlayedApp(game);
        return friend;
    }
}
