/*
 * Carries what the board wants shown or heard to the code that draws and plays it. Plain pairs
 * hand their arguments straight to a multicast event. The three methods for sound first ask
 * TesselSimulator.IsSimulating and do nothing while it is true, so simulated levels can run the
 * same board code in silence; the other raises have no such check. TriggerAnim and ChangeAnim keep
 * their handlers in hash sets instead, which changes how subscribing, removing and calling order
 * behave.
 */
namespace CoreRack;

/// <summary>What the player sees and hears of the board.</summary>
public static partial class RackNotifications
{
    /// <summary>
    /// Delegates are equal when they have the same method and the same target, so one method on two
    /// objects makes two entries. One removal is enough however often a handler was added. A set
    /// promises no calling order, so handlers mustn't depend on one another.
    /// </summary>
    private static HashSet<Action<string, string>> _triggerAnimSubscribers = [];
    private static HashSet<Action<string, string, bool, float>> _changedAnimSubscribers = [];

    /// <summary>Plays or stops a sound of the game, except while levels are simulated.</summary>
    public static void RaiseAudio(string soundID, bool stopAudio = false, float delay = 0, SceneObject? position = null, float fadeTime = 0)
    {
        // The check drops stops as well as starts. Sounds that pass go to the engine's
        // notifications and not to an event of this class, so listeners subscribe there.
        if (!TesselSimulator.IsSimulating) JXEngineNotifications.RaiseAudio(soundID, stopAudio, delay, position, fadeTime);
    }

    public static event Action? RackScrimChanged;
    public static void RaiseRackScrimChanged() => RackScrimChanged?.Invoke();

    public static event Action? RackViewCameraRefreshed;
    public static void RaiseRackViewCameraRefreshed() => RackViewCameraRefreshed?.Invoke();

    public static event Action? ScrollingStarted;
    public static void RaiseScrollingStarted() => ScrollingStarted?.Invoke();

    public static event Action? ScrollCompleted;
    public static void RaiseScrollingCompleted() => ScrollCompleted?.Invoke();

    /// <summary>How far the board has scrolled.</summary>
    public static event Action<float>? ScrollUpdate;
    /// <summary>
    /// The raise methods say "Scrolling" where the events say "Scroll", here and for
    /// ScrollCompleted.
    /// </summary>
    public static void RaiseScrollingUpdate(float yOffset) => ScrollUpdate?.Invoke(yOffset);

    /// <summary>The number of pieces in the drag.</summary>
    public static event Action<int>? PathLengthChanged;
    public static void RaisePathLengthChanged(int pathLength) => PathLengthChanged?.Invoke(pathLength);

    public static event Action? RackIntroInitialized;
    public static void RaiseRackIntroInitialized() => RackIntroInitialized?.Invoke();

    /// <summary>
    /// The four transition signals are independent: nothing here checks their order or that a start
    /// is followed by its completion, so that is up to the callers.
    /// </summary>
    public static event Action? RackTransitionInStarted;
    public static void RaiseRackTransitionInStarted() => RackTransitionInStarted?.Invoke();

    public static event Action? RackTransitionInCompleted;
    public static void RaiseRackTransitionInCompleted() => RackTransitionInCompleted?.Invoke();

    public static event Action? RackTransitionOutStarted;
    public static void RaiseRackTransitionOutStarted() => RackTransitionOutStarted?.Invoke();

    public static event Action? RackTransitionOutCompleted;
    public static void RaiseRackTransitionOutCompleted() => RackTransitionOutCompleted?.Invoke();

    /// <summary>Duration, intensity and frequency; zeros end it.</summary>
    public static event Action<float, float, float>? ScreenShaker;
    public static void RaiseScreenShaker(float duration, float intensity, float frequency) => ScreenShaker?.Invoke(duration, intensity, frequency);

    public static event Action? CreateAvatars;
    public static void RaiseCreateAvatars() => CreateAvatars?.Invoke();

    public static event Action? RackItemSelected;
    public static void RaiseRackItemSelected() => RackItemSelected?.Invoke();

    /// <summary>
    /// Names the piece, while RackItemSelected doesn't; a handler of that one has to find the
    /// selected piece itself.
    /// </summary>
    public static event Action<RackPiece>? RackItemDeSelected;
    public static void RaiseRackItemDeSelected(RackPiece piece) => RackItemDeSelected?.Invoke(piece);

    public static event Action<SODictionary<object>>? AdvancedAudio;
    public static void RaiseAdvancedAudio(SODictionary<object> settings)
    {
        if (!TesselSimulator.IsSimulating) AdvancedAudio?.Invoke(settings);
    }

    /// <summary>A sound that depends on what happens on the board.</summary>
    public static event Action<RackAudioEventType, object[]>? OnRackAudio;
    /// <summary>
    /// The parameters reach handlers as one array: a call with 3 and true gives two boxed entries,
    /// a call with the type alone an empty array. Handlers must know the order and types that
    /// belong to each event type.
    /// </summary>
    public static void RaiseRackAudioEvent(RackAudioEventType eventType, params object[] audioParams)
    {
        if (!TesselSimulator.IsSimulating) OnRackAudio?.Invoke(eventType, audioParams);
    }

    /// <summary>The handle of an animated object and the animation to fire on it. A handler subscribed twice is called once.</summary>
    public static event Action<string, string> TriggerAnim
    {
        add => _triggerAnimSubscribers.Add(value);
        remove => _triggerAnimSubscribers.Remove(value);
    }
    public static void RaiseTriggerAnim(string handle, string animName)
    {
        // Every handler hears every handle and must compare it with its own. A handler mustn't
        // subscribe a new one to this event meanwhile, because adding to a set during its
        // enumeration makes the loop throw.
        foreach (var subscriber in _triggerAnimSubscribers) subscriber(handle, animName);
    }

    /// <summary>The handle, its new animation, whether to start it, and the delay of its particles. A handler subscribed twice is called once.</summary>
    public static event Action<string, string, bool, float> ChangeAnim
    {
        add => _changedAnimSubscribers.Add(value);
        remove => _changedAnimSubscribers.Remove(value);
    }
    public static void RaiseChangeAnim(string handle, string animName, bool run, float particleStartDelay)
    {
        // The loop has the same rule as the one for TriggerAnim: no new subscribers while it runs.
        foreach (var subscriber in _changedAnimSubscribers) subscriber(handle, animName, run, particleStartDelay);
    }

    public static event Action<AnimationStateBehavior.EventIdentifier, AnimationStateBehavior.EventType>? AnimationStateBehaviorEvent;
    public static void RaiseAnimationStateBehaviorEvent(AnimationStateBehavior.EventIdentifier eventIdentifier, AnimationStateBehavior.EventType eventType) => AnimationStateBehaviorEvent?.Invoke(eventIdentifier, eventType);

    public static event Action<string>? AnimTimeout;
    /// <summary>
    /// Isn't filtered by handle, so a handler has to check whether the timeout is its own.
    /// </summary>
    public static void RaiseAnimTimeout(string handle) => AnimTimeout?.Invoke(handle);
}
