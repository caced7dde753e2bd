/// <summary>Something in a room that has a secret. It shows how far the player is with it, and can be tapped while there is something to do.</summary>
public class FactoryRevealViewModel : RoomTouchDelegate
{
    public enum State
    {
        Locked = 0,
        AlmostUnlocked = 1,
        Unlocked = 2,
        Triggered = 3,
        AlmostComplete = 4,
        Complete = 5,
    }

    private const float WordSeconds = 5;

    public string FactoryRevealId = "";
    public float cameraFocusOnTimeSeconds = 1;
    public float cameraRestoreTimeSeconds = .75f;

    /// <summary>The camera goes there; none is whatever was tapped.</summary>
    public SceneObject? emblem;

    private static event Action<string, Action<FactoryRevealViewModel>>? Asked;

    /// <summary>A script's own mark.</summary>
    public int FtueFlagValue
    {
        get;
        set
        {
            field = value;
            NotifyPropertyChanged(nameof(FtueFlagValue));
        }
    }

    public State getState => FactoryRevealManager.Instance.OrNull()?.GetFactoryRevealState(FactoryRevealId) switch
    {
        FactoryRevealManager.State.AlmostUnlocked => State.AlmostUnlocked,
        FactoryRevealManager.State.Unlocked or FactoryRevealManager.State.Ready => State.Unlocked,
        FactoryRevealManager.State.Triggered => State.Triggered,
        FactoryRevealManager.State.AlmostComplete => State.AlmostComplete,
        FactoryRevealManager.State.Complete => State.Complete,
        _ => State.Locked,
    };

    /// <summary>Hands over what has that secret and stands in a room.</summary>
    public static void Find(string revealId, Action<FactoryRevealViewModel> callback) => Asked?.Invoke(revealId, callback);

    public void UpdateState() => NotifyPropertyChanged(nameof(getState));

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (FactoryRevealManager.Instance.OrNull() is not { } manager) return false;
        var state = manager.GetFactoryRevealState(FactoryRevealId);
        if (gesture is JXFingerHoverEvent hover)
            return (hover.hoverPhase == JXFingerHoverEvent.HoverPhase.Exit
                || state is FactoryRevealManager.State.Locked or FactoryRevealManager.State.Unlocked or FactoryRevealManager.State.Ready)
                && LightUp(hover);
        if (gesture is not JXTapEvent) return false;
        if (state == FactoryRevealManager.State.Locked && RoomSpeechBubbleManager.Instance.OrNull() is { } words)
        {
            words.ShowMarzelFTUESpeechBubble(QLoc.T("Dialogs", FactoryRevealId + "_locked"), WordSeconds);
            words.LookAt(Object);
        }

        if (state is not (FactoryRevealManager.State.Unlocked or FactoryRevealManager.State.Ready)) return false;
        if (!emblem.Exists()) emblem = thing;
        if (GameAudioSettings.GetSettings() is { } sounds)
            JXEngineNotifications.RaiseAudio(sounds.factoryRevealTapSounds.GetValueOrDefault(FactoryRevealId, sounds.factoryRevealIconTap));
        manager.PushCameraAndOpenFactoryRevealDialog(FactoryRevealId, false);
        return true;
    }

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoFactoryReveal>(FactoryRevealId) == null) return;
        UpdateState();
        FactoryRevealManager.FactoryRevealChanged += OnChanged;
        Asked += Answer;
        foreach (var camera in Object.AllBelow<CineCamera>(true)) camera.Register();
    }

    protected override void OnDestroyed()
    {
        FactoryRevealManager.FactoryRevealChanged -= OnChanged;
        Asked -= Answer;
        base.OnDestroyed();
    }

    private void OnChanged(string? revealId)
    {
        if (string.IsNullOrEmpty(revealId) || revealId == FactoryRevealId) UpdateState();
    }

    private void Answer(string revealId, Action<FactoryRevealViewModel> callback)
    {
        if (revealId == FactoryRevealId) callback(this);
    }
}
