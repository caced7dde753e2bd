using Stage;
using Xunit;

namespace Tests;

public class LanguageTests : GameTest
{
    [Fact]
    public void TheTitleSpeaksAnotherLanguageAtOnce()
    {
        StartGame();
        Click("Settings");
        Until(static () => Find("Language") != null);
        Host.Run(60);
        Click("Language");
        Answer<LanguagePicker>("de_DE");
        Until(static () => World.Get<LanguagePicker>() == null && World.All<GameSettingsDialog>().Count == 1);
        Assert.Equal(("de_DE", "Spielen", "Deutsch"), (QLocManager.Instance!.Locale, TextOf("Play"), TextOf("Language")));
        Assert.Equal("de_DE", QLocManager.Serving(Preferences.GetString(LanguagePicker.Preference)));

        static string? TextOf(string button) => Find(button)!.GetBelow<Label>(true)!.Text;
    }
}
