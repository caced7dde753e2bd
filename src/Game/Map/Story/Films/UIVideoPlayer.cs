using System.Collections;
using MarzelMatch.DLC;
using Orvane.Glenmark.DLC;

/// <summary>
/// Shows the film of a <see cref="ProtoVideo"/> with its subtitles. Meanwhile the game is as quiet as the record wants it, and afterwards as the player had it.
/// Whoever waits hears of the end in any case: a film that can't be shown counts as seen.
/// </summary>
public sealed class UIVideoPlayer : Component
{
    private const string Films = "video";

    public Label? SubtitlesLabel;

    /// <summary>Hidden as long as the film runs.</summary>
    public SceneObject? PauseOverlay;

    /// <summary>Subtitles write themselves, and with <see cref="AnimateOut"/> they also go letter by letter.</summary>
    public bool UseAnimator;

    public bool AnimateOut;
    public UILabelAnimator LabelAnimator = new();

    private readonly RoutineHandle _subtitles = new();
    private readonly RoutineHandle _letters = new();
    private ProtoVideo? _video;
    private FilmPlayer? _player;
    private bool _isUnderWay;
    private bool _isPaused;
    private bool _isMusicMuted;
    private bool _areEffectsMuted;
    private int _letter;

    /// <summary>True: it has come to its end. False: it was stopped.</summary>
    public event Action<bool>? FinishedPlaying;

    public void PlayVideo(ProtoVideo? video)
    {
        _video = video;
        if (video == null)
        {
            FinishedPlaying?.Invoke(true);
            return;
        }

        if (SubtitlesLabel.Exists()) SubtitlesLabel.Text = "";
        if (PauseOverlay.Exists()) PauseOverlay.IsActive = false;
        if (!_isUnderWay && JXSoundManager.Instance.OrNull() is { } sounds)
            (_isMusicMuted, _areEffectsMuted) = (sounds.GetGroupMute(ProtoSoundGroup.music), sounds.GetGroupMute(ProtoSoundGroup.fx));
        _isUnderWay = true;
        ToggleGameSound(true);
        if (!_player.Exists())
        {
            _player = Get<FilmPlayer>() ?? Object.Add<FilmPlayer>();
            _player.Prepared += Run;
            _player.Ended += OnEnded;
        }

        GameSounds.Tune(_player.Voice);
        _player.Voice.IsMuted |= _isMusicMuted;
        if (Find(video.path) is not { } film || !_player.Prepare(film)) Finish(true);
    }

    public void Stop()
    {
        _subtitles.Stop();
        _letters.Stop();
        _player.OrNull()?.Stop();
        if (SubtitlesLabel.Exists()) SubtitlesLabel.Text = "";
        _isPaused = false;
        Finish(false);
    }

    public void Pause()
    {
        _subtitles.Stop();
        _letters.Stop();
        if (UseAnimator) _letter = LabelAnimator.StopTextAnimation();
        _player.OrNull()?.Pause();
        _isPaused = true;
    }

    public void Unpause()
    {
        _isPaused = false;
        if (PauseOverlay.Exists()) PauseOverlay.IsActive = false;
        if (_isUnderWay) Run(); // or it begins as soon as everything is there
    }

    /// <param name="applyVideoSettings">What the record wants silent is; but never does a film give back what the player has turned off.</param>
    public void ToggleGameSound(bool applyVideoSettings)
    {
        if (JXSoundManager.Instance.OrNull() is not { } sounds) return;
        sounds.SetGroupMute(ProtoSoundGroup.music, _isMusicMuted || applyVideoSettings && _video is { muteMusic: true });
        foreach (var group in (ReadOnlySpan<ProtoSoundGroup>)[ProtoSoundGroup.fx, ProtoSoundGroup.fanfare, ProtoSoundGroup.vo])
            sounds.SetGroupMute(group, _areEffectsMuted || applyVideoSettings && _video is { muteSFX: true });
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused) Pause();
        else Unpause();
    }

    /// <summary>The game isn't left silent when somebody closes the screen around it.</summary>
    protected override void OnDestroyed()
    {
        if (_isUnderWay) ToggleGameSound(false);
    }

    /// <summary>The newest that is here: films are published like levels.</summary>
    private static string? Find(string? path)
    {
        if (path == null
            || DLCCoordinatorBase.Instance.OrNull()?.Config is not { Manifest: { } manifest } config
            || manifest.GetGroupByName(Films)?.GetFileByPath(path) is not { } film)
            return null;
        var place = BatchEntry.GetFirstFileRefThatExists(
            film.MakeUncompressedFileRef(config.PersistentDataFileSystem),
            film.MakeUncompressedFileRef(config.StreamingAssetsFileSystem));
        if (place == null || place.Length != film.Size) return null;
        using var text = new StreamReader(place.Open(FileMode.Open, FileAccess.Read, FileShare.Read));
        return text.ReadToEnd();
    }

    private void Run()
    {
        if (_isPaused || _player.OrNull() is not { IsPrepared: true, IsPlaying: false } film) return;
        film.Play();
        if (_video?.subtitles is { Length: > 0 } lines) _subtitles.Start(ShowSubtitles(film, lines), this);
    }

    private void OnEnded() => Finish(true);

    private void Finish(bool isAtItsEnd)
    {
        if (_isUnderWay) ToggleGameSound(false);
        _isUnderWay = false;
        FinishedPlaying?.Invoke(isAtItsEnd);
    }

    private IEnumerator ShowSubtitles(FilmPlayer film, ProtoVideoSubtitle[] lines)
    {
        ProtoVideoSubtitle? shown = null;
        var next = Math.Max(0, Array.FindLastIndex(lines, line => film.Time >= line.startTime && film.Time <= line.endTime));
        while (film.Exists() && film.IsPlaying)
        {
            var before = shown;
            if (next < lines.Length && film.Time >= lines[next].startTime && film.Time <= lines[next++].endTime) shown = lines[next - 1];
            if (film.Time > shown?.endTime) shown = null;
            if (shown != before) Say(shown);
            yield return null;
        }
    }

    private void Say(ProtoVideoSubtitle? line)
    {
        if (!SubtitlesLabel.Exists()) return;
        SubtitlesLabel.Text = line == null ? "" : QLoc.T(line.locPackage ?? "", line.locKey ?? "");
        if (!UseAnimator) return;
        if (AnimateOut)
        {
            _letters.Stop();
            if (line != null) _letters.Start(ComeAndGo(SubtitlesLabel, line.endTime - line.startTime), this);
        }
        else LabelAnimator.StartTextAnimation(this, SubtitlesLabel, true, _letter > 0, _letter);

        _letter = 0;
    }

    private IEnumerator ComeAndGo(Label label, float seconds)
    {
        var end = StageClock.Now + seconds;
        var goes = LabelAnimator.CharacterDelayMilliseconds * 1.5f * TextLayout.StripSymbols(label.Text)!.Length / (LabelAnimator.CharactersPerDelay * 1000);
        yield return LabelAnimator.GetTextAnimationEnumerator(label, true, true);
        if (end - goes > StageClock.Now) yield return Wait.Seconds(end - goes - StageClock.Now);
        yield return LabelAnimator.GetTextAnimationEnumerator(label, false, true);
    }
}
