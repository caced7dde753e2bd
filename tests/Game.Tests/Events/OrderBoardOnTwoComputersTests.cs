using Orvane.Core.Util;
using Stage;
using Xunit;

namespace Tests;

/// <summary>One player, two computers, and an order board that both of them know.</summary>
public class OrderBoardOnTwoComputersTests : SyncTest
{
    private static OrderBoardProgressManager Board => OrderBoardProgressManager.Instance!;

    /// <summary>Opened there, and here, too, before the two games met: the player chooses one of them, and has it once.</summary>
    [Fact]
    public void AChestIsOpenedOnOneOfThem()
    {
        Start("one", 20);
        Board.UpdateCxp(30);
        Sync();
        Start("two");
        var (chest, gold) = (Board.NextChest!, Gold);
        Board.Grant(chest);
        Sync();
        Start("one");
        Board.Grant(Board.NextChest!); // here it was still there
        JXGameManager.SaveUserBlobImmediate(true);
        var sync = JXGameManager.CloudSyncNow();
        AwaitQuestion().KeepRemote();
        Assert.Equal(JXCloudSyncV2.SyncResult.Downloaded, End(sync));
        World.Get<JXGenericMultifunctionDialog>()!.OnClicked(0);
        AwaitGame();
        Assert.Equal((null, gold + chest.Rewards.Single(static reward => reward.RewardId == GameReward.REWARD_INV_GOLD).Quantity), (Board.NextChest, Gold));
    }
}
