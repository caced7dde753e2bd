/// <summary>
/// What happens in the engine's layer, for whoever wants to know. Handlers run at once, in the order in which they
/// subscribed; an error in one reaches the raiser. Whoever subscribes also unsubscribes when it is destroyed.
/// </summary>
public static partial class JXEngineNotifications
{
    // Start and end of the game

    /// <summary>The start-up begins; the saved game isn't read yet.</summary>
    public static event Action? GameWillLoad;
    public static void RaiseGameWillLoad() => GameWillLoad?.Invoke();

    /// <summary>Every start-up step has ended.</summary>
    public static event Action? GameDidLoad;
    public static void RaiseGameDidLoad() => GameDidLoad?.Invoke();

    public static event Action? MainHudReady;
    public static void RaiseMainHudReady() => MainHudReady?.Invoke();

    /// <summary>The player came back to the window.</summary>
    public static event Action? GameUnpaused;
    public static void RaiseGameUnpaused() => GameUnpaused?.Invoke();

    public static event Action? ResumedFromAFK;
    public static void RaiseResumedFromAFK() => ResumedFromAFK?.Invoke();

    public static event Action<JXGameState>? MainSceneLoaded;
    public static void RaiseMainSceneLoaded(JXGameState state) => MainSceneLoaded?.Invoke(state);

    // The saved game

    public static event Action<SceneObject>? EntityWillSave;
    public static void RaiseEntityWillSave(SceneObject entity) => EntityWillSave?.Invoke(entity);

    /// <summary>An entity's saved members, before they are restored.</summary>
    public static event Action<JsonMap>? EntityBeforeLoad;
    public static void RaiseEntityBeforeLoad(JsonMap members) => EntityBeforeLoad?.Invoke(members);

    public static event Action<SceneObject>? EntityDidLoad;
    public static void RaiseEntityDidLoad(SceneObject entity) => EntityDidLoad?.Invoke(entity);

    /// <summary>The saved game is in memory.</summary>
    public static event Action? UserBlobLoaded;
    public static void RaiseUserBlobLoaded() => UserBlobLoaded?.Invoke();

    public static event Action<bool>? BlobConflictResolved;
    public static void RaiseBlobConflictResolved(bool keptLocalBlob) => BlobConflictResolved?.Invoke(keptLocalBlob);

    // Sounds

    /// <summary>Plays a sound, or stops it.</summary>
    public static event Action<string, bool, float, SceneObject?, float>? Audio;
    public static void RaiseAudio(string soundID, bool stopAudio = false, float delay = 0, SceneObject? position = null, float fadeTime = 0) =>
        Audio?.Invoke(soundID, stopAudio, delay, position, fadeTime);

    public static event Action<JXSoundManager.AdvancedAudioEventSettings>? AdvancedAudio;
    public static void RaiseAdvancedAudio(JXSoundManager.AdvancedAudioEventSettings settings) => AdvancedAudio?.Invoke(settings);

    // States

    /// <summary>The switch between map, room and level has ended.</summary>
    public static event Action? LevelTransition;
    public static void RaiseLevelTransition() => LevelTransition?.Invoke();

    /// <summary>A state is entered for the first time.</summary>
    public static event Action<JXGameState>? SetupState;
    public static void RaiseSetupState(JXGameState state) => SetupState?.Invoke(state);

    /// <summary>A state came to the top, also when what covered it went away.</summary>
    public static event Action<JXGameState>? EnteredState;
    public static void RaiseEnteredState(JXGameState state) => EnteredState?.Invoke(state);

    /// <summary>A state left the top, also when another covers it.</summary>
    public static event Action<JXGameState>? ExitedState;
    public static void RaiseExitedState(JXGameState state) => ExitedState?.Invoke(state);

    public static event Action<bool>? PlayState;
    public static void RaisePlayState(bool enabled) => PlayState?.Invoke(enabled);

    // Dialogs and panels

    /// <summary>The first dialog opened over a HUD (true), or the last one closed.</summary>
    public static event Action<bool>? UIFrozen;
    public static void RaiseUIFrozen(bool frozen) => UIFrozen?.Invoke(frozen);

    public static event Action<JXDialog>? UIOpenDialog;
    public static void RaiseUIOpenDialog(JXDialog dialog) => UIOpenDialog?.Invoke(dialog);

    public static event Action<JXDialog>? UICloseDialog;
    public static void RaiseUICloseDialog(JXDialog dialog) => UICloseDialog?.Invoke(dialog);

    public static event Action<ModalDialog, string?>? ModalDialogClosed;
    public static void RaiseModalDialogClosed(ModalDialog dialog, string? result) => ModalDialogClosed?.Invoke(dialog, result);

    public static event Action<string, string>? MultiFunctionStatDialog;
    public static void RaiseMultiFunctionStatDialog(string kingdom, string phylum) => MultiFunctionStatDialog?.Invoke(kingdom, phylum);

