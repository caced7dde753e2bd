using System.Collections;

/// <summary>What the game tells the lessons, and how they are left.</summary>
public partial class FTUEManager
{
    private const float FadeSeconds = .5f;

    /// <summary>The lesson that runs counts as learned.</summary>
    public void SkipActiveQuest()
    {
        if (JXQuestManager.Instance.OrNull() is not { } quests) return;
        foreach (var quest in RunningLessons(quests)) quests.CompleteQuest(quest);
        Reset();
        StatManager.TrackMilestone("FTUE_Skip_Level_" + (TransitionManager.Instance.OrNull()?.CurrentLevel?.name ?? "0"),
            InventoryHelper.GetFlag(FTUE_VARIANT_INNOVATION) == 1 ? FTUE_VARIANT_INNOVATION : FTUE_VARIANT_FAMILIARITY);
    }

    /// <summary>Nothing of any lesson is left.</summary>
    public void Reset()
    {
        ForgetWhatHappened();
        RegionToSkipTo = null;
        LevelToSkipTo = -1;
        AutoReturnToVignette = RackVignette = RackSetup = false;
        LetGo();
        GameSession.Rack.OrNull()?.RackDef?.GetFeature<RackFeatureLevelLoadBoosts>()?.ReCheckLevelLoadBoostBar();
        SpeechBubble.Close();
    }

    /// <summary>The player can touch everything again, and nobody points at anything.</summary>
    public void LetGo()
    {
        SetOnRails(false);
        ForcedQuestFlowState.DeactivateState();
        if (LevelNews.HoldsTool) Whitelist.Clear(); // what the tool can be used on stays lit
        else ResetWhitelist();
        AllowSelection = true;
        HideSkipButton();
        HideFinger();
        HideRackScrim();
        FTUENotifDialog.HideDialog();
        FTUENotifDialog.About = null;
        FTUEPopupDialog.HideDialog();
        BouncyArrowPool.Instance.ReleaseAllArrows();
        GameProtoActions.TogglePauseButtonActive(true, true);
        GameProtoActions.TogglePauseButtonEnabled(true, true);
    }

