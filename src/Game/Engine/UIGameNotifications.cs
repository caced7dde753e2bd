/// <summary>Presses, dialogs and the size of the window, for whoever wants to know.</summary>
public static partial class UIGameNotifications
{
    // Buttons

    public static event Action? UIButtonPress;
    /// <summary>
    /// Listeners run at once, one after another in the order they subscribed, before this returns.
    /// With none it does nothing. An exception in one reaches the caller and keeps the later ones
    /// from hearing of it. The same holds for the other events here.
    /// </summary>
    public static void RaiseUIButtonPress() => UIButtonPress?.Invoke();

    /// <summary>
    /// The event is static and so holds on to its subscribers: whoever is destroyed before the
    /// program ends must unsubscribe, or it is still called and kept in memory.
    /// </summary>
    public static event Action? UIBackButtonPress;
    public static void RaiseUIBackButtonPress() => UIBackButtonPress?.Invoke();

    /// <summary>The title's play button.</summary>
    public static event Action? PlayButtonPressed;
    /// <summary>
    /// The list of subscribers is fixed when the call begins: one that leaves during the round may
    /// still be called in it, and one that joins waits for the next.
    /// </summary>
    public static void RaisePlayButtonPressed() => PlayButtonPressed?.Invoke();

    public static event Action? StoryButtonPressed;
    public static void RaiseStoryButtonPressed() => StoryButtonPressed?.Invoke();

    public static event Action<ProtoArcadeLevel, bool>? LevelNodePressed;
    /// <summary>
    /// A locked level is passed on like an open one, so a listener that wants to start it has to
    /// look at isLocked itself.
    /// </summary>
    public static void RaiseLevelNodePressed(ProtoArcadeLevel level, bool isLocked) => LevelNodePressed?.Invoke(level, isLocked);

    public static event Action? EndOfContentNodePressed;
    public static void RaiseEndOfContentNodePressed() => EndOfContentNodePressed?.Invoke();

    public static event Action? PowerupInfoIconPressed;
    public static void RaisePowerupInfoIconPressed() => PowerupInfoIconPressed?.Invoke();

    // Dialogs

    public static event Action? PreLevelDialogOpened;
    public static void RaisePreLevelDialogOpened() => PreLevelDialogOpened?.Invoke();

    public static event Action? PostLevelWinDialogOpened;
    public static void RaisePostLevelWinDialogOpened() => PostLevelWinDialogOpened?.Invoke();

    /// <summary>
    /// Nothing ties this to PostLevelWinDialogOpened: the dialog has to raise both, and in the
    /// right order, for listeners that count on the pair.
    /// </summary>
    public static event Action? PostLevelWinDialogOpenFinishedEvent;
    public static void RaisePostLevelWinDialogOpenFinished() => PostLevelWinDialogOpenFinishedEvent?.Invoke();

    public static event Action<DesperateBuyPackage>? DesperateBuyDialogOpenedEvent;
    /// <summary>
    /// The package goes to the listeners as it came; nothing is checked or kept here.
    /// </summary>
    public static void RaiseDesperateBuyDialogOpened(DesperateBuyPackage package) => DesperateBuyDialogOpenedEvent?.Invoke(package);

    public static event Action? PowerupUnlockedDialogOpened;
    public static void RaisePowerupUnlockedDialogOpened() => PowerupUnlockedDialogOpened?.Invoke();

    public static event Action? InfoDialogOpened;
    public static void RaiseInfoDialogOpened() => InfoDialogOpened?.Invoke();

    /// <summary>
    /// Nothing here remembers whether the dialog is open. Who subscribes between opening and
    /// closing hears only the closing, so a listener that counts must bear a close without an open.
    /// </summary>
    public static event Action? InfoDialogClosed;
    public static void RaiseInfoDialogClosed() => InfoDialogClosed?.Invoke();

    public static event Action? RichProfilePPUIStateEntered;
    public static void RaiseRichProfilePPUIStateEntered() => RichProfilePPUIStateEntered?.Invoke();

    /// <summary>
    /// Raised separately from the entering, so a state that is left by another way must raise it
    /// too, or listeners go on as if it were still there.
    /// </summary>
    public static event Action? RichProfilePPUIStateExited;
    public static void RaiseRichProfilePPUIStateExited() => RichProfilePPUIStateExited?.Invoke();

    /// <summary>
    /// Carries the new state, not a change: the same value twice in a row is sent twice, and a late
    /// subscriber isn't told the present one.
    /// </summary>
    public static event Action<bool>? OnModalDimmerChanged;
    public static void RaiseOnModalDimmerChanged(bool isEnabled) => OnModalDimmerChanged?.Invoke(isEnabled);

    /// <summary>
    /// Independent of the dimmer: turning one off sends nothing for the other.
    /// </summary>
    public static event Action<bool>? OnModalVignetteChanged;
    public static void RaiseOnModalVignetteChanged(bool isEnabled) => OnModalVignetteChanged?.Invoke(isEnabled);

    public static event Action? OnMOTDActionButtonPressed;
    public static void RaiseMOTDActionButtonPressed() => OnMOTDActionButtonPressed?.Invoke();

    public static event Action? OnMOTDCloseButtonPressed;
    public static void RaiseMOTDCloseButtonPressed() => OnMOTDCloseButtonPressed?.Invoke();

    // The level's HUD

