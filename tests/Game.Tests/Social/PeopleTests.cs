using Stage;
using Xunit;

namespace Tests;

/// <summary>The others: how a player meets them, and what they see of him.</summary>
public class PeopleTests : GameTest
{
    [Fact]
    public void WhoJoinsTheCircleMeetsItsPeopleAndIsWelcomedOnce()
    {
        StartGame();
        Until(static () => SocialManager.FastConnectivityCheck);
        var gold = Gold;
        Assert.False(SocialManager.IsFacebookAuthenticated);
        SocialManager.Instance!.Connect();
        Answer<IncentiveDialog>("Close");
        Assert.Equal(gold + SocialManager.FacebookIncentiveAmount, Gold);
        SocialManager.GrantFBIncentiveRewards();
        Assert.Equal(gold + SocialManager.FacebookIncentiveAmount, Gold);

        Until(static () => SocialManager.FriendSummariesLoaded);
        var friends = SocialManager.AppUserFriends.Values;
        Assert.Equal(12, friends.Count);
        Assert.All(friends, static friend => Assert.True(friend is { IsComputer: true, isFriend: true, Level: not null, ContextSensitiveName: not "" }));

        // A game that begins anew knows them without asking the player, and welcomes him no second time.
        JXGameManager.Reload();
        Until(static () => !SocialManager.FriendSummariesLoaded);
        Until(static () => SocialManager.FriendSummariesLoaded && Find("Play") is { IsActiveInScene: true });
        Assert.Equal((12, gold + SocialManager.FacebookIncentiveAmount), (SocialManager.AppUserFriends.Count, Gold));
    }

    [Fact]
    public void OthersSeeTheFaceAndTheNameThatThePlayerHasChosen()
    {
        StartGame();
        Until(static () => SocialManager.FastConnectivityCheck);
        FactoryRevealManager.Instance!.PlayerName = "Hazel";
        SocialManager.ChoosePicture("avatar:4", "sticker-teapot");
        Friend? seen = null;
        for (var tries = 0; tries < 20 && seen == null; tries++)
        {
            Host.Run(60);
            BlobSummaryManager.Instance!.DeserializeSummaryBlob(BlobSummaryManager.PlayerID, friend => seen = friend);
        }

        Assert.Equal(("Hazel", "avatar:4", "sticker-teapot", 0), (seen?.ContextSensitiveName, seen?.Picture, seen?.StickerPicture, seen?.NumDaysSinceLastOnline));
    }

    private static int Gold => InventoryHelper.Currency!.GetCount(GameProtoDatabase.GetHardCostCurrencyName());
}
