using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ColorTests : BoardTest
{
    private static RackColorSet Set(string codes, params int[] weights)
    {
        var set = new RackColorSet();
        set.SetupFromCodesAndWeights(codes, weights);
        return set;
    }

    private static string Weights(RackColorSet set) =>
        string.Join(' ', set.ValidColors.Zip(set.ValidWeights, (color, weight) => $"{(char)('a' + color)}{weight}"));

    [Fact]
    public void WeightsDecideHowOftenAColorComes()
    {
        BareBoard();
        var set = Set("abc", 10, 20);
        Assert.Equal("a10 b20 c1", Weights(set));
        var counts = new int[3];
        for (var i = 0; i < 3100; i++) counts[set.GetRandomColor(GameSession.Rack!, false, false)]++;
        Assert.InRange(counts[0], 850, 1150);
        Assert.InRange(counts[1], 1850, 2150);
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal(2, set.GetRandomColorExcluding(GameSession.Rack!, [0, 1])));
        Assert.Equal(-1, Set("a").GetRandomUnweightedColorExcluding(GameSession.Rack!, 0));
    }

    [Fact]
    public void AColorThatLeavesGivesItsShareToTheOthers()
    {
        var set = Set("abc", 10, 20, 10);
        set.RemoveColorFromUse(1);
        Assert.Equal("a50 c50", Weights(set));
    }

    [Theory]
    [InlineData(2, null, "a50 b50 c0 d0")]
    [InlineData(1, "2", "a0 b0 c0 d0")] // a bone never stays alone
    [InlineData(2, "3 1", "a0 b50 c0 d50")]
    [InlineData(3, "-1", "a33 b33 c33 d0")]
    public void ForAWhileOnlyAFewColorsCome(int count, string? wanted, string weights)
    {
        var set = Set("abcd", 10, 10, 10, 10);
        set.AddHintSpriteName(2, "Bone");
        set.SetTempReducedColor(count, wanted?.Split(' ').Select(int.Parse).ToList());
        Assert.Equal(weights, Weights(set));
        set.RestoreTempReducedColor();
        Assert.Equal("a10 b10 c10 d10", Weights(set));
    }

    [Fact]
    public void RegulatedDrawsKeepCloseToTheirShares()
    {
        BareBoard();
        TestData.Fill(TestData.Setting("Regulated_Colors_Threshold", "0.05"), TestData.Setting("Regulated_Colors_Correction", "8"));
        var set = Set("abcd", 10, 10, 10, 10);
        var counts = new int[4];
        for (var i = 0; i < 40; i++) counts[set.GetRandomColor(GameSession.Rack!, true, true)]++;
        Assert.All(counts, count => Assert.InRange(count, 7, 13));
    }

    [Fact]
    public void TheListOfComingColorsIsAlwaysFullAndCounted()
    {
        var rack = BareBoard();
        rack.ColorSet = Set("abc", 1, 1, 1);
        var list = new RackColorList(GameSession.Rack!);
        var first = list.ColorList[0];
        Assert.Equal(first, list.RemoveAndAddColor());
        Assert.Equal(RackColorList.ColorListMax, list.ColorList.Count);
        Assert.Equal(RackColorList.ColorListMax, list.ColorInfo.Values.Sum());

        var saved = new JsonMap();
        list.Serialize(saved);
        var restored = new RackColorList(GameSession.Rack!);
        restored.Deserialize((JsonMap)Json.Deserialize(Json.Serialize(saved))!);
        Assert.Equal(list.ColorList, restored.ColorList);
        Assert.Equal(list.ColorInfo, restored.ColorInfo);
    }

    [Fact]
    public void TheSameSeedDrawsTheSameNumbersAndCanGoBack()
    {
        var random = new RackRandom(3);
        Assert.Equal(Draw(new RackRandom(3)), Draw(random));
        var saved = new JsonMap();
        random.Serialize(saved);
        Assert.Equal(176, ((string)saved["st"]!).Length);
        var next = Draw(random);
        random.Deserialize(saved);
        Assert.Equal((5, 5, 2f), (random.Range(5, 6), random.Range(5, 5), random.Range(2f, 2f))); // no choice, no draw
        Assert.Equal(next, Draw(random));

        static int[] Draw(RackRandom source) => [.. Enumerable.Range(0, 10).Select(_ => source.Range(0, 1000))];
    }

    [Fact]
    public void ARewardIsPickedByItsWeight()
    {
        var drops = new ProbabilisticRewardDropUtil();
        Assert.Null(drops.GetRandomItem((Dictionary<string, double>?)null));
        Assert.Equal("only", drops.GetRandomItem(new Dictionary<string, float> { ["only"] = 0.25f }));
        Assert.Equal("last", drops.GetRandomItem(new Dictionary<string, double> { ["first"] = 0, ["last"] = 0 }));
        var picks = Enumerable.Range(0, 2000).Count(_ => drops.GetRandomItem(new Dictionary<string, double> { ["rare"] = 1, ["often"] = 3 }) == "rare");
        Assert.InRange(picks, 400, 600);
    }
}
