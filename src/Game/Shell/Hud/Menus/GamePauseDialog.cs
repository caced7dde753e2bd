using System.Globalization;
using static Stage.Ui;

/// <summary>The level rests: what is still to do, the sounds, and the ways out. Its answers are "Close", "Restart" and "Quit".</summary>
[Dialog(ViewModel = typeof(GamePauseViewModel), Results = ["Close", "Restart", "Quit"])]
public partial class GamePauseDialog : LevelMenuDialog, IHasLayout, IHardwareBackButtonHandler
{
    public SceneObject? MusicSwitchOn;
    public SceneObject? MusicSwitchOff;
    public SceneObject? SoundSwitchOn;
    public SceneObject? SoundSwitchOff;
    public SceneObject? HintsSwitchOn;
    public SceneObject? HintsSwitchOff;
    public SceneObject? ScoreObject;
    public ProgressBar? PointsProgress;
    public Label? PointsLabel;
    public Label? TotalPointsLabel;
    public Label? MovesLabel;
    public Label? MovesNumber;
    public Label? levelTitle;
    public Label? goalLabel;

    private const float LoudnessWidth = 96;

    private RackView? rackView;
    private Slider _musicLoudness = null!;
    private Slider _soundLoudness = null!;

    protected override bool AreGoalsCentred => false;

    /// <summary>He goes on: what he has gathered is said as something that a win brings home.</summary>
    protected override void ShowEvents()
    {
        EventWidgets.ShowInPause(Object);
        EventWidgets.TellStake(Object, false);
    }

    public Element Layout() => Dialog("rose", "", Column(
        14, Space(520, 12),
        Row(10,
            Text("", TextStyle.Lead).With<Label>(label => MovesLabel = label),
            Text("", TextStyle.Figure.Sized(30)).With<Label>(label => MovesNumber = label)),
        Goals(500),
        Column(
            4, Text("", TextStyle.Lead).With<Label>(label => goalLabel = label),
            Bar("gold", 0, 300).With<ProgressBar>(bar => PointsProgress = bar),
            Row(6,
                Text("0", TextStyle.Figure).With<Label>(label => PointsLabel = label),
                Text("/", TextStyle.Lead),
                Text("0", TextStyle.Figure).With<Label>(label => TotalPointsLabel = label)))
            .Do(o => ScoreObject = o),
        Row(38, [
            Switch("music", "GameSettings_Music", OnMusicSwitchClicked, (on, off) => (MusicSwitchOn, MusicSwitchOff) = (on, off),
                Slider(GameSounds.MusicLoudness, LoudnessWidth)
                    .Named("MusicLoudness")
                    .With<Slider>(slider => (_musicLoudness = slider).Changed += OnMusicTurned)),
            Switch("sound", "GameSettings_Sounds", OnSoundSwitchClicked, (on, off) => (SoundSwitchOn, SoundSwitchOff) = (on, off),
                Slider(GameSounds.SFXLoudness, LoudnessWidth).Named("SoundLoudness").With<Slider>(slider =>
                {
                    (_soundLoudness = slider).Changed += OnSoundTurned;
                    slider.Released += GameSounds.OnUIButtonPress;
                })),
            .. HintsOfLevel()]),
        Space(0, 2),
        Button("green", Say("PauseDialog_Continue"), 300, 80).OnEnter().Answers("Close"),
        Row(16, [.. Restart(), Button("white", WayOut, 190).Named("Quit").Answers("Quit")])), 640)
        .CanClose().Title(label => levelTitle = label).WithEvents();

    public void OnMusicSwitchClicked()
    {
        GameSounds.SetMusicMuted(GameSounds.musicEnabled, "settings");
        Show(MusicSwitchOn, MusicSwitchOff, GameSounds.musicEnabled);
        if (GameSounds.musicEnabled && _musicLoudness.Value == 0) _musicLoudness.Value = 1;
    }

    public void OnSoundSwitchClicked()
    {
        GameSounds.SetSFXMuted(GameSounds.sfxEnabled, "settings");
        Show(SoundSwitchOn, SoundSwitchOff, GameSounds.sfxEnabled);
        if (GameSounds.sfxEnabled && _soundLoudness.Value == 0) _soundLoudness.Value = 1;
    }

