using MarzelMatch.DLC;
using static Stage.Ui;

/// <summary>A line of the settings: what it is, and its switch.</summary>
public static class SettingRow
{
    private const float LoudnessWidth = 130;

    public static Element Layout(string mark, string name, bool isOn, Action<bool> changed) =>
        Layout(mark, name, Switch(isOn).With<Toggle>(toggle => toggle.Changed += value =>
        {
            GameSounds.OnUIButtonPress();
            changed(value);
        }));

    public static Element FullScreen() =>
        Layout("full-screen", "GameSettings_FullScreen", Screen.IsFullScreen, static isOn => Screen.IsFullScreen = isOn).Add<FollowsWindow>();

    public static Element Fine() => Layout("search", "GameSettings_Fine", JXGraphicsManager.IsFine, static isOn => JXGraphicsManager.IsFine = isOn);

    public static Element Music(string location) => Sound(
        "music", "GameSettings_Music", GameSounds.musicEnabled, isOn => GameSounds.SetMusicMuted(!isOn, location), GameSounds.MusicLoudness,
        static loudness => GameSounds.MusicLoudness = loudness);

    /// <summary>Whoever changes how loud they are hears it.</summary>
    public static Element Sounds(string location) => Sound(
        "sound", "GameSettings_Sounds", GameSounds.sfxEnabled, isOn => GameSounds.SetSFXMuted(!isOn, location), GameSounds.SFXLoudness,
        static loudness => GameSounds.SFXLoudness = loudness)
        .With<Slider>(static slider => slider.Released += GameSounds.OnUIButtonPress);

    /// <summary>Of the program, and of the content that it plays.</summary>
    public static Element Version()
    {
        var version = $"{QLoc.T("Dialogs", "GameSettings_Version")} {JXPlugin.GetBundleVersion()}";
        return Text(
            DLCCoordinatorBase.Instance.OrNull() is { ReleaseNumber: > 0 and var release }
                ? $"{version}, {QLoc.T("Dialogs", "GameSettings_DlcVersion")} {release}"
                : version,
            TextStyle.Note);
    }

    /// <summary>Turned down to nothing it is off, and turned up it is on.</summary>
    private static Element Sound(string mark, string name, bool isOn, Action<bool> switched, float loudness, Action<float> turned)
    {
        Toggle? power = null;
        Slider? knob = null;
        return Layout(
            mark, name,
            Slider(loudness, LoudnessWidth).Named("Loudness").With<Slider>(slider =>
            {
                knob = slider;
                slider.Changed += value =>
                {
                    turned(value);
                    power!.Value = value > 0;
                };
            }).Padded(10, 0),
            Switch(isOn).With<Toggle>(toggle =>
            {
                power = toggle;
                toggle.Changed += on =>
                {
                    switched(on);
                    if (on && knob!.Value == 0) knob.Value = 1;
                };
            }));
    }

    private static Element Layout(string mark, string name, params Element[] controls) => Frame("row", 20, 0, Row(
        16, [Mark(mark, 32, TextStyle.SoftInk), Line(QLoc.T("Dialogs", name)), .. controls]).Shape(static box => box.FixedHeight = 60));

    /// <summary>A key fills the display, too.</summary>
    private sealed class FollowsWindow : Component
    {
        protected override void OnEnabled()
        {
            Screen.FullScreenChanged += Show;
            Show(Screen.IsFullScreen);
        }

        protected override void OnDisabled() => Screen.FullScreenChanged -= Show;

        private void Show(bool isFull) => Object.GetBelow<Toggle>(true)!.Value = isFull;
    }
}
