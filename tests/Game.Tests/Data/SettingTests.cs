using Stage.Tests;
using Xunit;

public class SettingTests : StageTest
{
    [Theory]
    [InlineData("ON", 1, 1, true, 0f)]
    [InlineData("OFF", 0, 0, false, 0f)]
    [InlineData("1", 1, 1, true, 1f)]
    [InlineData("2", 2, 2, false, 2f)]
    [InlineData(" -3 ", -3, -3, false, -3f)]
    [InlineData("on", 0, 0, false, 0f)]
    [InlineData(" TRUE ", 0, 0, true, 0f)]
    [InlineData("1.5", 0, 0, false, 1.5f)]
    [InlineData("1,000.5", 0, 0, false, 1000.5f)]
    [InlineData("0,5", 0, 0, false, 0f)] // not 5
    [InlineData("2147483648", 0, 2147483648, false, 2147483648f)]
    [InlineData("1e99", 0, 0, false, 0f)]
    [InlineData("-Infinity", 0, 0, false, float.NegativeInfinity)]
    [InlineData("", 0, 0, false, 0f)]
    public void ATextReadsAsWhatIsAskedFor(string text, int integer, long large, bool flag, float number)
    {
        TestData.Fill(TestData.Setting("s", text));
        int asInteger = JXProtoDatabase.GetSetting("s");
        long asLarge = JXProtoDatabase.GetSetting("s");
        bool asFlag = JXProtoDatabase.GetSetting("s");
        float asNumber = JXProtoDatabase.GetSetting("s");
        Assert.Equal((integer, large, flag, number), (asInteger, asLarge, asFlag, asNumber));
    }

    [Fact]
    public void AMissingSettingIsNothingOfEachKind()
    {
        TestData.Fill(new ProtoSetting { id = "empty" }, TestData.Setting("list", "[1,2]"), TestData.Setting("map", "{}"));
        ProtoSetting? missing = JXProtoDatabase.GetSetting("missing"), empty = JXProtoDatabase.GetSetting("empty");
        Assert.Equal(("", 0, false, 0f), ((string)missing, (int)missing, (bool)missing, (float)missing));
        Assert.Null((string?)empty);
        Assert.Null((JsonMap?)missing);
        Assert.Empty(((JsonMap?)empty)!);
        Assert.Empty(((JsonMap?)JXProtoDatabase.GetSetting("map"))!);
        Assert.Null((JsonMap?)JXProtoDatabase.GetSetting("list"));
        Assert.Equal(2, ((JsonList?)JXProtoDatabase.GetSetting("list"))!.Count);
    }

    [Fact]
    public void AListOfNumbersIsWholeOrEmpty()
    {
        List<int>? numbers = null;
        TestData.Setting("s", "1, 2 ,3").GetIntegerList(ref numbers);
        Assert.Equal([1, 2, 3], numbers!);
        TestData.Setting("s", "4,5,,6").GetIntegerList(ref numbers);
        Assert.Empty(numbers!);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void ALookUpAllocatesNothing()
    {
        TestData.Fill([.. Enumerable.Range(0, 2000).Select(i => TestData.Setting("Orchel_FruitDrop_Setting_" + i, "0.25"))]);
        var names = Enumerable.Range(0, 2000).Select(i => "Orchel_FruitDrop_Setting_" + i).ToArray();
        LookUp();
        var before = GC.GetAllocatedBytesForCurrentThread();
        var sum = LookUp();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(500, sum);

        float LookUp()
        {
            float sum = 0;
            foreach (var name in names) sum += JXProtoDatabase.GetSetting(name);
            return sum;
        }
    }
}
