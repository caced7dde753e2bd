namespace CoreRack;

/// <summary>What the player sees and hears of the board.</summary>
public static partial class RackNotifications
{
    private static Action<string, string>? _triggerAnim;
    private static Action<string, string, bool, float>? _changeAnim;

    /// <summary>Plays or stops a sound of the game, except while levels are simulated.</summary>
    public static void RaiseAudio(string soundID, bool stopAudio = false, float delay = 0, SceneObject? position = null, float fadeTime = 0)
    {
        if (!TesselSimulator.IsSimulating) JXEngineNotifications.RaiseAudio(soundID, stopAudio, delay, position, fadeTime);
    }

    public static event Action? RackScrimChanged;
    public static void RaiseRackScrimChanged() => RackScrimChanged.Tell();

    public static event Action? RackViewCameraRefreshed;
    public static void RaiseRackViewCameraRefreshed() => RackViewCameraRefreshed.Tell();

    public static event Action? ScrollingStarted;
    public static void RaiseScrollingStarted() => ScrollingStarted.Tell();

    public static event Action? ScrollCompleted;
    public static void RaiseScrollingCompleted() => ScrollCompleted.Tell();

    /// <summary>How far the board has scrolled.</summary>
    public static event Action<float>? ScrollUpdate;
    public static void RaiseScrollingUpdate(float yOffset) => ScrollUpdate.Tell(yOffset);

    /// <summary>The number of pieces in the drag.</summary>
    public static event Action<int>? PathLengthChanged;
    public static void RaisePathLengthChanged(int pathLength) => PathLengthChanged.Tell(pathLength);

    public static event Action? RackIntroInitialized;
    public static void RaiseRackIntroInitialized() => RackIntroInitialized.Tell();

    public static event Action? RackTransitionInStarted;
    public static void RaiseRackTransitionInStarted() => RackTransitionInStarted.Tell();

    public static event Action? RackTransitionInCompleted;
    public static void RaiseRackTransitionInCompleted() => RackTransitionInCompleted.Tell();

    public static event Action? RackTransitionOutStarted;
    public static void RaiseRackTransitionOutStarted() => RackTransitionOutStarted.Tell();

    public static event Action? RackTransitionOutCompleted;
    public static void RaiseRackTransitionOutCompleted() => RackTransitionOutCompleted.Tell();

    /// <summary>Duration, intensity and frequency; zeros end it.</summary>
    public static event Action<float, float, float>? ScreenShaker;
    public static void RaiseScreenShaker(float duration, float intensity, float frequency) => ScreenShaker.Tell(duration, intensity, frequency);

    public static event Action? CreateAvatars;
    public static void RaiseCreateAvatars() => CreateAvatars.Tell();

    public static event Action? RackItemSelected;
    public static void RaiseRackItemSelected() => RackItemSelected.Tell();

    public static event Action<RackPiece>? RackItemDeSelected;
    public static void RaiseRackItemDeSelected(RackPiece piece) => RackItemDeSelected.Tell(piece);

    public static event Action<SODictionary<object>>? AdvancedAudio;
    public static void RaiseAdvancedAudio(SODictionary<object> settings)
    {
        if (!TesselSimulator.IsSimulating) AdvancedAudio.Tell(settings);
    }

    /// <summary>A sound that depends on what happens on the board.</summary>
    public static event Action<RackAudioEventType, object[]>? OnRackAudio;
    public static void RaiseRackAudioEvent(RackAudioEventType eventType, params object[] audioParams)
    {
        if (!TesselSimulator.IsSimulating) OnRackAudio.Tell(eventType, audioParams);
    }

    /// <summary>The handle of an animated object and the animation to fire on it. A handler subscribed twice is called once.</summary>
    public static event Action<string, string> TriggerAnim
    {
        add => _triggerAnim = _triggerAnim - value + value;
        remove => _triggerAnim -= value;
    }
    public static void RaiseTriggerAnim(string handle, string animName) => _triggerAnim.Tell(handle, animName);

    /// <summary>The handle, its new animation, whether to start it, and the delay of its particles. A handler subscribed twice is called once.</summary>
    public static event Action<string, string, bool, float> ChangeAnim
    {
        add => _changeAnim = _changeAnim - value + value;
        remove => _changeAnim -= value;
    }
    public static void RaiseChangeAnim(string handle, string animName, bool run, float particleStartDelay) =>
        _changeAnim.Tell(handle, animName, run, particleStartDelay);

    public static event Action<AnimationStateBehavior.EventIdentifier, AnimationStateBehavior.EventType>? AnimationStateBehaviorEvent;
    public static void RaiseAnimationStateBehaviorEvent(AnimationStateBehavior.EventIdentifier eventIdentifier, AnimationStateBehavior.EventType eventType) => AnimationStateBehaviorEvent.Tell(eventIdentifier, eventType);

    public static event Action<string>? AnimTimeout;
    public static void RaiseAnimTimeout(string handle) => AnimTimeout.Tell(handle);
}
