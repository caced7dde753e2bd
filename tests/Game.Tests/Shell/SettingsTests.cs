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

    /// <summary>A level that rests has the same two.</summary>
    [Fact]
    public void ThePauseTurnsThemDown()
    {
        var pause = ModalDialog.DoModal<GamePauseDialog>()!;
        Rest();
        var knob = pause.Object.Find("MusicLoudness")!.Get<Slider>()!;
        knob.Value = 0;
        Assert.Equal((false, false), (GameSounds.musicEnabled, pause.MusicSwitchOn!.IsActive));
        pause.OnMusicSwitchClicked();
        Assert.Equal((true, true, 1), (GameSounds.musicEnabled, pause.MusicSwitchOn.IsActive, GameSounds.MusicLoudness));
    }
}
