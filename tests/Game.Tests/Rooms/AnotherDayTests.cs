using Stage;
using Xunit;

namespace Tests;

/// <summary>What makes the house worth coming home to.</summary>
public class AnotherDayTests : HomeTest
{
    [Fact]
    public void WhoComesHomeOnAnotherDayIsGreetedOnce()
    {
        GoHome(4, "socketZone_01");
        Assert.False(Greeting.IsDue);
        OrvaneUtil.AdvanceCurrentTimeOffset(0, 24, 0, 0);
        Assert.True(Greeting.IsDue);
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => TransitionManager.Instance!.IsMapState && !TransitionManager.Instance.IsALoadingScreenActive());
        TransitionManager.Instance.TransitionToRoom();
        Until(static () => !Greeting.IsDue);
        Assert.True(World.Get<RoomSpeechBubble>()!.Object.IsActiveInScene);
    }

    [Fact]
    public void WhileNeighboursTalkTheRoomIsEmptyButForTheCat()
    {
        GoHome(8, "socketZone_01");
        Until(static () => World.All<WalkerFigure>().Count(IsSeen) > 1);
        ModalDialog.DoModal<ConversationDialog>(JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>("talk-rug"));
        Host.Run(120);
        Assert.DoesNotContain(World.All<WalkerFigure>(), static one => one.Figure.Figure != "quince" && IsSeen(one));
    }

    [Fact]
    public void TheWayHomeSaysForHowManyThingsTheStarsAreEnough()
    {
        GoHome(2, "socketZone_01");
        var (stars, counts) = (InventoryHelper.Currency!, new List<int>());
        foreach (var more in (int[])[0, 2, 1, 2]) // the hearth costs 2 stars, the lamp 1, the plant 2
        {
            stars.Add(GameProtoDatabase.GetSoftCostCurrencyName(), more);
            counts.Add(SocketManager.Instance!.CountAffordable());
        }

        Assert.Equal([0, 1, 2, 3], counts);
    }

    private static bool IsSeen(WalkerFigure one) => one.Object.IsActiveInScene && one.Upright.LocalScale.Y > .001f;
}
