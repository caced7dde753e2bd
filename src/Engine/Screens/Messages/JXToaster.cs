/// <summary>
/// A small message that slides onto the screen and leaves again by itself. One is shown at a time; the others wait.
/// </summary>
public partial class JXToaster : Component
{
    /// <summary>
    /// This decides only whether the active toaster must leave early. Both kinds join the end of
    /// the same queue.
    /// </summary>
    public enum SpawnType
    {
        /// <summary>The one on the screen makes room at once.</summary>
        Immediate = 0,
        Queued = 1,
    }

    /// <summary>
    /// Runs one way, from READY to DISMISS, after which the object is destroyed. A toaster is not
    /// used twice.
    /// </summary>
    public enum State
    {
        READY = 0,
        DEPLOY = 1,
        IDLE = 2,
        DISMISS = 3,
    }

    public UIScreenAnchor spawnLocation = UIScreenAnchor.Top;
    public SpawnType spawnType = SpawnType.Queued;
    public Ease deployEaseType = Ease.OutBack;
    public float deploySeconds = .5f;
    public Ease dismissEaseType = Ease.InBack;
    public float dismissSeconds = .5f;

    /// <summary>
    /// Those waiting, in order of arrival. PopQueue takes a toaster out before it becomes the
    /// active one.
    /// </summary>
    private static List<JXToaster> _queuedToasters = [];
    private static JXToaster? _activeToaster;

    /// <summary>
    /// These events are static and outlive their listeners, so whoever subscribes must also
    /// unsubscribe.
    /// </summary>
    public static event Action<JXToaster>? GlobalDeployBegin;
    public static event Action? GlobalDeployComplete;
    public static event Action<JXToaster>? GlobalDismissBegin;
    public static event Action? GlobalDismissComplete;

    public event Action? DeployComplete;

    public static JXToaster? ActiveToaster => _activeToaster.OrNull();

    /// <summary>Where and how its template says.</summary>
    public static JXToaster? SpawnToaster(Template? template) =>
        template?.Sample.Get<JXToaster>() is { } own ? SpawnToaster(template, own.spawnLocation, own.spawnType) : null;

    /// <summary>It is handed out before it shows, so that its texts can be set.</summary>
    public static JXToaster? SpawnToaster(Template? template, UIScreenAnchor spawnLocation, SpawnType spawnType)
    {
        if (template == null || JXUIManager.Instance.OrNull() is not { } screens || screens.CreateUIElement<JXToaster>(template) is not { } toaster)
            return null;
        (toaster.spawnLocation, toaster.spawnType) = (spawnLocation, spawnType);
        // It stays inactive until PerformDeploy. When no toaster is on the screen, that already
        // happens within AddToQueue, before the caller gets it.
        toaster.Object.IsActive = false;
        AddToQueue(toaster);
        return toaster;
    }

    /// <summary>
    /// The active one slides out and raises its events; a waiting one is destroyed silently. One
    /// that is neither is left alone.
    /// </summary>
    public static void DismissToaster(JXToaster toaster)
    {
        if (toaster == _activeToaster) CycleQueue(true);
        else if (_queuedToasters.Remove(toaster)) toaster.Object.Destroy();
    }

    public static void DismissAllToasters()
    {
        foreach (var waiting in _queuedToasters)
            if (waiting.Exists()) waiting.Object.Destroy();
        // Emptied before the active one is dismissed, so that nothing follows it.
        _queuedToasters.Clear();
        CycleQueue(true);
    }

    public static void AddToQueue(JXToaster toaster)
    {
        _queuedToasters.Add(toaster);
        // It must be in the list by now, since PopQueue may take it straight away. An immediate
        // one behind two queued ones sends the active one off, but still comes third.
        CycleQueue(toaster.spawnType == SpawnType.Immediate);
    }

    public static void CycleQueue(bool force)
    {
        // With nothing on the screen the next one starts, whatever force says.
        if (!_activeToaster.Exists()) PopQueue();
        else if (force) _activeToaster.PerformDismiss();
    }

    public static void PopQueue()
    {
        _activeToaster = null;
        // Waiting toasters may have been destroyed from elsewhere, for instance along with their
        // parent, and must not be deployed.
        _queuedToasters.RemoveAll(static waiting => !waiting.Exists());
        if (_queuedToasters.Count == 0) return;
        _activeToaster = _queuedToasters[0];
        // Taken out before PerformDeploy, whose event may lead a listener to add or dismiss
        // toasters.
        _queuedToasters.RemoveAt(0);
        _activeToaster.PerformDeploy();
    }

    public void Dismiss() => DismissToaster(this);
}
