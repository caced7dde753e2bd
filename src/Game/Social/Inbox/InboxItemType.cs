/// <summary>What a letter is about. The number is saved, and sent to others.</summary>
public enum InboxItemType
{
    AskForLives = 0,
    LivesReceived = 1,
    RewardFromInvite = 2,
    SendMoves = 3,
    MarzelBarReceived = 4,

    /// <summary>Here and below somebody who plays in the same squad or for the same event; he needn't be a friend.</summary>
    GameFriendAskingLife = 5,
    SendLifeToGameFriend = 6,

    /// <summary>Never a letter: whom it is for uses it at once.</summary>
    SendShardsToGameFriend = 7,
}
