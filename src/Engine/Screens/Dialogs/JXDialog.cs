/// <summary>
/// The root of every dialog: what it lies on, how it comes and goes, and whom it tells. The dialog's own class and its view model stand
/// beside it on the same object.
/// </summary>
public partial class JXDialog : Component, IOrientationChanged
{
    public const string ANIMATOR_INTRO_ID = "Intro";
    public const string ANIMATOR_OUTRO_ID = "Outro";

    /// <summary>
    /// So long after a sheet has come into sight, a press was meant for what the player saw before; whoever means the sheet needs longer to find its
    /// button.
    /// </summary>
    public const float FirstMoments = .4f;

    private const string Portrait = "Portrait";

    /// <summary>Its name for those who ask whether it is open, and that of its clips "..._In" and "..._Out".</summary>
    public string dialogIdentifier = "DefaultDialog";

    /// <summary>Lies on a backdrop; which one, the mode says.</summary>
    public bool isModal = true;

    public EInputBlockerMode inputBlockerMode = EInputBlockerMode.Scrim;

    /// <summary>A touch beside it is also one for what lies behind.</summary>
    public bool letTouchFallThrough;

    public bool AnimateOnOpen;
    public bool AnimateOnClose;

    /// <summary>A click beside it closes it with its animation.</summary>
    public bool AnimateOnFocusOutside;

    /// <summary>A click beside it closes it.</summary>
    public bool DismissOnFocusOutside;

    public Animator? animator;

    /// <summary>Where a click counts as one beside the dialog, in units of the screen.</summary>
    public Vector2 hitZone = Vector2.One;

    public Vector2 hitZoneOffset;
    public float delayOpenAnimation;
    public bool IgnoreDepthAdjustment;

    public bool overrideDefaultOpenTransitionSettings;
    public Ease openEaseType = Ease.OutBack;
    public float openDuration = .5f;
    public UIScreenAnchor OpenStartScreenAnchor;
    public UIScreenAnchor OpenEndScreenAnchor;
    public UITransitionStyle OpenTransitionStyle;

    public bool overrideDefaultCloseTransitionSettings;
    public Ease closeEaseType = Ease.OutBack;
    public float closeDuration = .5f;
    public UIScreenAnchor CloseEndScreenAnchor;
    public UITransitionStyle CloseTransitionStyle;

    /// <summary>The backdrop stays that much longer after an animation.</summary>
    public float CustomRemovingDelay;

    /// <summary>The level waits while it is open.</summary>
    public bool _isGameLocking = true;

    public SceneObject? dialogContainer;

    private readonly RoutineHandle animCoroutine = new();
    private readonly RoutineHandle waitCoroutine = new();
    private bool _ignoreOpen;
    private string _ownLayer = "";
    private float _seenSince = float.NegativeInfinity;
    private float _uncoveredAt = float.NegativeInfinity;

    /// <summary>One begins to open or to close: its object, and whether it slides.</summary>
    public static event Action<SceneObject, bool>? DialogOpening;
    public static event Action<SceneObject, bool>? DialogClosing;

    public static event Action? DialogFinishOpening;

    /// <summary>A click beside it closed it.</summary>
    public event Action? DismissedOnTap;

    /// <summary>Also when it was destroyed without having been closed.</summary>
    internal event Action? Gone;

    /// <summary>Runs whenever it is removed, whatever removed it.</summary>
    public Action? CloseDelegate { get; set; }

    /// <summary>Only when it was dismissed.</summary>
    public Action? CancelDelegate { get; set; }

    public Action? OnFinishClose { get; set; }

    /// <summary>It has come to rest.</summary>
    public bool IsOpenComplete { get; private set; }

    public bool IsClosing { get; private set; }

    /// <summary>
    /// It has only just come, or come back, into sight, and takes no press yet. Whoever has closed what lay over it by a click knows what comes: only the
    /// second click of two at one place isn't meant for it.
    /// </summary>
    public bool HasJustCome => StageClock.UnscaledNow - _seenSince < FirstMoments
        || (StageClock.UnscaledNow - _uncoveredAt < FirstMoments && UiPointer.IsAtLastClick);

    internal bool IsCovered { get; private set; }

    /// <summary>Opened and not yet removed: it has its share of the backdrop, and the queue waits for it.</summary>
    public bool IsOnScreen { get; set; }

    /// <summary>Open, but out of sight.</summary>
    public bool IsHidden { get; private set; }

    /// <summary>Doesn't count as open: others may open meanwhile.</summary>
    public bool IgnoreOpen
    {
        get => _ignoreOpen;
        set
        {
            if (_ignoreOpen == value) return;
            _ignoreOpen = value;
            JXUIManager.Instance.OrNull()?.IgnoreOpenDialog(value);
        }
    }

    /// <summary>Where another camera sees it than the other screens. What opens above it is seen there, too.</summary>
    public string OwnLayer
    {
        get => _ownLayer;
        set
        {
            _ownLayer = value;
            if (IsOnScreen) JXUIManager.Instance.OrNull()?.AdjustAllDialogDepths();
        }
    }

    public bool isGameLocking() => _isGameLocking;

    public void OnDismissOnTap() => DismissedOnTap?.Invoke();

    /// <summary>Nothing on it can be touched any more.</summary>
    public void DisableDialog()
    {
        foreach (var area in Object.AllBelow<HitArea>(true)) area.IsEnabled = false;
    }

    public virtual void OnOrientationChanged()
    {
        if (animator.Exists() && animator.HasParameter(Portrait)) animator.SetBool(Portrait, Screen.Width < Screen.Height);
    }
}
