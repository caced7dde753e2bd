using Xunit;

namespace CoreRack.Tests;

public class BoneTests : PlayTest
{
    private const string Goal =
        "color.n = Bone\ntarget.bone.color = n\ntarget.bone.goal = 1\ntarget.bone.type = FlyTo\ntarget.bone.flyToUI = CollectorMaster1\nwin = Collect\nlose = Moves 9\n";
    private const string Bone = "bones1 = .....\nbones1 = .....\nbones1 = .....\nbones1 = aa...\nbones1 = .....\n";

    [Theory]
    [InlineData("mud = .....\nmud = .....\nmud = .....\nmud = 1....\nmud = .....", true)]
    [InlineData("mud = .....\nmud = .....\nmud = .....\nmud = 21...\nmud = .....", false)] // a layer is left
    [InlineData("frost = .....\nfrost = .....\nfrost = .....\nfrost = 1....\nfrost = .....", true)]
    public void ABoneComesOutWhenAllOfItIsFree(string cover, bool isFree)
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", Goal + Bone + cover);
        Assert.Single(rack.RackDef.GetFeature<RackFeatureBones>()!.GetBonesForPanel());
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((isFree ? 1 : 0, isFree), (rack.Targets![0].CollectedCount, rack.WinLose.IsWin));
        Assert.Equal(isFree ? 0 : 1, rack.RackDef.GetFeature<RackFeatureBones>()!.GetBonesForPanel().Count);
    }
}
