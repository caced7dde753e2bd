using Stage;
using Xunit;

namespace Tests;

/// <summary>The others: how a player meets them, and what they see of him.</summary>
public class PeopleTests : SyncTest
{

    /// <summary>However the game ends: what lies on the doormat is his once, and his friends know him the next time.</summary>
    [Theory]
    [InlineData(0)] // nothing to keep at the publisher yet
    [InlineData(5)]
    public void WhoJoinsTheCircleMeetsItsPeopleAndIsWelcomedOnce(int level)
    {
        Start("one", level);
        Await(static () => SocialManager.FastConnectivityCheck);
        var gold = Gold + SocialManager.FacebookIncentiveAmount;
        Assert.False(SocialManager.IsFacebookAuthenticated);
        SocialManager.Instance!.Connect();
        Await(static () => World.Get<IncentiveDialog>() != null);
        Start("one");
        Await(static () => SocialManager.FriendSummariesLoaded);
        SocialManager.GrantFBIncentiveRewards();
        Assert.Equal((true, 12, gold), (SocialManager.IsFacebookAuthenticated, SocialManager.AppUserFriends.Count, Gold));
        Assert.All(SocialManager.AppUserFriends.Values, static friend => Assert.True(friend is { IsComputer: true, isFriend: true, Level: not null, ContextSensitiveName: not "" }));
    }

    [Fact]
    public void WhoseGameEndsBeforeTheWelcomeIsWelcomedAtTheNextStart()
    {
        Start("one", 5);
        Await(static () => SocialManager.FastConnectivityCheck);
        var gold = Gold + SocialManager.FacebookIncentiveAmount;
        ((MarzelMatch.SocialAuth.FacebookWrapper)GameFacebookWrapper.Circle!).AsksForName = false;
        var login = LoginManager.Instance!.DoFacebookLogin(static () => true);
        Await(() => login.IsCompleted);
        for (var start = 0; start < 2; start++)
        {
            Start("one");
            Await(static () => SocialManager.FriendSummariesLoaded);
            Assert.Equal((true, gold), (SocialManager.IsFacebookAuthenticated, Gold));
        }
    }

    /// <summary>Alone he never chose a name or a word, and needs neither to come back.</summary>
    [Fact]
    public void WhoHasLeftTheCircleComesBackAsWhoHeWas()
    {
        Start("one", 5);
        Await(static () => SocialManager.FastConnectivityCheck);
        SocialManager.Instance!.Connect();
        Await(static () => World.Get<IncentiveDialog>() != null);
        var player = JXGameManager.PlayerID;
        LoginManager.Instance!.DoFacebookLogout();
        Await(static () => !SocialManager.FacebookChannelAuthenticated);
        Start("one");
        Await(static () => SocialManager.FastConnectivityCheck);
        Assert.False(SocialManager.IsFacebookAuthenticated);
        SocialManager.Instance!.Connect();
        Await(static () => SocialManager.IsFacebookAuthenticated && SocialManager.FriendSummariesLoaded);
        Assert.Equal((player, 5, 12), (JXGameManager.PlayerID, Level, SocialManager.AppUserFriends.Count));
    }

    [Fact]
    public void OthersSeeTheFaceAndTheNameThatThePlayerHasChosen()
    {
        Start("one");
        Await(static () => SocialManager.FastConnectivityCheck);
        FactoryRevealManager.Instance!.PlayerName = "Hazel";
        SocialManager.ChoosePicture("avatar:4", "sticker-teapot");
        Friend? seen = null;
        for (var tries = 0; tries < 20 && seen == null; tries++)
        {
            Host.Run(60);
            BlobSummaryManager.Instance!.DeserializeSummaryBlob(BlobSummaryManager.PlayerID, friend => seen = friend);
        }

        Assert.Equal(("Hazel", "avatar:4", "sticker-teapot", 0), (seen?.ContextSensitiveName, seen?.Picture, seen?.StickerPicture, seen?.NumDaysSinceLastOnline));
        Start("one");
        Assert.Equal(("avatar:4", "sticker-teapot"), (BlobSummaryManager.GetActivePlayer()!.Picture, BlobSummaryManager.GetActivePlayer()!.StickerPicture));
    }
}
