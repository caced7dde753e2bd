using System.Globalization;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

public class OutOfContentTests : DialogTest
{
    private const int Hour = 3600;

    [Theory]
    [InlineData("en_US", 5, "New levels come in 1 day.")]
    [InlineData("en_US", 71, "New levels come in 2 days.")]
    [InlineData("de_DE", 36, "Noch 1 Tag, dann kommen neue Level.")]
    [InlineData("de_DE", 49, "Noch 2 Tage, dann kommen neue Level.")]
    public void ThePlayerHearsWhenNewLevelsCome(string locale, int hours, string expected)
    {
        ConfigureLocalization.Execute(locale, File.ReadAllText(ContentFolder.At($"texts/{locale}.json")));
        JXQRuntime.Load(string.Create(CultureInfo.InvariantCulture, $$"""{"dlc_ready_epoch":{{JXPlugin.CurrentUnixTime() + hours * Hour + 60}}}"""));
        var dialog = ModalDialog.DoModal<OutOfContentDialog>();
        Assert.Contains(expected, dialog!.Object.AllBelow<Label>().Select(label => label.Text));
    }
}
