using Orvane.Qkit.Services.Common;

/// <summary>
/// What happens in the engine's layer, for whoever wants to know. Handlers run at once, in the order in which they
/// subscribed; an error in one is logged, and the others hear of it all the same. Whoever subscribes also unsubscribes
/// when it is destroyed.
/// </summary>
public static partial class JXEngineNotifications
{
    // Start and end of the game

    /// <summary>The start-up begins; the saved game isn't read yet.</summary>
    public static event Action? GameWillLoad;
    public static void RaiseGameWillLoad() => GameWillLoad.Tell();

    /// <summary>Every start-up step has ended.</summary>
    public static event Action? GameDidLoad;
    public static void RaiseGameDidLoad() => GameDidLoad.Tell();

    public static event Action? MainHudReady;
    public static void RaiseMainHudReady() => MainHudReady.Tell();

    /// <summary>The player came back to the window.</summary>
    public static event Action? GameUnpaused;
    public static void RaiseGameUnpaused() => GameUnpaused.Tell();

    public static event Action? ResumedFromAFK;
    public static void RaiseResumedFromAFK() => ResumedFromAFK.Tell();

    public static event Action<JXGameState>? MainSceneLoaded;
    public static void RaiseMainSceneLoaded(JXGameState state) => MainSceneLoaded.Tell(state);

    // The camera that looks into a room

    public static event Action? OnMaxCameraZoomOut;
    public static void RaiseMaxCameraZoomOut() => OnMaxCameraZoomOut.Tell();

    public static event Action<Camera, Vector2>? OnFactoryScreenClicked;
    public static void RaiseFactoryScreenClicked(Camera camera, Vector2 screenPos) => OnFactoryScreenClicked.Tell(camera, screenPos);

    // The saved game

    public static event Action<SceneObject>? EntityWillSave;
    public static void RaiseEntityWillSave(SceneObject entity) => EntityWillSave.Tell(entity);

    /// <summary>An entity's saved members, before they are restored.</summary>
    public static event Action<JsonMap>? EntityBeforeLoad;
    public static void RaiseEntityBeforeLoad(JsonMap members) => EntityBeforeLoad.Tell(members);

    public static event Action<SceneObject>? EntityDidLoad;
    public static void RaiseEntityDidLoad(SceneObject entity) => EntityDidLoad.Tell(entity);

    /// <summary>The saved game is in memory.</summary>
    public static event Action? UserBlobLoaded;
    public static void RaiseUserBlobLoaded() => UserBlobLoaded.Tell();

    public static event Action<bool>? BlobConflictResolved;
    public static void RaiseBlobConflictResolved(bool keptLocalBlob) => BlobConflictResolved.Tell(keptLocalBlob);

    // Sounds

    /// <summary>Plays a sound, or stops it.</summary>
    public static event Action<string, bool, float, SceneObject?, float>? Audio;
    public static void RaiseAudio(string soundID, bool stopAudio = false, float delay = 0, SceneObject? position = null, float fadeTime = 0) =>
        Audio.Tell(soundID, stopAudio, delay, position, fadeTime);

    public static event Action<JXSoundManager.AdvancedAudioEventSettings>? AdvancedAudio;
    public static void RaiseAdvancedAudio(JXSoundManager.AdvancedAudioEventSettings settings) => AdvancedAudio.Tell(settings);

    // Dialogs

    /// <summary>A dialog begins to come or to go: Escape waits until that is over.</summary>
    public static event Action<bool>? BackButtonToggled;
    public static void RaiseBackButtonToggled(bool isAllowed) => BackButtonToggled.Tell(isAllowed);

    /// <summary>The HUD makes room for a message, or comes back.</summary>
    public static event Action<bool>? HudDispersed;
    public static void RaiseHudDispersed(bool isDispersed) => HudDispersed.Tell(isDispersed);

    /// <summary>One of a dialog's buttons has given its answer: the dialog, and the name under which the press is counted.</summary>
    public static event Action<ModalDialog, string>? DialogAnswered;
    public static void RaiseDialogAnswered(ModalDialog dialog, string button) => DialogAnswered.Tell(dialog, button);

    // States

    /// <summary>The switch between map, room and level has ended.</summary>
    public static event Action? LevelTransition;
    public static void RaiseLevelTransition() => LevelTransition.Tell();

    /// <summary>A state is entered for the first time.</summary>
    public static event Action<JXGameState>? SetupState;
    public static void RaiseSetupState(JXGameState state) => SetupState.Tell(state);