    public static event Action? TimerCounting;
    public static void RaiseTimerCounting() => TimerCounting?.Invoke();

    public static event Action? CollectionsReelFly;
    public static void RaiseCollectionsReelFly() => CollectionsReelFly?.Invoke();

    /// <summary>
    /// Separate from CollectionsReelFly; the time between the two is up to whoever raises them.
    /// </summary>
    public static event Action? CollectionsReelLanding;
    public static void RaiseCollectionsReelLanding() => CollectionsReelLanding?.Invoke();

    /// <summary>Fruit for the collection, with how many there are now.</summary>
    public static event Action<RackTarget, int>? ExpandHUDFruitConsumed;
    /// <summary>
    /// The count is the total, not what was added: fruit eaten at 7 arrives as 8. A listener should
    /// set its number to it, since adding would count twice.
    /// </summary>
    public static void RaiseExpandHUDFruitConsumed(RackTarget target, int collectionCount) => ExpandHUDFruitConsumed?.Invoke(target, collectionCount);

    // The gallery of collected cards

    public static event Action? OnGalleryOpenAllSetsPressed;
    public static void RaiseOnGalleryOpenAllSetsPressed() => OnGalleryOpenAllSetsPressed?.Invoke();

    public static event Action? OnGalleryAllCardsPressed;
    public static void RaiseOnGalleryAllCardsPressed() => OnGalleryAllCardsPressed?.Invoke();

    public static event Action? OnGalleryVaultPressed;
    public static void RaiseOnGalleryVaultPressed() => OnGalleryVaultPressed?.Invoke();

    public static event Action<ProtoCollectionSet>? OnGallerySetPressed;
    public static void RaiseOnGallerySetPressed(ProtoCollectionSet set) => OnGallerySetPressed?.Invoke(set);

    /// <summary>
    /// One event serves both values of isOpen, so a listener that cares for only one must filter.
    /// </summary>
    public static event Action<ProtoCollectionCard, bool>? OnGalleryCardPressed;
    public static void RaiseOnGalleryCardPressed(ProtoCollectionCard card, bool isOpen) => OnGalleryCardPressed?.Invoke(card, isOpen);

    public static event Action<ProtoCollectionCard>? OnGalleryTradePressed;
    public static void RaiseOnGalleryTradePressed(ProtoCollectionCard card) => OnGalleryTradePressed?.Invoke(card);

    public static event Action<ProtoSoundGroup, bool>? OnGalleryAudioPressed;
    /// <summary>
    /// Both values of play come through the same event, so a listener that ignores the flag would
    /// treat a stop like a start.
    /// </summary>
    public static void RaiseGalleryAudioPressed(ProtoSoundGroup soundGroup, bool play) => OnGalleryAudioPressed?.Invoke(soundGroup, play);

    // The map's menu

    public static event Action? OnMenuTabPressed;
    public static void RaiseOnMenuTabPressed() => OnMenuTabPressed?.Invoke();

    public static event Action? OnSocialTabPressed;
    public static void RaiseOnSocialTabPressed() => OnSocialTabPressed?.Invoke();

    public static event Action? OnCollectionTabPressed;
    public static void RaiseOnCollectionTabPressed() => OnCollectionTabPressed?.Invoke();

    public static event Action? OnSettingsTabPressed;
    public static void RaiseOnSettingsTabPressed() => OnSettingsTabPressed?.Invoke();

    public static event Action? OnTasksTabPressed;
    /// <summary>
    /// Raises OnTasksTabPressed; the doubled ending belongs to the name that callers use.
    /// </summary>
    public static void RaiseOnTasksTabPressedPressed() => OnTasksTabPressed?.Invoke();

    /// <summary>
    /// The cell's type is nested in MapHUDMenuUIState, so listeners depend on that class too.
    /// </summary>
    public static event Action<MapHUDMenuUIState.MapHUDSocialCellType>? OnMapHUDSocialLabelCellPressed;
    public static void RaiseOnMapHUDSocialLabelCellPressed(MapHUDMenuUIState.MapHUDSocialCellType cellType) =>
        OnMapHUDSocialLabelCellPressed?.Invoke(cellType);

    public static event Action<InboxItem, bool>? OnMapHUDSocialInboxPressed;
    /// <summary>
    /// Accepting and declining share this event, so isAccept must be read before the item is acted
    /// on.
    /// </summary>
    public static void RaiseOnMapHUDSocialInboxPressed(InboxItem item, bool isAccept) => OnMapHUDSocialInboxPressed?.Invoke(item, isAccept);

    public static event Action? OnMapHUDMenuRefreshScrim;
    public static void RaiseOnMapHUDMenuRefreshScrim() => OnMapHUDMenuRefreshScrim?.Invoke();

    // The size of the window

    /// <summary>Whoever lays itself out anew when the window's size or orientation changes. Each enters and leaves by itself.</summary>
    public static HashSet<IOrientationChanged> OrientationChangedListeners = [];

    /// <summary>
    /// Because of the copy, a listener that another one removes during the round is still called
    /// once more, so OnOrientationChanged must bear a call after leaving. One that is added waits
    /// for the next change. A HashSet promises no order, so no listener may count on another having
    /// been laid out before it.
    /// </summary>
    public static void RaiseOrientationChanged()
    {
        // A copy: what is laid out anew may create or destroy other listeners.
        foreach (var listener in OrientationChangedListeners.ToArray()) listener.OnOrientationChanged();
    }
}
