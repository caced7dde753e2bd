using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class SugarTests : PlayTest
{
    [Fact]
    public void SugarIsSeenOnItsFruitUntilItIsGathered()
    {
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("SugarChance")!.stringValue = "0"; // only where the level says so
        var gathered = 0;
        RackNotifications.Shown.GatherSugarBag += () => gathered++;
        Play(
            "bgorv orvbg bgrov rrgvb gobgo",
            "lose = Moves 20\nstar = 9000\nsugarLevel = true\ntarget.sugar.sugarTarget = true\ntarget.sugar.pos = 0,1\ntarget.sugar.pos = 4,4");
        Assert.Equal((2, 0), (World.All<SugarSprite>().Count, gathered));
        Swap(new(2, 2), new(2, 1)); // takes the lower left one
        for (var i = 0; i < 300; i++) Tick();
        Assert.Equal((1, 1), (World.All<SugarSprite>().Count, gathered));
        Assert.True(Rack.GetPiece(new Vector2(4, 4))!.HasSugar);
    }
}
