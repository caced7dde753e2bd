using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Xunit;

namespace Tests;

public class LenientParsingTests
{
    [Theory]
    [InlineData("1,234.5", 1234.5)]
    [InlineData(" (3) ", -3.0)]
    [InlineData("1,5", 15.0)]
    [InlineData("abc", null)]
    public void ANumberIsReadHoweverItIsWritten(string text, double? expected) =>
        Assert.Equal(expected, OrvaneConvert.TryParseFlexible(text, out double number) ? number : null);

    [Theory]
    [InlineData("Friday", true)]
    [InlineData("friday", false)]
    [InlineData("5", false)]
    public void OnlyTheNameOfAValueCounts(string text, bool expected) => Assert.Equal(expected, OrvaneConvert.EnumTryParse<DayOfWeek>(text, out _));
}
