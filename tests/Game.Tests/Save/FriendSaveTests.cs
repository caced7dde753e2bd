using Stage;
using Xunit;

namespace Tests;

public class FriendSaveTests : SyncTest
{
    /// <summary>The publisher tells nobody about another player's save; the own one stands for a friend's here.</summary>
    [Fact]
    public void AFriendsSaveComesOnceAndSaysNothingAboutThisPlayer()
    {
        Start("one", 4);
        JXGameManager.Instance!.LocalCloudSyncInfo!.GDPRFlag = 3;
        Sync();
        var friends = World.Get<JXBlobLoadingManager>()!;
        var loaded = 0;
        friends.LoadUser($"{JXGameManager.PlayerID}", _ => loaded++);
        friends.LoadUser("2000777", _ => loaded += 100);
        friends.LoadUser("../../2000777", _ => loaded += 100);
        Await(() => loaded > 0);
        friends.LoadUser($"{JXGameManager.PlayerID}", _ => loaded++);
        Host.Run(30);
        Assert.Equal(2, loaded);
        Assert.Equal(3, JXBlobIO.GetBlobFileLevel(UserFolder.At($"FriendBlob{JXGameManager.PlayerID}")!));
        Assert.False(JXSystemMessageManager.IsComplianceStateSet(JXSystemMessageManager.ComplianceCategorieKeys.GDPR));
    }
}