    /// <summary>A state came to the top, also when what covered it went away.</summary>
    public static event Action<JXGameState>? EnteredState;
    public static void RaiseEnteredState(JXGameState state) => EnteredState.Tell(state);

    /// <summary>A state left the top, also when another covers it.</summary>
    public static event Action<JXGameState>? ExitedState;
    public static void RaiseExitedState(JXGameState state) => ExitedState.Tell(state);

    public static event Action<bool>? PlayState;
    public static void RaisePlayState(bool enabled) => PlayState.Tell(enabled);

    // Dialogs and panels

    /// <summary>The first dialog opened over a HUD (true), or the last one closed.</summary>
    public static event Action<bool>? UIFrozen;
    public static void RaiseUIFrozen(bool frozen) => UIFrozen.Tell(frozen);

    public static event Action<JXDialog>? UIOpenDialog;
    public static void RaiseUIOpenDialog(JXDialog dialog) => UIOpenDialog.Tell(dialog);

    public static event Action<JXDialog>? UICloseDialog;
    public static void RaiseUICloseDialog(JXDialog dialog) => UICloseDialog.Tell(dialog);

    public static event Action<ModalDialog, string?>? ModalDialogClosed;
    public static void RaiseModalDialogClosed(ModalDialog dialog, string? result) => ModalDialogClosed.Tell(dialog, result);

    public static event Action<string, string>? MultiFunctionStatDialog;
    public static void RaiseMultiFunctionStatDialog(string kingdom, string phylum) => MultiFunctionStatDialog.Tell(kingdom, phylum);

    public static event Action<SceneObject>? SwitchedHUD;
    public static void RaiseSwitchedHUD(SceneObject hud) => SwitchedHUD.Tell(hud);

    public static event Action<SceneObject, SceneObject>? PanelSnapped;
    public static void RaisePanelSnapped(SceneObject panel, SceneObject item) => PanelSnapped.Tell(panel, item);

    public static event Action<JXButtonAction>? ButtonAction;
    public static void RaiseButtonAction(JXButtonAction button) => ButtonAction.Tell(button);

    public static event Action? ClearAndReopenTabbedHud;
    public static void RaiseClearAndReopenTabbedHud() => ClearAndReopenTabbedHud.Tell();

    // Quests and alerts

    public static event Action<string>? QuestHelp;
    public static void RaiseQuestHelp(string taskId) => QuestHelp.Tell(taskId);

    public static event Action<ProtoQuest, ProtoQuestTask>? QuestTaskCompleteEvent;
    public static void RaiseQuestTaskCompleteEvent(ProtoQuest quest, ProtoQuestTask task) => QuestTaskCompleteEvent.Tell(quest, task);

    public static event Action<ProtoQuest, ProtoQuestState, ProtoQuestState>? QuestStateEvent;
    public static void RaiseQuestStateEvent(ProtoQuest quest, ProtoQuestState newState, ProtoQuestState previousState) =>
        QuestStateEvent.Tell(quest, newState, previousState);

    public static event Action<string, bool>? QuestVisible;
    public static void RaiseQuestVisible(string questId, bool visible) => QuestVisible.Tell(questId, visible);

    public static event Action? QuestHooks;
    public static void RaiseQuestHooks() => QuestHooks.Tell();

    public static event Action<int>? QuestActionStarted;
    public static void RaiseQuestActionStarted(int index) => QuestActionStarted.Tell(index);

    public static event Action? AlertManagerUpdate;
    public static void RaiseAlertManagerUpdate() => AlertManagerUpdate.Tell();

    public static event Action<string, string>? AlertAdd;
    public static void RaiseAlertAdd(string id, string category) => AlertAdd.Tell(id, category);

    public static event Action<string>? AchievementCompleted;
    public static void RaiseAchievementCompleted(string id) => AchievementCompleted.Tell(id);

    // Currencies

    /// <summary>More was saved of an item than can be held.</summary>
    public static event Action<string, int>? InventoryCurrencyClampedEvent;
    public static void RaiseInventoryCurrencyClamped(string currency, int amount) => InventoryCurrencyClampedEvent.Tell(currency, amount);

    // The player's accounts and friends

    public static event Action<ServiceSession>? Authenticate;
    public static void RaiseAuthenticate(ServiceSession session) => Authenticate.Tell(session);

    public static event Action<bool>? FriendsDataUpdated;
    public static void RaiseFriendsDataUpdatedHandler(bool error) => FriendsDataUpdated.Tell(error);

    public static event Action? FacebookUIOpenDialog;
    public static void RaiseFacebookUIOpenDialog() => FacebookUIOpenDialog.Tell();

