using Stage;
using Xunit;

public class SettingsTests : DialogTest
{
    [Fact]
    public void HowLoudItIsIsKeptWithTheSwitch()
    {
        var row = SettingRow.Music("settings").Build(new SceneObject("Settings"));
        var (knob, power) = (row.GetBelow<Slider>()!, row.GetBelow<Toggle>()!);
        knob.Value = 0;
        Assert.Equal((false, 0), (GameSounds.musicEnabled, GameSounds.MusicLoudness));
        power.Value = true;
        Assert.Equal((true, 1), (GameSounds.musicEnabled, GameSounds.MusicLoudness)); // switched on, it is heard
        knob.Value = .5f;
        power.Value = false;
        Assert.Equal((false, .5f, 1), (GameSounds.musicEnabled, GameSounds.MusicLoudness, GameSounds.SFXLoudness));
    }
}
