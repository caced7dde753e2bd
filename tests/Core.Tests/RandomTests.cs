using Xunit;

namespace Tests;

public class RandomTests
{
    [Theory]
    [InlineData(0, "23 3 68 15 99")]
    [InlineData(-1, "66 74 10 50 85")]
    public void TheSameSeedDrawsTheSameNumbers(long seed, string expected)
    {
        var random = new Xorshift1024Star(unchecked((ulong)seed));
        random.NextValue();
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 5).Select(_ => random.Range(0, 100))));
    }

    [Fact]
    public void RangesHoldTheirBounds()
    {
        var random = new Xorshift1024Star(7);
        var untouched = new Xorshift1024Star(7);
        Assert.Equal(3, random.Range(3, 4)); // one value needs no draw
        Assert.Equal(3, random.Range(3, -5));
        Assert.Equal(2f, random.Range(2f, 2f));
        Assert.Equal(untouched.NextValue(), random.NextValue());

        var drawn = Enumerable.Range(0, 1000).Select(_ => random.Range(-2, 2)).Distinct().Order();
        Assert.Equal([-2, -1, 0, 1], drawn);
        for (var i = 0; i < 1000; i++) Assert.InRange(random.Range(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
        for (var i = 0; i < 1000; i++) Assert.InRange(random.Range(-1f, 1.5f), -1f, 1.5f);
    }

    [Fact]
    public void AStoredStateGoesOnWhereItWas()
    {
        var random = new Xorshift1024Star(42);
        for (var i = 0; i < 21; i++) random.NextValue();
        var stream = new MemoryStream();
        random.WriteInternalStateToStream(stream);
        Assert.Equal(132, stream.Length);

        stream.Position = 0;
        var restored = new Xorshift1024Star(1);
        restored.ReadInternalStateFromStream(stream);
        for (var i = 0; i < 40; i++) Assert.Equal(random.NextValue(), restored.NextValue());
        Assert.Throws<EndOfStreamException>(() => restored.ReadInternalStateFromStream(new MemoryStream(new byte[131])));
    }
}
