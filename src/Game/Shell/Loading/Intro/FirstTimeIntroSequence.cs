using System.Collections;

/// <summary>
/// Turns the pages of the opening, one after the other, until the last one or until the player wants to go in. A click or a key turns one sooner.
/// </summary>
public class FirstTimeIntroSequence : Component, IBootstrapPhaseFinished
{
    private const float FadeStep = .035f;
    private const float Pause = .5f;

    public SceneObject[] IntroObjects = [];

    /// <summary>Seconds for each page, half of one for the pause behind it included.</summary>
    public float[] IntroDurations = [];

    public JXButtonCallDelegate[] SkipButtons = [];
    public SoundClip? introAudio;

    /// <summary>Covers the first page until it comes, and the last one when it goes. Between them, one page is seen through the other.</summary>
    public FadeGroup fg = null!;

    private Voice _audioSource = null!;
    private bool _isRead;

    public Action? Finished { get; set; }

    /// <summary>The player didn't wait for its end, which is white.</summary>
    public bool IsLeft { get; private set; }

    protected override void OnCreated()
    {
        QLocManager.LoadBootTexts();
        foreach (var page in IntroObjects) page.IsActive = false;
        _audioSource = Object.Add<Voice>();
        foreach (var button in SkipButtons) button.OnActivateMethod = OnSkipButtonPressed;
    }

    protected override void OnFirstRun() => StartRoutine(Play());

    protected override void OnFrame()
    {
        if (Input.WasReleased(Key.Escape)) Leave();
        else if (Input.WasReleased(Key.Right) || Input.WasReleased(Key.Space)) TurnPage();
    }

    /// <summary>The player has seen enough of this page.</summary>
    public void TurnPage() => _isRead = true;

    private void OnSkipButtonPressed(JXButtonCallDelegate dispatchingComponent) => Leave();

    private void Leave()
    {
        IsLeft = true;
        End();
    }

    private IEnumerator Play()
    {
        var count = Math.Min(IntroObjects.Length, IntroDurations.Length);
        (_audioSource.Loops, _audioSource.Clip, _audioSource.Volume) = (true, introAudio, 1);
        GameSounds.Tune(_audioSource);
        _audioSource.Play();
        fg.Alpha = 1;
        for (var i = 0; i < count; i++)
        {
            IntroObjects[i].IsActive = true;
            var leaving = i == 0 ? fg : IntroObjects[i - 1].GetOrAdd<FadeGroup>();
            for (; leaving.Alpha > 0; leaving.Alpha -= FadeStep) yield return null;
            if (i > 0) IntroObjects[i - 1].IsActive = false;
            _isRead = false;
            for (var left = IntroDurations[i] - Pause; left > 0 && !_isRead; left -= StageClock.Delta) yield return null;
        }

        for (fg.Alpha = 0; fg.Alpha < 1; fg.Alpha += FadeStep) yield return null;
        if (_audioSource.IsPlaying) yield return FadeMusic();
        if (count > 0) IntroObjects[count - 1].IsActive = false;
        yield return Wait.Seconds(Pause);
        End();
    }

    private IEnumerator FadeMusic()
    {
        for (var passed = 0f; _audioSource.IsPlaying && passed < Pause; passed += StageClock.Delta)
        {
            _audioSource.Volume = 1 - passed / Pause;
            yield return null;
        }

        _audioSource.Stop();
    }

    private void End()
    {
        if (!this.Exists()) return;
        Finished?.Invoke();
        Object.Destroy();
    }
}
