using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What is behind the curtains.</summary>
public class CurtainTests : BoardTest
{
    private const int Curtains = 4000;

    /// <summary>Shares in hundredths, of which chance may take or add a few.</summary>
    [Theory]
    [InlineData("h v", "20 30", "0 0", "HorizontalSplitter 40 VerticalSplitter 60")]
    [InlineData("h v", "60 60", "0 0", "HorizontalSplitter 60 VerticalSplitter 40")]
    [InlineData("frost:2 s b", "50 25 25", "0 0 0", "Frost 50 Seeker 25 Barrel 25")]
    [InlineData("p", "100", "1", "PrizedFruit 0 Common 100")] // it comes once
    [InlineData("p", "", "1", "Common 100")] // the script is faulty
    public void EachThingHasItsShare(string pieces, string weights, string most, string expected)
    {
        var counts = new Dictionary<string, int>();
        var manager = Create(Group(pieces, weights, most));
        for (var i = 0; i < Curtains; i++)
        {
            var found = Kind(manager.CreateUnderlyingPieceInfo(1, 0, new RackPieceCurtain(), 0)!);
            counts[found] = counts.GetValueOrDefault(found) + 1;
        }

        var shares = expected.Split(' ').Chunk(2).ToDictionary(static pair => pair[0], static pair => int.Parse(pair[1]));
        Assert.Equal(shares.Keys.Order(), counts.Keys.Order());
        Assert.All(counts, count => Assert.InRange(count.Value * 100f / Curtains, shares[count.Key] - 3, shares[count.Key] + 3));
    }

    [Fact]
    public void ACurtainCanNameItsGroupAndColorsCanLeave()
    {
        var manager = Create(Group("rocksA:3", "100", "4"), Group("torches:1:7", "100", "5"));
        var torch = manager.CreateUnderlyingPieceInfo(1, 0, new RackPieceCurtain(), 1)!;
        Assert.Equal(("torches", 1, 7), (torch.ClassName, torch.Level, torch.ExtraValue));
        Assert.Equal(
            (4, 5, 0),
            (manager.GetValueToAdd(RackCurtainManager.RevealType.RockAdjacent), manager.GetValueToAdd(RackCurtainManager.RevealType.Torch),
                manager.GetValueToAdd(RackCurtainManager.RevealType.Frost)));
        foreach (var color in (int[])[1, 3]) manager.RemoveColorFromUse(color);
        for (var i = 0; i < 20; i++) Assert.Equal(2, manager.CreateUnderlyingPieceInfo(1, 0, new RackPieceCurtain(), 1)!.FoodIndex);
    }

    [Fact]
    public void ALevelWithoutCurtainsHasNothingBehindThem() => Assert.Null(Create().CreateUnderlyingPieceInfo(0, 0, new RackPieceCurtain(), 0));

    private static RackFeatureCurtains.RackDefCurtain Group(string pieces, string weights, string most) => new()
    {
        Colors = [1, 2, 3],
        Pieces = pieces.Split(' '),
        Weights = [.. weights.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)],
        MaxValues = [.. most.Split(' ').Select(int.Parse)],
        Chance = 50,
    };

    private static string Kind(RackPieceCurtain.UnderlyingPieceInfo info) => info switch
    {
        { SplitterDirection: not SplitterModifier.DirectionEnum.None } => info.SplitterDirection + "Splitter",
        { FrostCountToAdd: 2 } => "Frost",
        { ClassName: "" } => "Common",
        { ClassName: "seeker" } => "Seeker",
        { ClassName: "barrel" } => "Barrel",
        { ClassName: "prized" } => "PrizedFruit",
        _ => info.ClassName,
    };

    private static RackCurtainManager Create(params RackFeatureCurtains.RackDefCurtain[] groups)
    {
        var level = BareBoard().RackDef = RackScript.TryParse("row = RR\nnew = bgorvy\n").CreateRackDef(null);
        level.GetFeature<RackFeatureCurtains>()!.CurtainInfo.AddRange(groups);
        var manager = new SceneObject("Curtains").Add<RackCurtainManager>();
        manager.Init(level);
        return manager;
    }
}
