/// <summary>What Marzel says at home. He has one bubble, which goes where he goes and is silent as soon as a dialog speaks.</summary>
public sealed class RoomSpeechBubbleManager : Component
{
    /// <summary>From his feet to above his head: each unit lifts the bubble by 200 of the screen's.</summary>
    public Vector2 MarzelSpeechBubbleUIOffset = new(0, 1.1f);

    private const float Pause = 1;
    private const float TurnSeconds = .4f;

    private static RoomSpeechBubbleManager? _instance;

    private RoomSpeechBubble? FTUESpeechBubble;
    private WaypointPathFollower? _looksAside;
    private float _quietFor;

    public static RoomSpeechBubbleManager? Instance => _instance.OrNull();

    public bool IsSpeaking => FTUESpeechBubble.OrNull() is { Visible: true };

    /// <summary>He stands there, and for a moment nobody has wanted anything from the player.</summary>
    public bool CanSpeak => !IsSpeaking && _quietFor >= Pause;

    /// <summary>Who speaks in the room now, or has just finished it.</summary>
    public WalkerFigure? Speaker => IsSpeaking || ZoneCompleteDialog.IsShown ? Marzel.OrNull() : null;

    /// <summary>The figure whom the words are about.</summary>
    public string? SpeaksOf { get; private set; }

    public WalkerFigure? Marzel => FTUESpeechBubble.OrNull()?.FollowTarget.OrNull()?.Get<WalkerFigure>();

    /// <summary>He has come into the room.</summary>
    public void SetupMarzelSpeechBubble(Component follower)
    {
        if (!FTUESpeechBubble.Exists())
        {
            FTUESpeechBubble = JXAssetManager.LoadPrefab(SpeechBubbleTemplate.Path)?.Copy().Get<RoomSpeechBubble>();
            FTUESpeechBubble.OrNull()?.Initialize(null, null);
        }

        if (FTUESpeechBubble.Exists() && FTUESpeechBubble.FollowTarget != follower.Object)
            FTUESpeechBubble.SetFollowTarget(follower.Object, MarzelSpeechBubbleUIOffset);
    }

    /// <summary>For no time at all it stays until it is hidden.</summary>
    public void ShowMarzelFTUESpeechBubble(string text, float seconds, string? speaksOf = null)
    {
        SpeaksOf = speaksOf;
        FTUESpeechBubble.OrNull()?.Show(text, seconds);
        if (speaksOf is { Length: > 0 } && WalkerFigure.Find(speaksOf) is { } other) LookAt(other.Object);
    }

    /// <summary>Until he has said it, unless he is on his way.</summary>
    public void LookAt(SceneObject thing)
    {
        if (Marzel.OrNull() is not { StandsHere: true } figure || figure.Get<WaypointPathFollower>() is not { } marzel) return;
        marzel.SetLookAtOverride(thing.Position, TurnSeconds);
        _looksAside = marzel;
    }

    public void HideMarzelFTUESpeechBubble() => FTUESpeechBubble.OrNull()?.Hide();

    protected override void OnCreated()
    {
        if (!_instance.Exists()) _instance = this;
    }

    protected override void OnFirstRun() => JXEngineNotifications.UIOpenDialog += OnDialogOpened;

    protected override void OnFrame()
    {
        var standsThere = Marzel.OrNull() is { StandsHere: true };
        _quietFor = !IsSpeaking && standsThere && ZoneEnd.IsQuiet() ? _quietFor + StageClock.Delta : 0;
        if (!_looksAside.Exists() || IsSpeaking && standsThere) return;
        _looksAside.StartRoutine(_looksAside.ResetLookAtOverride());
        _looksAside = null;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        if (FTUESpeechBubble.Exists()) FTUESpeechBubble.Object.Destroy();
        if (_instance == this) _instance = null;
    }

    private void OnDialogOpened(JXDialog dialog) => HideMarzelFTUESpeechBubble();
}