    public static event Action<SceneObject>? SwitchedHUD;
    public static void RaiseSwitchedHUD(SceneObject hud) => SwitchedHUD?.Invoke(hud);

    public static event Action<SceneObject, SceneObject>? PanelSnapped;
    public static void RaisePanelSnapped(SceneObject panel, SceneObject item) => PanelSnapped?.Invoke(panel, item);

    public static event Action<JXButtonAction>? ButtonAction;
    public static void RaiseButtonAction(JXButtonAction button) => ButtonAction?.Invoke(button);

    public static event Action? ClearAndReopenTabbedHud;
    public static void RaiseClearAndReopenTabbedHud() => ClearAndReopenTabbedHud?.Invoke();

    /// <summary>The tabbed HUD forgets where the player was.</summary>
    public static event Action? ClearTabbedHud;
    public static void RaiseClearTabbedHud() => ClearTabbedHud?.Invoke();

    // Quests and alerts

    public static event Action<string>? QuestHelp;
    public static void RaiseQuestHelp(string taskId) => QuestHelp?.Invoke(taskId);

    public static event Action<ProtoQuest, ProtoQuestTask>? QuestTaskCompleteEvent;
    public static void RaiseQuestTaskCompleteEvent(ProtoQuest quest, ProtoQuestTask task) => QuestTaskCompleteEvent?.Invoke(quest, task);

    public static event Action<ProtoQuest, ProtoQuestState, ProtoQuestState>? QuestStateEvent;
    public static void RaiseQuestStateEvent(ProtoQuest quest, ProtoQuestState newState, ProtoQuestState previousState) =>
        QuestStateEvent?.Invoke(quest, newState, previousState);

    public static event Action<string, bool>? QuestVisible;
    public static void RaiseQuestVisible(string questId, bool visible) => QuestVisible?.Invoke(questId, visible);

    public static event Action? QuestHooks;
    public static void RaiseQuestHooks() => QuestHooks?.Invoke();

    public static event Action<int>? QuestActionStarted;
    public static void RaiseQuestActionStarted(int index) => QuestActionStarted?.Invoke(index);

    public static event Action? AlertManagerUpdate;
    public static void RaiseAlertManagerUpdate() => AlertManagerUpdate?.Invoke();

    public static event Action<string, string>? AlertAdd;
    public static void RaiseAlertAdd(string id, string category) => AlertAdd?.Invoke(id, category);

    public static event Action<string>? AchievementCompleted;
    public static void RaiseAchievementCompleted(string id) => AchievementCompleted?.Invoke(id);

    public static event Action<string, float>? AchievementProgress;
    public static void RaiseAchievementProgress(string id, float progress) => AchievementProgress?.Invoke(id, progress);

    // Currencies

    public static event Action<string, string, Action?>? NeedMorePremiumCurrency;
    public static void RaiseNeedMorePremiumCurrency(string statsClass, string statsFamily, Action? cancelCallback) =>
        NeedMorePremiumCurrency?.Invoke(statsClass, statsFamily, cancelCallback);

    /// <summary>More was saved of an item than can be held.</summary>
    public static event Action<string, int>? InventoryCurrencyClampedEvent;
    public static void RaiseInventoryCurrencyClamped(string currency, int amount) => InventoryCurrencyClampedEvent?.Invoke(currency, amount);

    /// <summary>Nothing can be bought for a while.</summary>
    public static event Action? DisablePurchaseEvent;
    public static void RaiseDiablePurchase() => DisablePurchaseEvent?.Invoke();

    public static event Action? EnablePurchaseEvent;
    public static void RaiseEnablePurchase() => EnablePurchaseEvent?.Invoke();

    // Things that the player owns and places

    public static event Action<string>? EntityMove;
    public static void RaiseEntityMove(string itemId) => EntityMove?.Invoke(itemId);

    /// <summary>The player is asked whether he wants to sell it.</summary>
    public static event Action<string>? EntitySellPrompt;
    public static void RaiseEntitySellPrompt(string itemId) => EntitySellPrompt?.Invoke(itemId);

    public static event Action<string>? EntitySell;
    public static void RaiseEntitySell(string itemId) => EntitySell?.Invoke(itemId);

    /// <summary>The thing stands where the player wants it, or he has thought better of it.</summary>
    public static event Action<SceneObject, bool>? PlacementDone;
    public static void RaisePlacementDone(SceneObject item, bool result) => PlacementDone?.Invoke(item, result);

    /// <summary>What takes time is done at once for that currency.</summary>
    public static event Action<string, string>? FastFinish;
    public static void RaiseFastFinish(string itemId, string finishCurrency) => FastFinish?.Invoke(itemId, finishCurrency);

    public static event Action? ArtSwap;
    public static void RaiseArtSwap() => ArtSwap?.Invoke();

    public static event Action<SceneObject, SceneObject>? EntityArtSwapped;
    public static void RaiseEntityArtSwapped(SceneObject oldGo, SceneObject newGo) => EntityArtSwapped?.Invoke(oldGo, newGo);

