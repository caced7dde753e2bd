namespace CoreRack;

/// <summary>What the player sees and hears of the board.</summary>
public partial class RackNotifications
{
    private Action<string, string>? _triggerAnim;
    private Action<string, string, bool, float>? _changeAnim;

    /// <summary>Plays or stops a sound of the game, where anybody hears it.</summary>
    public void RaiseAudio(string soundID, bool stopAudio = false, float delay = 0, SceneObject? position = null, float fadeTime = 0)
    {
        if (!IsSilent) JXEngineNotifications.RaiseAudio(soundID, stopAudio, delay, position, fadeTime);
    }

    public event Action? RackScrimChanged;
    public void RaiseRackScrimChanged() => RackScrimChanged.Tell();

    public event Action? RackViewCameraRefreshed;
    public void RaiseRackViewCameraRefreshed() => RackViewCameraRefreshed.Tell();

    public event Action? ScrollingStarted;
    public void RaiseScrollingStarted() => ScrollingStarted.Tell();

    public event Action? ScrollCompleted;
    public void RaiseScrollingCompleted() => ScrollCompleted.Tell();

    /// <summary>How far the board has scrolled.</summary>
    public event Action<float>? ScrollUpdate;
    public void RaiseScrollingUpdate(float yOffset) => ScrollUpdate.Tell(yOffset);

    /// <summary>The number of pieces in the drag.</summary>
    public event Action<int>? PathLengthChanged;
    public void RaisePathLengthChanged(int pathLength) => PathLengthChanged.Tell(pathLength);

    public event Action? RackIntroInitialized;
    public void RaiseRackIntroInitialized() => RackIntroInitialized.Tell();

    public event Action? RackTransitionInStarted;
    public void RaiseRackTransitionInStarted() => RackTransitionInStarted.Tell();

    public event Action? RackTransitionInCompleted;
    public void RaiseRackTransitionInCompleted() => RackTransitionInCompleted.Tell();

    public event Action? RackTransitionOutStarted;
    public void RaiseRackTransitionOutStarted() => RackTransitionOutStarted.Tell();

    public event Action? RackTransitionOutCompleted;
    public void RaiseRackTransitionOutCompleted() => RackTransitionOutCompleted.Tell();

    /// <summary>Duration, intensity and frequency; zeros end it.</summary>
    public event Action<float, float, float>? ScreenShaker;
    public void RaiseScreenShaker(float duration, float intensity, float frequency) => ScreenShaker.Tell(duration, intensity, frequency);

    public event Action? CreateAvatars;
    public void RaiseCreateAvatars() => CreateAvatars.Tell();

    public event Action? RackItemSelected;
    public void RaiseRackItemSelected() => RackItemSelected.Tell();

    public event Action<RackPiece>? RackItemDeSelected;
    public void RaiseRackItemDeSelected(RackPiece piece) => RackItemDeSelected.Tell(piece);

    public event Action<SODictionary<object>>? AdvancedAudio;
    public void RaiseAdvancedAudio(SODictionary<object> settings)
    {
        if (!IsSilent) AdvancedAudio.Tell(settings);
    }

    /// <summary>A sound that depends on what happens on the board.</summary>
    public event Action<RackAudioEventType, object[]>? OnRackAudio;
    public void RaiseRackAudioEvent(RackAudioEventType eventType, params object[] audioParams)
    {
        if (!IsSilent) OnRackAudio.Tell(eventType, audioParams);
    }

    /// <summary>The handle of an animated object and the animation to fire on it. A handler subscribed twice is called once.</summary>
    public event Action<string, string> TriggerAnim
    {
        add => _triggerAnim = _triggerAnim - value + value;
        remove => _triggerAnim -= value;
    }
    public void RaiseTriggerAnim(string handle, string animName) => _triggerAnim.Tell(handle, animName);

    /// <summary>The handle, its new animation, whether to start it, and the delay of its particles. A handler subscribed twice is called once.</summary>
    public event Action<string, string, bool, float> ChangeAnim
    {
        add => _changeAnim = _changeAnim - value + value;
        remove => _changeAnim -= value;
    }
    public void RaiseChangeAnim(string handle, string animName, bool run, float particleStartDelay) =>
        _changeAnim.Tell(handle, animName, run, particleStartDelay);

    public event Action<AnimationStateBehavior.EventIdentifier, AnimationStateBehavior.EventType>? AnimationStateBehaviorEvent;
    public void RaiseAnimationStateBehaviorEvent(
        AnimationStateBehavior.EventIdentifier eventIdentifier, AnimationStateBehavior.EventType eventType) =>
            AnimationStateBehaviorEvent.Tell(eventIdentifier, eventType);

    public event Action<string>? AnimTimeout;
    public void RaiseAnimTimeout(string handle) => AnimTimeout.Tell(handle);
}
