/// <summary>
/// The root of all screens. It finds, opens, queues, stacks and closes every dialog, and lends its places and backdrops to the others. There is
/// one; whoever needs it asks <see cref="HasLoaded"/> first.
/// </summary>
public partial class JXUIManager : Component
{
    // How dialogs come and go that don't say otherwise
    public Ease DialogOpenEase = Ease.OutBack;
    public UITransitionStyle DialogOpenTransition = UITransitionStyle.Scale;
    public UIScreenAnchor DialogOpenStartScreenAnchor = UIScreenAnchor.Center;
    public UIScreenAnchor DialogOpenEndScreenAnchor = UIScreenAnchor.Center;
    public float DialogOpenDuration = .3f;
    public Ease DialogCloseEase = Ease.InBack;
    public UITransitionStyle DialogCloseTransition = UITransitionStyle.Scale;
    public UIScreenAnchor DialogCloseEndScreenAnchor = UIScreenAnchor.Center;
    public float DialogCloseDuration = .2f;

    private const string IsOpenFunction = "IsDialogOpenOrQueued";

    private static JXUIManager? m_instance;

    private bool _hasReadData;
    private SceneObject _root = null!;
    private SceneObject _dialogScaler = null!;

    public static JXUIManager? Instance => m_instance.OrNull();

    public static bool HasLoaded => m_instance.Exists();

    /// <summary>Off, only those dialogs open that are told to open now.</summary>
    public static bool DialogsEnabled { get; set; } = true;

    /// <summary>Renders all screens.</summary>
    public Camera HudCamera { get; private set; } = null!;

    /// <summary>All dialogs stand below it.</summary>
    public SceneObject DialogScaler => _dialogScaler;

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction(IsOpenFunction, "'dialogName'", static (_, arguments) =>
    {
        ProtoExpression.CheckArgCount(IsOpenFunction, arguments, "dialogName");
        return Instance.OrNull()?.IsDialogOpenOrQueued(arguments[0] as string, true) == true;
    });

    protected override void OnCreated()
    {
        m_instance = this;
        _root = (Object.GetAbove<UiRoot>() ?? throw new InvalidOperationException($"{this} must stand below a UiRoot")).Object;
        HudCamera = _root.GetBelow<Camera>(true)!;
        _dialogScaler = _root.AddChild("Dialog Scaler");
        MakeContainers();
        JXEngineNotifications.FacebookUIOpenDialog += DeactivateUITouch;
        JXEngineNotifications.FacebookUICloseDialog += ReactivateUITouch;
        JXEngineNotifications.OnNewDLCLoaded += OnNewDLCLoaded;
        Button.AnyPressed += OnButtonPressed;
        UiPointer.HasJustCome = static thing => thing.GetAbove<JXDialog>() is { HasJustCome: true };
        UiPointer.Leaving += StepAside;
        if (JXProtoDatabase.instance.Exists()) ReadData();
        else UpdatePrefabComponentList();
        ProtoExpressionInit();
    }

    /// <summary>The game's data may come after the screens.</summary>
    protected override void OnFirstRun()
    {
        if (!_hasReadData) ReadData();
    }

    protected override void OnDestroyed()
    {
        if (m_instance == this) m_instance = null;
        UiPointer.Leaving -= StepAside;
        ClearAllQueuedDialogs();
        JXEngineNotifications.FacebookUIOpenDialog -= DeactivateUITouch;
        JXEngineNotifications.FacebookUICloseDialog -= ReactivateUITouch;
        JXEngineNotifications.OnNewDLCLoaded -= OnNewDLCLoaded;
        Button.AnyPressed -= OnButtonPressed;
    }

    private static void OnButtonPressed(Button button) => UIGameNotifications.RaiseUIButtonPress();

    private void ReadData()
    {
        _hasReadData = true;
        Object.GetOrAdd<JXIconManager>().Init();
        UpdatePrefabComponentList();
        LoadBackdrops();
    }

    private void OnNewDLCLoaded(BatchContext context) => UpdatePrefabComponentList();
}