    /// <summary>From the map into a level, or from one level straight into another.</summary>
    public void GoToLevel(string regionId, int levelIndex, bool fromMap)
    {
        (RegionToSkipTo, LevelToSkipTo, AutoReturnToVignette) = (null, -1, false);
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(regionId)?.levels?.ElementAtOrDefault(levelIndex) is not { } level
            || TransitionManager.Instance.OrNull() is not { } transitions)
            return;
        transitions.LevelLoadParameters.SetLevel(level, -1);
        if (fromMap) transitions.TransitionToGame();
        else GameFlow.GetGameFlow().OrNull()?.StartLevel(false, true);
    }

    /// <summary>The screen goes black and comes back elsewhere.</summary>
    public void VignetteFadeToBlack()
    {
        CameraFade.StartAlphaFade(Color.Black, false, FadeSeconds, 0, static () =>
            CameraFade.StartAlphaFade(Color.Black, true, FadeSeconds, 0, CameraFade.Die));
        HUDTween.RaiseTween(HUDTweenType.disperse);
        HUDTween.RaiseReset(HUDTweenType.disperseKeepPlayButton);
    }

    protected override void OnFirstRun()
    {
        RackNotifications.Shown.SwapCompleted += OnSwapCompleted;
        RackNotifications.Shown.SwipeCompleted += OnSwipeCompleted;
        RackNotifications.Shown.DoubleTapCompleted += OnDoubleTapCompleted;
        RackNotifications.Shown.RackWin += OnRackWin;
        RackNotifications.Shown.DraggerCratePlaced += OnDraggerCratePlaced;
        RackNotifications.Shown.TapGameScreen += OnTap;
        RackNotifications.Shown.TurnStarted += OnTurnStarted;
        RackNotifications.Shown.RackLoaded += OnRackSetup;
        RackNotifications.Shown.CreateAvatars += OnAvatarsCreated;
        RackNotifications.Shown.MovesUpdated += ToolHint.WatchMoves;
        GameNotifications.TapMapScreen += OnTap;
        GameNotifications.StartMapState += OnStartMapState;
        GameNotifications.LoadingTransitionClosed += OnLoadingTransitionClosed;
        GameNotifications.LoadingTransitionOpened += OnLoadingTransitionOpened;
        UIGameNotifications.PreLevelDialogOpened += OnPreLevelDialogOpened;
        UIGameNotifications.PostLevelWinDialogOpened += OnPostLevelWinDialogOpened;
        GameFlow.ReadyToMove += OnReadyToMove;
        JXEngineNotifications.UserBlobLoaded += OnUserBlobLoaded;
        JXEngineNotifications.QuestStateEvent += OnQuestStateEvent;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.SwapCompleted -= OnSwapCompleted;
        RackNotifications.Shown.SwipeCompleted -= OnSwipeCompleted;
        RackNotifications.Shown.DoubleTapCompleted -= OnDoubleTapCompleted;
        RackNotifications.Shown.RackWin -= OnRackWin;
        RackNotifications.Shown.DraggerCratePlaced -= OnDraggerCratePlaced;
        RackNotifications.Shown.TapGameScreen -= OnTap;
        RackNotifications.Shown.TurnStarted -= OnTurnStarted;
        RackNotifications.Shown.RackLoaded -= OnRackSetup;
        RackNotifications.Shown.CreateAvatars -= OnAvatarsCreated;
        RackNotifications.Shown.MovesUpdated -= ToolHint.WatchMoves;
        GameNotifications.TapMapScreen -= OnTap;
        GameNotifications.StartMapState -= OnStartMapState;
        GameNotifications.LoadingTransitionClosed -= OnLoadingTransitionClosed;
        GameNotifications.LoadingTransitionOpened -= OnLoadingTransitionOpened;
        UIGameNotifications.PreLevelDialogOpened -= OnPreLevelDialogOpened;
        UIGameNotifications.PostLevelWinDialogOpened -= OnPostLevelWinDialogOpened;
        GameFlow.ReadyToMove -= OnReadyToMove;
        JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;
        JXEngineNotifications.QuestStateEvent -= OnQuestStateEvent;
    }

    private static List<ProtoQuest> RunningLessons(JXQuestManager quests) =>
        quests.GetAllQuests().FindAll(static quest => quest is { isFTUE: true, IsActive: true });

    private void OnSwapCompleted() => JustCompletedSwap = true;

    private void OnSwipeCompleted() => JustCompletedSwipe = true;

    private void OnDoubleTapCompleted() => JustCompletedDoubleTap = true;

    private void OnRackWin() => JustCompletedLevel = true;

    private void OnDraggerCratePlaced() => JustPlacedDraggerCrate = true;

    private void OnTap() => JustTapped = true;

    private void OnPreLevelDialogOpened() => JustOpenedPreLevelDialog = true;

    private void OnPostLevelWinDialogOpened() => JustOpenedPostLevelWinDialog = true;

    private void OnReadyToMove(object? sender, EventArgs e) => ForgetMoves();

    private void OnTurnStarted(RackTile.Owner owner)
    {
        if (owner != RackTile.Owner.Yours) YourTurnStarted = false;
        else if (GameSession.Rack.OrNull() is { IsInVersusLevel: true }) YourTurnStarted = true;
    }

    private void OnStartMapState()
    {
        HideSkipButton();
        ClearLevel();
    }

    private void OnLoadingTransitionClosed(LoadingTransitionController.TransitionStage stage)
    {
        if (IsRackScrimShowing) HideRackScrim();
        (JustClosedLoadingTransition, JustOpenedLoadingTransition) = (true, false);
    }

    private void OnLoadingTransitionOpened() => (JustClosedLoadingTransition, JustOpenedLoadingTransition) = (false, true);

    private void OnAvatarsCreated() => RackVignette = true;

    private void OnRackSetup()
    {
        ForgetWhatHappened();
        SetOnRails(false);
        RackSetup = true;
        LevelNews.TellSoon();
    }

    private void ForgetMoves() => JustCompletedSwap = JustCompletedSwipe = JustCompletedDoubleTap = JustPlacedDraggerCrate = JustTapped = false;

    private void ForgetWhatHappened()
    {
        ForgetMoves();
        JustCompletedLevel = JustOpenedPreLevelDialog = JustOpenedPostLevelWinDialog = JustOpenedMarzelBar = false;
        JustPressedNextVignetteButton =
            JustPressedVignettePlayButton = JustPressedPrizeWheelButton = JustPressedQuickAddButton = JustPressedFindFriendsButton = false;
        JustClosedLoadingTransition = JustOpenedLoadingTransition = YourTurnStarted = LegendMeterFull = LumaraWheelReady = TileDoubleCaptured = false;
        IsVignetteShowing = ForceLumaraBonanza = PlayerProgressionPaused = BonusSentBarFinished = BonusRewardBarFinished = DisableTurnEnd = false;
        AllowSelection = SplittersOn = PrizedFruitsOn = BarrelsOn = CratesOn = true;
        NumDragPoints = -1;
    }

    /// <summary>
    /// The game is saved while lessons run, too: one that was cut short begins anew, so there is no half of it to be kept out of the save.
    /// When one ends, that is worth a save at once, and the player gets back all that it had taken from him.
    /// </summary>
    private void OnQuestStateEvent(ProtoQuest quest, ProtoQuestState state, ProtoQuestState previous)
    {
        if (previous != ProtoQuestState.Active || !quest.isFTUE) return;
        if (!AnyFTUEActive) LetGo();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private static void OnUserBlobLoaded()
    {
        JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;
        if (!AnyFTUEActive) SetOnRails(false); // nobody is there who would let go of the player's hand
        GiveInitialGrant();
    }

    /// <summary>A new player gets his first currency, once.</summary>
    private static void GiveInitialGrant()
    {
        if (InventoryHelper.GetFlag(kHasClaimedInitialGrant) != 0 || JXInventoryManager.Instance.OrNull() is not { } inventories) return;
        var reason = StatManager.econReasonField("grant", "account_creation", null, null, null);
        JXGameManager.SaveTogether(() =>
        {
            InventoryHelper.SetFlag(kHasClaimedInitialGrant, 1);
            foreach (var (currency, amount) in JXInventory.GetInitialGrant().Where(static grant => grant.Value > 0))
                inventories.Add(JXInventoryManager.CurrencyInventoryName, currency, amount, reason);
        });
    }
}
