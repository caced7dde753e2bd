using Orvane.Qkit.QLocalization;
using Xunit;

namespace Tests;

public class LocaleFormatterTests
{
    private static readonly DateTime Evening = new(2021, 3, 5, 17, 4, 9);

    public LocaleFormatterTests() => LocalizerTests.Use("en_US", "\"strings\":{}", """
        "QLocDateTimeFormats":{"strings":{"number":",|.","shortNumber":"1000000|1000000|{n}M,1000|1000|{n}K","currency":"{n} gold",
        "date":"{dd}.{mm}.{yyyy}","longDate":"{M} {d}","time":"{h}:{mm}:{ss} {aa}","am":"AM","pm":"PM","March":"Mars","first":"st",
        "RELTIME_BLANK":"{time}","RELTIME_IN":"in {time}","RELTIME_IN_DAY":"singular:a day|plural:{n} days",
        "RELTIME_SHORT_SEC":"singular:{n} s|plural:{n} s","RELTIME_SHORT_MIN":"singular:{n} min|plural:{n} min",
        "RELTIME_SHORT_HRS":"singular:{n} h|plural:{n} h","RELTIME_SHORT_DAY":"singular:{n} d|plural:{n} d"}}
        """);

    [Theory]
    [InlineData(1234567, "1,234,567", "1M")]
    [InlineData(1500, "1,500", "1K")]
    [InlineData(999, "999", "999")]
    [InlineData(0, "0", "0")]
    [InlineData(1234.5, "1,234.5", "1K")]
    [InlineData(-1234, "-1,234", "-1,234")]
    [InlineData(1e21, "1,000,000,000,000,000,000,000", "1,000,000,000,000,000M")]
    public void NumbersAreGrouped(double value, string full, string brief)
    {
        Assert.Equal(full, LocaleFormatter.formatNumber(value, "number"));
        Assert.Equal(brief, LocaleFormatter.formatNumber(value, "shortNumber"));
    }

    [Fact]
    public void MoneyHasTwoDecimalsOrNone()
    {
        Assert.Equal("1,234.50 gold", LocaleFormatter.formatCurrency(1234.5));
        Assert.Equal("€ 7", LocaleFormatter.formatCurrency(7, "it"));
        Assert.Contains("Locale: xx, is unsupported", Assert.Throws<ArgumentException>(() => LocaleFormatter.formatCurrency(7, "xx")).Message);
    }

    [Fact]
    public void DatesFollowTheirPattern()
    {
        Assert.Equal("05.03.2021", LocaleFormatter.formatDate(Evening));
        Assert.Equal("Mars 5", LocaleFormatter.formatDate(Evening, "longDate"));
        Assert.Equal("Mars 1st", LocaleFormatter.formatDate(Evening.AddDays(-4), "longDate"));
        Assert.Equal("5:04:09 PM", LocaleFormatter.formatTime(Evening, true));
        Assert.Equal("12:04 AM", LocaleFormatter.formatTime(Evening.AddHours(-17), false));
        Assert.Equal("12:04 PM", LocaleFormatter.formatTime(Evening.AddHours(-5), false));
        Assert.Equal(["5", "03", ""], LocaleFormatter.getMultiFormattedDateTime(["j", "m", "?"], Evening));
    }

    [Theory]
    [InlineData(3725, false, true, "1:02:05")]
    [InlineData(125, false, true, "2:05")]
    [InlineData(125, false, false, "2")]
    [InlineData(125, true, false, "0:02")]
    [InlineData(-3, false, true, "0:00")]
    public void ClocksCountSeconds(long seconds, bool hours, bool hasSeconds, string expected) =>
        Assert.Equal(expected, LocaleFormatter.formatDuration(seconds, hours, hasSeconds));

    [Theory]
    [InlineData(125, "m%", "2 min")] // what is left over is dropped
    [InlineData(125, "h%", "2 min")] // no whole hour: the next smaller unit
    [InlineData(5400, "h.%", "1.5 h")]
    [InlineData(0, "ms%", "0 s")]
    [InlineData(259200, "+d", "in 3 days")]
    [InlineData(86400, "+d", "in a day")]
    public void DurationsAreTold(long seconds, string flags, string expected) =>
        Assert.Equal(expected, LocaleFormatter.formatRelativeTime(seconds, flags));

    [Theory]
    [InlineData(125, "02 min 05 s", "02 min 05 s", "02 min 05 s")]
    [InlineData(360, "06 min 00 s", "06 min 00 s", "6 min")]
    [InlineData(3600, "60 min 00 s", "60 min 00 s", "1 h")]
    [InlineData(7500, "2 h 05 min", "2 h 05 min 00 s", "2 h 05 min")]
    [InlineData(90061, "1 d 1 h", "1 d 1 h 01 min", "1 d 1 h")]
    public void DurationsAreRounded(long seconds, string two, string three, string needed)
    {
        Assert.Equal(two, LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(seconds));
        Assert.Equal(three, LocaleFormatter.formatRelativeTimeRoundedToThreeUnits(seconds));
        Assert.Equal(needed, LocaleFormatter.formatRelativeTimeRoundedToMinUnits(seconds));
    }

    [Fact]
    public void AMissingFormatIsNamed() =>
        Assert.Contains("RELTIME_AGO", Assert.Throws<KeyNotFoundException>(() => LocaleFormatter.formatRelativeTime(5, "-s%")).Message);
}
