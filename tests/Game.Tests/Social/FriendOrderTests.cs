using Xunit;

namespace Tests;

public class FriendOrderTests
{
    /// <summary>Players are letters, the others figures.</summary>
    [Theory]
    [InlineData("abcde", "123", 3, 1, "ab1cd2e3")]
    [InlineData("ab", "1234", 3, 1, "ab1234")]
    [InlineData("abc", "12", 2, 2, "12abc")]
    [InlineData("ab", "12", 4, 0, "ab12")]
    [InlineData("", "12", 3, 1, "12")]
    [InlineData("ab", "12", 1, 2, "ab12")]
    public void WhoDoesNotPlayYetHasAFewPlacesInEachBlock(string players, string others, int block, int places, string expected)
    {
        var friends = Make(players);
        var all = new MFSPaddingAppNonAppPaddingWithSlots(friends, Make(others), block, places).PaddingFriends();
        Assert.Equal(expected, string.Concat(all.Select(static friend => friend.Name)));
        Assert.Equal(block < places, ReferenceEquals(friends, all));

        static List<Friend> Make(string names) => [.. names.Select(static name => new Friend { Name = $"{name}" })];
    }
}