    // The player's accounts and friends

    public static event Action<ServiceSession>? Authenticate;
    public static void RaiseAuthenticate(ServiceSession session) => Authenticate?.Invoke(session);

    public static event Action<bool>? FriendsDataUpdated;
    public static void RaiseFriendsDataUpdatedHandler(bool error) => FriendsDataUpdated?.Invoke(error);

    public static event Action? FacebookUIOpenDialog;
    public static void RaiseFacebookUIOpenDialog() => FacebookUIOpenDialog?.Invoke();

    public static event Action? FacebookUICloseDialog;
    public static void RaiseFacebookUICloseDialog() => FacebookUICloseDialog?.Invoke();

    public static event Action? FacebookLoggedOut;
    public static void RaiseFacebookLoggedOut() => FacebookLoggedOut?.Invoke();

    public static event Action? SIWALoggedOut;
    public static void RaiseSIWALoggedOut() => SIWALoggedOut?.Invoke();

    public static event Action<string>? OnEmailObtained;
    public static void RaiseEmailObtained(string email) => OnEmailObtained?.Invoke(email);

    public static event Action<string, string>? EnteredAppViaPushNotification;
    public static void RaiseEnteredAppViaPushNotification(string launchReason, string rewards) =>
        EnteredAppViaPushNotification?.Invoke(launchReason, rewards);

    // Content that arrives while the game runs

    public static event Action<BatchContext>? OnNewDLCLoaded;
    public static void RaiseNewDLCLoaded(BatchContext context) => OnNewDLCLoaded?.Invoke(context);

    public static event Action<BatchContext>? OnDLCRequiredRestart;
    public static void RaiseDLCRequiredRestart(BatchContext context) => OnDLCRequiredRestart?.Invoke(context);

    public static event Action<GameDLCSystem, string, string>? OnNeitherManifestSufficient;
    public static void RaiseNeitherManifestSufficient(GameDLCSystem dlcSystem, string manifestReason, string newManifestReason) =>
        OnNeitherManifestSufficient?.Invoke(dlcSystem, manifestReason, newManifestReason);

    public static event Action? OnDLCPerformDataConsistencyCheckOnReload;
    public static void RaiseDLCPerformDataConsistencyCheckOnReload() => OnDLCPerformDataConsistencyCheckOnReload?.Invoke();

    public static event Action? NotifyChocolateBoxesProperties;
    public static void RaiseNotifyChocolateBoxesProperties() => NotifyChocolateBoxesProperties?.Invoke();

    public static event Action? UnloadInactiveEOCBundles;
    public static void RaiseUnloadInactiveEOCBundles() => UnloadInactiveEOCBundles?.Invoke();

    // Time

    public static event Action<float, bool>? CalibrationRefreshed;
    public static void RaiseCalibrationRefreshed(float intervalFPS, bool reportStats) => CalibrationRefreshed?.Invoke(intervalFPS, reportStats);

    public static event Action? PeriodicUpdate1sec;
    public static void RaisePeriodicUpdate1Sec() => PeriodicUpdate1sec?.Invoke();

    public static event Action? PeriodicUpdate5sec;
    public static void RaisePeriodicUpdate5Sec() => PeriodicUpdate5sec?.Invoke();

    public static event Action? PeriodicUpdate10sec;
    public static void RaisePeriodicUpdate10Sec() => PeriodicUpdate10sec?.Invoke();

    public static event Action? PeriodicUpdate30sec;
    public static void RaisePeriodicUpdate30Sec() => PeriodicUpdate30sec?.Invoke();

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
        _resourceChanged?.Invoke(inventoryName, itemName, amount, delta, reason);

    /// <summary>The game restarts in place. Each subscription hears it once.</summary>
    public static event Action? GameReload;

    public static void RaiseGameReload()
    {
        GameReload?.Invoke();
        GameReload = null;
    }

    private static Dictionary<Type, Action?> ManagerDidLoadActions = [];

    /// <summary>Runs it whenever the start-up is done with the managers of that type.</summary>
    public static void HookupManagerDidLoadAction<T>(Action action) => ManagerDidLoadActions[typeof(T)] = GetManagerDidLoadActions<T>() + action;

    public static Action? GetManagerDidLoadActions<T>() => ManagerDidLoadActions.GetValueOrDefault(typeof(T));

    public static void RaiseManagerDidLoad<T>() => RaiseManagerDidLoad(typeof(T));

    public static void RaiseManagerDidLoad(Type manager) => ManagerDidLoadActions.GetValueOrDefault(manager)?.Invoke();

    // Whoever listened is forgotten: a restart in place brings new managers with new subscriptions.

    public static void ClearGameDidLoad() => GameDidLoad = null;
    public static void ClearMainHudReady() => MainHudReady = null;
    public static void ClearGameUnpaused() => GameUnpaused = null;
    public static void ClearResumedFromAFK() => ResumedFromAFK = null;
    public static void ClearMainSceneLoaded() => MainSceneLoaded = null;
}