    public static event Action? FacebookUICloseDialog;
    public static void RaiseFacebookUICloseDialog() => FacebookUICloseDialog.Tell();

    public static event Action? FacebookLoggedOut;
    public static void RaiseFacebookLoggedOut() => FacebookLoggedOut.Tell();

    public static event Action<string>? OnEmailObtained;
    public static void RaiseEmailObtained(string email) => OnEmailObtained.Tell(email);

    // Content that arrives while the game runs

    public static event Action<BatchContext>? OnNewDLCLoaded;
    public static void RaiseNewDLCLoaded(BatchContext context) => OnNewDLCLoaded.Tell(context);

    public static event Action<BatchContext>? OnDLCRequiredRestart;
    public static void RaiseDLCRequiredRestart(BatchContext context) => OnDLCRequiredRestart.Tell(context);

    public static event Action<string, string, string>? OnNeitherManifestSufficient;
    public static void RaiseNeitherManifestSufficient(string dlcSystem, string manifestReason, string newManifestReason) =>
        OnNeitherManifestSufficient.Tell(dlcSystem, manifestReason, newManifestReason);

    public static event Action? OnDLCPerformDataConsistencyCheckOnReload;
    public static void RaiseDLCPerformDataConsistencyCheckOnReload() => OnDLCPerformDataConsistencyCheckOnReload.Tell();

    public static event Action? NotifyChocolateBoxesProperties;
    public static void RaiseNotifyChocolateBoxesProperties() => NotifyChocolateBoxesProperties.Tell();

    public static event Action<string>? UnloadInactiveEOCBundles;
    public static void RaiseUnloadInactiveEOCBundles(string openBoxBundle) => UnloadInactiveEOCBundles.Tell(openBoxBundle);

    // Time

    public static event Action<float, bool>? CalibrationRefreshed;
    public static void RaiseCalibrationRefreshed(float intervalFPS, bool reportStats) => CalibrationRefreshed.Tell(intervalFPS, reportStats);

    public static event Action? PeriodicUpdate1sec;
    public static void RaisePeriodicUpdate1Sec() => PeriodicUpdate1sec.Tell();

    public static event Action? PeriodicUpdate5sec;
    public static void RaisePeriodicUpdate5Sec() => PeriodicUpdate5sec.Tell();

    public static event Action? PeriodicUpdate10sec;
    public static void RaisePeriodicUpdate10Sec() => PeriodicUpdate10sec.Tell();

    public static event Action? PeriodicUpdate30sec;
    public static void RaisePeriodicUpdate30Sec() => PeriodicUpdate30sec.Tell();

    // Special cases

    private static Action<string, string, int, int, string>? _resourceChanged;

    /// <summary>
    /// An inventory holds another amount of an item: inventory, item, new amount, difference, reason. A handler counts
    /// once, however often it subscribes.
    /// </summary>
    public static event Action<string, string, int, int, string>? ResourceChanged
    {
        add => _resourceChanged = _resourceChanged - value + value;
        remove => _resourceChanged -= value;
    }

    public static void RaiseResourceChanged(string inventoryName, string itemName, int amount, int delta, string reason) =>
        _resourceChanged.Tell(inventoryName, itemName, amount, delta, reason);

    /// <summary>The game restarts in place. Each subscription hears it once.</summary>
    public static event Action? GameReload;

    public static void RaiseGameReload()
    {
        GameReload.Tell();
        GameReload = null;
    }

    private static Dictionary<Type, Action?> ManagerDidLoadActions = [];

    /// <summary>Runs it whenever the start-up is done with the managers of that type.</summary>
    public static void HookupManagerDidLoadAction<T>(Action action) => ManagerDidLoadActions[typeof(T)] = GetManagerDidLoadActions<T>() + action;

    public static Action? GetManagerDidLoadActions<T>() => ManagerDidLoadActions.GetValueOrDefault(typeof(T));

    public static void RaiseManagerDidLoad(Type manager) => ManagerDidLoadActions.GetValueOrDefault(manager).Tell();

    // Whoever listened is forgotten: a restart in place brings new managers with new subscriptions.

    public static void ClearGameDidLoad() => GameDidLoad = null;
    public static void ClearMainHudReady() => MainHudReady = null;
    public static void ClearGameUnpaused() => GameUnpaused = null;
    public static void ClearResumedFromAFK() => ResumedFromAFK = null;
    public static void ClearMainSceneLoaded() => MainSceneLoaded = null;
}