    public void OnHintsSwitchClicked()
    {
        if (rackView.OrNull()?.Hints.OrNull() is not { AreGiven: true } hints) return;
        hints.Enabled = !hints.Enabled;
        Preferences.Set(Hints.kHintsEnabled, hints.Enabled ? 1 : 0);
        StatManager.TrackCount("settings", Hints.kHintsEnabled, hints.Enabled ? "on" : "off", 1);
        Show(HintsSwitchOn, HintsSwitchOff, hints.Enabled);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => (flags.CloseDialogInEngine, flags.ReportDialogDismissed) = (true, true);

    protected override void OnFirstRun()
    {
        rackView = GameSession.RackView;
        var hints = rackView.OrNull()?.Hints;
        Show(HintsSwitchOn, HintsSwitchOff, hints.Exists() ? hints.Enabled : Preferences.GetInt(Hints.kHintsEnabled, 1) == 1);
        Show(MusicSwitchOn, MusicSwitchOff, GameSounds.musicEnabled);
        Show(SoundSwitchOn, SoundSwitchOff, GameSounds.sfxEnabled);
        SetScoreObject();
        SetMovesLabel();
        base.OnFirstRun();
        JXStateTracker.Push(JXStateTracker.State.GamePauseDialog, "");
    }

    protected override void OnDestroyed() => GameSession.GetGameHudControl().OrNull()?.TogglePauseButtonEnabled(true);

    /// <summary>Turned down to nothing it is off, and turned up it is on, as in the settings.</summary>
    private void OnMusicTurned(float loudness)
    {
        GameSounds.MusicLoudness = loudness;
        if (GameSounds.musicEnabled != loudness > 0) OnMusicSwitchClicked();
    }

    private void OnSoundTurned(float loudness)
    {
        GameSounds.SFXLoudness = loudness;
        if (GameSounds.sfxEnabled != loudness > 0) OnSoundSwitchClicked();
    }

    /// <summary>How far the score or the moves are on their way, where the level asks for them.</summary>
    private void SetScoreObject()
    {
        var rack = GameSession.Rack;
        var winLose = rack.OrNull()?.WinLose;
        var score = winLose?.FindWinCondition(RackWinLose.EndCondition.Score);
        var moves = winLose?.FindWinCondition(RackWinLose.EndCondition.Moves);
        ScoreObject!.IsActive = (score ?? moves) != null;
        if ((score ?? moves) is not { _value: var target }) return;
        var current = score != null ? rack!.Score : rack!.MoveCount;
        goalLabel!.Text = Say(score != null ? "Goal" : "Moves");
        PointsLabel!.Text = LocaleFormatter.formatNumber(current, "number");
        TotalPointsLabel!.Text = LocaleFormatter.formatNumber(target, "number");
        PointsProgress!.Value = target > 0 ? (float)Math.Min(current, target) / target : 1;
    }

    private void SetMovesLabel()
    {
        if (GameSession.Rack.OrNull() is not { RackDef: { } rackDef } rack) return;
        MovesNumber!.Text = LevelLimit.Number(rack);
        MovesLabel!.Text = rack.WinLose.GetMaxMoves() >= 0 ? Say("PreLevel_GetMovesTitle") : "";
        levelTitle!.Text = LevelTitle.Of(rackDef);
    }

    private Element[] Restart() => Object.Get<GamePauseViewModel>()!.ShowRestart
        ? [Button("white", Say("PauseDialog_Restart"), 190).Named("Restart").Answers("Restart")]
        : [];

    /// <summary>Where a level gives none, it isn't the player who has switched them off.</summary>
    private Element[] HintsOfLevel() => GameSession.RackView.OrNull()?.Hints.OrNull() is { AreGiven: false }
        ? []
        : [Switch("question", "GameSettings_Hints", OnHintsSwitchClicked, (on, off) => (HintsSwitchOn, HintsSwitchOff) = (on, off))];

    /// <summary>Two faces of which one is seen, and how loud it is.</summary>
    private static Element Switch(string mark, string name, Action clicked, Action<SceneObject, SceneObject> use, params Element[] loudness) => Column(
        2,
        Row(10, [
            Stack(
                Press("round-green", Mark(mark, 30, TextStyle.Cream), 62).Named("On").OnClick(clicked),
                Press("round-white", Mark(mark, 30, TextStyle.SoftInk.Fade(.45f)), 62).Named("Off").OnClick(clicked))
                .Do(o => use(o.Child("On")!, o.Child("Off")!)),
            .. loudness]),
        Text(Say(name), TextStyle.Note.Sized(20)));

    private static void Show(SceneObject? on, SceneObject? off, bool isOn)
    {
        if (on.Exists()) on.IsActive = isOn;
        if (off.Exists()) off.IsActive = !isOn;
    }
}
