using Stage.Tests;
using Xunit;

namespace Tests;

public class LetterTests : StageTest
{
    /// <summary>What goes back and forth between two friends who take all that comes. The number says how often it still may.</summary>
    [Theory]
    [InlineData(InboxItemType.AskForLives, 1, "AskForLives1 LivesReceived1 LivesReceived0")]
    [InlineData(InboxItemType.AskForLives, 0, "AskForLives0")]
    [InlineData(InboxItemType.LivesReceived, 9, "LivesReceived2 LivesReceived1 LivesReceived0")] // a stranger's game has written nine
    [InlineData(InboxItemType.SendMoves, 1, "SendMoves1 LivesReceived0")]
    [InlineData(InboxItemType.MarzelBarReceived, 1, "MarzelBarReceived1 MarzelBarReceived0")]
    [InlineData(InboxItemType.GameFriendAskingLife, 1, "GameFriendAskingLife1 SendLifeToGameFriend0")]
    [InlineData(InboxItemType.SendLifeToGameFriend, 1, "SendLifeToGameFriend1")]
    [InlineData(InboxItemType.RewardFromInvite, 1, "RewardFromInvite1")]
    public void LettersAreAnsweredAndComeToAnEnd(InboxItemType type, int counter, string expected)
    {
        var letters = new List<InboxItem>();
        for (var letter = InboxItem.Create(type, "Mira", counter); letter != null && letters.Count < 9; letter = letter.Answer) letters.Add(letter);
        Assert.Equal(expected, string.Join(' ', letters.Select(static letter => $"{letter.ItemType}{letter.PingPongCounter}")));
    }
}
